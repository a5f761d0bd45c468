/*
 * Tests the assistant for diseases and medicines and the page of a single entry against the
 * preview backend. Searches, paging and returns are played through the screen, and the checks look
 * at the requests sent, the stored choice and what is visible. Answers and animations need time on
 * the fake clock, so most steps are followed by `pass`. Paging is started by calling
 * `onEndReached` of the list, since nothing really scrolls here.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { Disease } from '@/models/Disease';
import { List } from '@/platform/List';
import { back, currentPage, open } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { Api } from '@/services/api';
import { diseaseEntries } from '@preview/backend/seed/encyclopedia';
import { circleIds, entryIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { goBack, pass, sentTo, tap, type } from '@testing/steps';

const ASSISTANT = '/pages/illness/index';
const showEntry = (id: number, isMedicine = 0) =>
  showPage(`/pages/illness/details?disease_id=${id}&isMedicine=${isMedicine}`);

/**
 * Typing and submitting are separate events, and some tests below type again without submitting to
 * show that only the submitted text counts.
 */
async function search(box: string, text: string) {
  await type(box, text);
  fireEvent(screen.getByLabelText(box), 'submitEditing');
  await pass();
}

beforeEach(async () => {
  await signIn();
  jest.useFakeTimers();
});
// Puts the real clock back so that fake timers don't outlast a test.
afterEach(() => jest.useRealTimers());

test('a chosen department narrows list and search, and is remembered until "返回全部科室"', async () => {
  // Stored before the page is shown, because the page is to start from the remembered department.
  await VE.setStorage('lastSelectIllnessCase', { id: circleIds.respiratory, name: '呼吸内科' });
  await showPage(ASSISTANT);
  await pass();
  expect(screen.getByText('肺隔离症')).toBeVisible();
  await tap('我的收藏');
  expect(screen.getAllByRole('link')).toHaveLength(1);
  await search('疾病查询', '肺');
  // The stored department's id has become `cate_id`, so the search is narrowed too.
  expect(sentTo('/diseases/search')[0]).toEqual({ disease_name: '肺', check_type: '', cate_id: 9, page: 1 });

  await tap('返回全部科室');
  expect(await VE.getStorage('lastSelectIllnessCase')).toBeUndefined();
  // The collection asks with '0' when no department is chosen, whereas the search leaves `cate_id`
  // empty.
  expect(sentTo('/diseases-collect/diseases').at(-1)).toMatchObject({ cate_id: '0' });
  await tap('儿科');
  expect(await VE.getStorage('lastSelectIllnessCase')).toEqual({ id: circleIds.paediatrics, name: '儿科' });
});

test("the query's department is chosen again at every show", async () => {
  await showPage(`${ASSISTANT}?illnessCaseId=${circleIds.cardiology}`);
  // Undoes the query's choice first; otherwise the heading at the end could be left over from the
  // first show.
  await tap('返回全部科室');
  await act(async () => open('/pages/illness/searchHistory'));
  await pass(500);
  // Makes sure that the page above has really been shown before going back.
  expect(await screen.findByText('川崎病')).toBeVisible();
  await act(async () => back());
  await pass();
  expect(screen.getByText('心内科疾病列表')).toBeVisible();
});

test('further pages go with the text that was searched, not with what is typed since', async () => {
  await showPage(ASSISTANT);
  await search('疾病查询', '性');
  await type('疾病查询', '肺');
  act(() => screen.UNSAFE_getByType(List).props.onEndReached());
  await pass();
  expect(sentTo('/diseases/search').at(-1)).toMatchObject({ disease_name: '性', page: expect.any(Number) });
  // Checked apart from the last request, since further pages may have followed page 2.
  expect(sentTo('/diseases/search').map(({ page }) => page)).toContain(2);
});

test('further pages go without a department that was chosen after the search', async () => {
  // Holds the departments back, so that the search is sent before the one in the query can be
  // chosen.
  const release = backend().troubles.set('silent', { path: '/diseases/search-check-info' });
  await showPage(`${ASSISTANT}?illnessCaseId=${circleIds.cardiology}`);
  await search('疾病查询', '性');
  release();
  await pass();
  expect(screen.getByText('心内科疾病查询')).toBeVisible();
  act(() => screen.UNSAFE_getByType(List).props.onEndReached());
  await pass();
  // The department is on screen by now, but the running search began without one. Adding it for
  // page 2 would continue a different result list.
  expect(sentTo('/diseases/search').at(-1)).toMatchObject({ disease_name: '性', cate_id: '' });
});

