import { screen } from '@testing-library/react-native';

import { ProfessionInfo } from '@/models/ProfessionInfo';
import { ownProfessionNames } from '@/pages/person/mine/professionWords';
import { notice } from '@/platform/dialogs';
import { currentPage } from '@/platform/navigation';
import { backend, loadNoPageBut, showPage, signIn } from '@testing/app';
import { happen, pass, tap } from '@testing/steps';

const TAB = '/pages/tabbar/minefather';

beforeEach(() => {
  jest.useFakeTimers();
  loadNoPageBut(TAB);
});

const shownOf = (words: string[]) =>
  words.filter((each) => screen.queryByText(each) ?? screen.queryByLabelText(each));

test.each([
  ['uncertified', ['完成职业认证', '临床试验招募']],
  ['certified', ['临床试验招募', '我的课程']],
  ['admin', ['临床试验招募工具', '我的课程']],
  ['main', ['临床试验招募工具', '招募助手', '我的课程']],
] as const)('the %s account sees %p', async (account, cards) => {
  await signIn(account);
  await showPage(TAB);
  expect(shownOf(['完成职业认证', '临床试验招募', '临床试验招募工具', '招募助手', '我的课程'])).toEqual(
    cards,
  );
});

test.each([
  ['android', 'reviewing', true],
  ['ios', 'released', true],
  ['ios', 'reviewing', false],
  ['ios', 'refused', false],
] as const)('on %s, %s, the wallet shows: %s', async (system, state, isShown) => {
  hostStandIn.set({ system });
  backend().switches.set('checkVersion', state === 'reviewing');
  if (state === 'refused') backend().troubles.set('refused', { path: '/package/check' });
  await signIn();
  await showPage(TAB);
  expect(screen.queryAllByText('¥36.50')).toHaveLength(isShown ? 1 : 0);
});

test('on a slow server the member is named at once, and a tap that needs their groups waits for them', async () => {
  await signIn();
  const release = backend().troubles.set('silent');
  await showPage(TAB);
  expect(screen.getByText('李思齐')).toBeOnTheScreen();
  await tap('我的小组');
  expect(notice.get()?.text).not.toBe('未加入小组');
  await happen(release);
  expect(currentPage().path).toBe('/pages/group/userGroup');
});

test('the assistant gets a nickname with "&" whole', async () => {
  Object.assign(backend().world.members.get(106) ?? {}, { nickname: '郑&userId=1#' });
  await signIn('admin');
  await showPage(TAB);
  await tap('临床试验招募工具');
  expect(currentPage().query).toMatchObject({
    nickName: '郑&userId=1#',
    userSource: '云川医科大学附属医院 · 全科 · 主任医师',
  });
});

test("another account sees nothing of the former member's, though its own requests fail", async () => {
  await signIn();
  await showPage(TAB);
  backend().troubles.set('refused');
  await signIn('uncertified');
  await pass();
  expect(shownOf(['李思齐', '¥36.50', '我的课程'])).toEqual([]);
});

test.each([
  ['nothing newer', {}, false, '暂无更新', []],
  ['a newer layer', { layerUpdate: 'ready' }, false, undefined, []],
  ['a newer app', {}, true, undefined, ['NotificationModal']],
  ['no access to photos', { photoStatus: 2 }, false, '暂无更新', []],
] as const)('updating with %s', async (_, settings, hasNewerApp, words, screens) => {
  hostStandIn.set(settings);
  backend().switches.set('newerClient', hasNewerApp);
  await signIn();
  await showPage(TAB);
  expect(shownOf(['有新版'])).toHaveLength(hasNewerApp ? 1 : 0);
  await tap('更新版本');
  await pass(100);
  expect([notice.get()?.text, hostStandIn.hostedScreens()]).toEqual([words, screens]);
});

test('an update that the server cannot be asked about is told', async () => {
  await signIn();
  await showPage(TAB);
  backend().troubles.set('refused');
  await tap('更新版本');
  await pass(100);
  expect(notice.get()?.text).toBe('网络异常，请稍后重试');
});

test.each([
  ['医学生', { faculty_id: { name: '临床医学' } }, ['', '临床医学', '']],
  ['其他', { company_name: '药企', hospital_job: '顾问' }, ['药企', '顾问']],
])('the profession line of %s', (role_type_name, answers, names) => {
  const form = Object.entries(answers).map(([name, value]) => ({ name, value }));
  expect(ownProfessionNames(ProfessionInfo.parseJson({ role_type_name, form }))).toEqual(names);
});
