/*
 * Walks through the set-up of a test by tapping the labels on the screen, and checks which choices
 * end up in the request that generates the test. Each case starts with fake timers and a signed-in
 * member, then shows the start page for a chosen bank. The test backend records what was sent and
 * can be told to fail or to hold back a path, which the later cases use for errors and late
 * responses.
 */
import { act, screen } from '@testing-library/react-native';

import { TestBank } from '@/models/TestBank';
import { back, currentPage, pageAddress } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { store } from '@/store';
import { testBankActions } from '@/store/testBank';
import { bankIds, chapterIds, groupTypes } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { pass, sentTo, tap, tapAndWait } from '@testing/steps';

const START = '/pages/test-bank/select-test';
const GENERATE = '/test-daily/smart-test';
const { internalMedicine, circulation, surgery, lastYear } = chapterIds;

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

async function showStart({ name = '临床执业医师', isTeam = 0, yearId = groupTypes.years as number } = {}) {
  // The bank goes into the store before the page is shown, so the first render already has it. The
  // id stays the same in each case; a different name is enough to get a grade bank.
  store.dispatch(testBankActions.switchBank(TestBank.parseJson({ id: bankIds.licence, name })));
  await showPage(
    pageAddress(START, { isTeam, topicType: bankIds.licence, systemId: groupTypes.systems, yearId }),
  );
}

async function walk(steps: string) {
  // Steps are split at single spaces, so a label that contains a space cannot be used here. Each
  // tap is awaited, because the next label may be on a page that the tap has yet to open.
  for (const step of steps.split(' ')) await tapAndWait(step);
}

// Each row holds the taps, then the expected system, chapter and year lists, where an empty list
// means no limit. 外科学 alone goes on to the count, as it has no chapters. After 返回 it is still
// selected, so the second tap on it takes it away and leaves 内科学. In the last row the two subjects
// together are all there are, which is stored as an empty list, and the abandoned year is cleared
// when the directories are requested.
test.each([
  ['按系统出题 内科学 下一步 循环系统疾病 下一步', [internalMedicine], [circulation], []],
  ['按系统出题 内科学 下一步 全部 下一步', [internalMedicine], [], []],
  ['按系统出题 全部 下一步', [], [], []],
  ['按系统出题 外科学 下一步', [surgery], [], []],
  [
    '按系统出题 外科学 下一步 返回 外科学 内科学 下一步 循环系统疾病 下一步',
    [internalMedicine],
    [circulation],
    [],
  ],
  ['按真题年份出题 2025年真题 下一步', [], [], [lastYear]],
  ['按真题年份出题 2025年真题 下一步 返回 返回 按系统出题 外科学 内科学 下一步', [], [], []],
])('%s sends exactly that choice', async (steps, system_id_list, chapter_id_list, year_id_list) => {
  // This chapter plays the part of a leftover from an earlier set-up. It must not reach the
  // request: the year button clears it on one way, and keeping the directories clears it on the
  // other.
  await VE.setStorage('selected-chapter', [1]);
  await showStart();
  await walk(`${steps} 20 开始练习`);
  expect(sentTo(GENERATE)).toEqual([
    { test_bank_id: '1', system_id_list, chapter_id_list, year_id_list, count: 20, origin: '1' },
  ]);
  expect(currentPage().path).toBe('/pages/test-bank/answer');
  for (const step of ['directory', 'chapter', 'year'])
    expect(await VE.getStorage(`selected-${step}`)).toEqual([]);
});

test('a grade bank takes one subject, and nothing goes on without a choice', async () => {
  await showStart({ name: '考研三年级' });
  await walk('开始出题 下一步');
  expect(screen.getByText('请至少选择一项')).toBeVisible();
  expect(screen.queryByText('全部')).toBeNull();
  // A grade bank takes one subject, so 内科学 replaces 外科学 instead of joining it, and the request
  // holds a single id.
  await walk('外科学 内科学 下一步 全部 下一步 30 开始练习');
  expect(sentTo(GENERATE)).toMatchObject([{ system_id_list: [internalMedicine], origin: '3' }]);
});

test('chapters that fail to load say so, and come with the next tap', async () => {
  // With once set, only the first chapter request fails, so the second tap on 下一步 can load them.
  backend().troubles.set('html', { path: '/test-bank/test-chapter', once: true });
  await showStart();
  await walk('按系统出题 内科学 下一步');
  expect(screen.getByText('发生错误，请重试')).toBeVisible();
  await walk('下一步 循环系统疾病');
});

test('a bank without years goes straight to the count, and a team test ends at its paper', async () => {
  // Type 999 yields no years, so the count takes the place of the year step. The count 10 is among
  // the choices because this is a team test; a smart test starts at 20.
  await showStart({ isTeam: 1, yearId: 999 });
  await walk('按真题年份出题 10 开始练习');
  expect(screen.getByText('题目数量：10')).toBeVisible();
  expect(screen.queryByText(/真题年份/)).toBeNull();
});

test('one test is drawn at a time, and one that comes after the member has left opens nothing', async () => {
  await showStart();
  await walk('按系统出题 全部 下一步 20');
  // The response is held back until release is called, so the second tap on 开始练习 falls while the
  // first request is still open. Going back before the release makes the response arrive after its
  // page has gone.
  const release = backend().troubles.set('silent', { path: GENERATE });
  await walk('开始练习 开始练习');
  act(() => back());
  release();
  await pass(500);
  expect(sentTo(GENERATE)).toHaveLength(1);
  expect(currentPage().query.type).toBe('directory');
});

test('an uncertified member gets the prompt, and nothing is stored', async () => {
  await signIn('uncertified');
  // If this list survives the tap, the card check stopped the member before clearChoices ran.
  await VE.setStorage('selected-directory', [1]);
  await showStart();
  await tap('按真题年份出题');
  expect(screen.getByText(/完成认证后可开始答题/)).toBeOnTheScreen();
  expect(await VE.getStorage('selected-directory')).toEqual([1]);
});