test('an entry that is no longer collected leaves a long collection at the return', async () => {
  // Collects every disease through the API directly, which makes the collection long enough for
  // several pages. The calls are not awaited singly; the `pass` below lets them finish.
  for (const { id } of diseaseEntries) void Api.illnessCollectPost({ disease_id: String(id) });
  await pass();
  await showPage(ASSISTANT);
  // Pages 2 to 4 are loaded on top of the first, so the return has to deal with a list of several
  // pages.
  for (let page = 2; page <= 4; page++) {
    act(() => screen.UNSAFE_getByType(List).props.onEndReached());
    await pass();
  }
  const shownIds = () => screen.UNSAFE_getByType(List).props.data.map(({ id }: Disease) => id);
  const [first] = shownIds();
  await act(async () => open('/pages/illness/details', { disease_id: first, isMedicine: 0 }));
  await pass(500);
  // The entry is already collected, so this tap removes it from the collection.
  await tap('收藏');
  await goBack();
  expect(shownIds()).not.toContain(first);
});

test('the medicine assistant has no departments, and takes no disease for a medicine of the same id', async () => {
  await showPage(`${ASSISTANT}?queryType=2`);
  await search('用药查询', '阿司');
  // A disease with the id of the listed medicine is announced. If the page took it, the row would
  // be renamed and the tap on 阿司匹林 below would find nothing.
  act(() => Disease.NotifyPostChanged(Disease.parseJson({ id: entryIds.shared, c_name: '急性心肌梗死' })));
  expect(sentTo('/diseases/search-check-info')).toEqual([]);
  expect(await VE.getStorage('helperQueryType')).toBe(2);
  await tap('阿司匹林');
  await pass(500);
  expect(currentPage().query).toEqual({ disease_id: String(entryIds.shared), isMedicine: '1' });
});

test('the sections go round, and one without a text says so', async () => {
  await showEntry(entryIds.shared);
  await tap('检查');
  await pass(100);
  expect(screen.getAllByLabelText(/张图片/)).toHaveLength(4);
  await tap('预后');
  await pass(100);
  expect(screen.getByText('无相关资料')).toBeVisible();
  expect(screen.queryByLabelText(/张图片/)).toBeNull();
  // 预后 is the last section, so the button leads round to the first, 概述, and then offers the
  // second, 病因.
  await tap(/继续查看：概述/);
  expect(screen.getByText(/继续查看：病因/)).toBeVisible();
});

test('an entry without sections has no button', async () => {
  await showEntry(entryIds.withoutSections);
  expect(screen.getByText('无相关资料')).toBeVisible();
  expect(screen.queryByText(/继续查看/)).toBeNull();
});

test('without an id it shows the usual disease, which has no department', async () => {
  await showPage('/pages/illness/details');
  expect(screen.getByText('所属科室：暂无')).toBeVisible();
});

test('a medicine is shared as one, and a refused collect is taken back', async () => {
  await showEntry(entryIds.shared, 1);
  expect(screen.getByText('适用疾病（3）')).toBeVisible();
  await tap('分享');
  expect(hostStandIn.callsOf('wechatShareMiniApp')).toEqual([
    [{ title: '阿司匹林', path: '/pages/tabbar/home?type=illnessDetails&id=803&queryType=2&isMedicine=1' }],
  ]);

  backend().troubles.set('refused', { path: '/medicine-collect/store' });
  // Pressed directly and checked before any `pass`, so the star is seen on before the refusal
  // comes in.
  fireEvent.press(screen.getByLabelText('收藏'));
  expect(screen.getByText('已收藏')).toBeVisible();
  await pass();
  expect(sentTo('/medicine-collect/store')).toEqual([{ medicine_id: '803' }]);
  expect(screen.queryByText('已收藏')).toBeNull();
});
