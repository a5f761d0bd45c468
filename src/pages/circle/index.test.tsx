import { screen } from '@testing-library/react-native';

import { CheckInReward } from '@/models/CheckInReward';
import { postCreated } from '@/models/postEvents';
import { back, currentPage, open, pageAddress } from '@/platform/navigation';
import { Api } from '@/services/api';
import { store } from '@/store';
import { walletActions } from '@/store/wallet';
import type { AccountKey } from '@preview/accounts';
import { circleIds, postIds } from '@preview/backend/seed/ids';
import { backend, loadNoPageBut, showPage, signIn } from '@testing/app';
import { pullDown } from '@testing/lists';
import { aPost } from '@testing/records';
import { firstPagesOf, happen, move, pass, sentTo, tap, tapAndWait } from '@testing/steps';
import { measureHeader } from '@testing/tabs';

const PAGE = '/pages/circle/index';

loadNoPageBut(PAGE);
beforeEach(() => jest.useFakeTimers());

async function showHome(topicType: number | string, { as, tabId }: { as?: AccountKey; tabId?: number } = {}) {
  await signIn(as);
  await showPage(pageAddress(PAGE, { topicType, tabId }));
  await pass();
  await measureHeader();
}

const earn = (circleId: number) =>
  store.dispatch(walletActions.setDakaInfo(CheckInReward.parseJson({ circleId, amount: '0.50' })));

async function leaveAndReturn() {
  await tap('打卡排行榜');
  await pass(500);
  await move(back);
}

test.each([
  ["a member's group", circleIds.ecg, '7', undefined],
  ['a department', circleIds.cardiology, '6', undefined],
  ['a group of the site', circleIds.nursing, '6', '23'],
  ['the postgraduate exam', circleIds.postgraduate, '2', undefined],
])('%s asks for its own kind of tabs and lists', async (_, id, tabKind, university) => {
  await showHome(id);
  expect(sentTo('/config/tab')).toEqual([{ type: tabKind, check_info_id: String(id) }]);
  const lists = firstPagesOf('/universities/post-list');
  expect(lists).toMatchObject([{ type: '-1', check_type: String(id) }]);
  expect(lists[0]?.university_id).toBe(university);
  expect(screen.queryByRole('tab', { name: '问答' })).toBeNull();

  await tap('最新发布');
  expect(firstPagesOf('/post/check-in-recommend-post')).toHaveLength(id === circleIds.postgraduate ? 1 : 0);
});

test.each([
  [5, '精选', false],
  [99, '动态', true],
])('the tabId %i opens %s', async (tabId, name, hasSorts) => {
  await showHome(circleIds.ecg, { tabId });
  expect(screen.getByRole('tab', { name })).toBeSelected();
  expect(screen.queryByText('最近回复') !== null).toBe(hasSorts);
});

test('a pull-down asks again for tabs that have not come, and only for those', async () => {
  backend().troubles.set('refused', { path: '/config/tab', once: true });
  await showHome(circleIds.ecg);
  expect(screen.queryAllByRole('tab')).toEqual([]);

  await happen(screen.UNSAFE_getByProps({ refreshesWordless: true }).props.onRefresh);
  await pass();
  await pullDown();
  expect(screen.getAllByRole('tab')).toHaveLength(3);
  expect(sentTo('/config/tab')).toHaveLength(2);
  expect(sentTo('/circle/detail')).toHaveLength(3);
  expect(sentTo('/universities/info')).toHaveLength(1);
  expect(firstPagesOf('/universities/post-list')).toHaveLength(2);
});

test('a created post brings the newest posts to the front, and the next goes on top of them', async () => {
  await showHome(circleIds.ecg, { tabId: 5 });
  await happen(() => postCreated.tell(aPost({ topicType: circleIds.ecg })));
  expect(screen.getByRole('tab', { name: '动态' })).toBeSelected();
  expect(firstPagesOf('/universities/post-list').map(({ type }) => type)).toEqual(['5', '2']);

  await happen(() => postCreated.tell(aPost({ topicType: circleIds.ecg, content: '刚写的一条' })));
  expect(screen.getByText('刚写的一条')).toBeOnTheScreen();
});

test.each(['发布', '有问有答'])('%s asks a stranger to join first', async (control) => {
  await showHome(circleIds.licence);
  await tap(control);
  expect(screen.getByText('请先加入小组')).toBeVisible();
  expect(screen.queryByText('发动态')).toBeNull();
  expect(currentPage().path).toBe(PAGE);
});

test('a stranger can also join when the record of the station has not come', async () => {
  backend().troubles.set('refused', { path: '/universities/info' });
  await showHome(circleIds.licence);
  await tapAndWait('加入小组');
  await tapAndWait('知道了');
  await tap('发布');
  expect(screen.getByText('发动态')).toBeOnTheScreen();
});

test('a member is not asked to join while the membership is on its way, and a tap that needs it waits', async () => {
  const release = backend().troubles.set('silent', { path: '/check-info/user-status' });
  await showHome(circleIds.ecg);
  expect(screen.queryByText('加入小组')).toBeNull();
  await tap('发布');
  await happen(release);
  expect(screen.getByText('发动态')).toBeOnTheScreen();
  expect(screen.queryByText('请先加入小组')).toBeNull();
});

test('joining is sent once, needs no certification and counts the member', async () => {
  await showHome(circleIds.tiny, { as: 'uncertified' });
  const release = backend().troubles.set('silent', { path: '/check-info/user-add' });
  await tap('加入小组');
  await tap('加入小组');
  await happen(release);
  await tapAndWait('知道了');
  expect(sentTo('/check-info/user-add')).toHaveLength(1);
  expect(screen.getByText('3人加入')).toBeOnTheScreen();

  await tap('发布');
  expect(screen.getByText('创建名片')).toBeOnTheScreen();
});

test('a membership that comes as a record is one', async () => {
  const data = { code: 200, message: '', data: { status: { id: 3 } } };
  jest.spyOn(Api, 'checkUserCircle').mockResolvedValueOnce({ statusCode: 200, header: {}, data });
  await showHome(circleIds.tiny);
  await tap('发布');
  expect(screen.getByText('发动态')).toBeOnTheScreen();
});

test('a member count in words stays as it is after joining', async () => {
  const data = { code: 200, message: '', data: { user_count: '1.2万', user_list: [] } };
  jest.spyOn(Api, 'getNewlyJoinRankingList').mockResolvedValueOnce({ statusCode: 200, header: {}, data });
  await showHome(circleIds.tiny);
  await tap('加入小组');
  await tapAndWait('知道了');
  expect(screen.getByText('1.2万人加入')).toBeOnTheScreen();
});

test('whoever has joined here and leaves the circle on a page above is asked to join again', async () => {
  await showHome(circleIds.tiny);
  await tap('加入小组');
  await tapAndWait('知道了');
  await move(() => open('/pages/scan/index'));
  await happen(() => Api.userRemove({ id_list: [circleIds.tiny] }));
  await move(back);
  expect(screen.getByText('加入小组')).toBeOnTheScreen();
  expect(screen.getByText('2人加入')).toBeOnTheScreen();
});

test('a return after a collection asks for the check-in and the posts alone', async () => {
  await showHome(circleIds.ecg);
  await move(() => open('/pages/scan/index'));
  await happen(() => Api.collectPost({ postId: postIds.experience }));
  const { length } = backend().requests;
  await move(back);
  const paths = backend()
    .requests.slice(length)
    .map(({ path }) => path.replace('/api/1.0', ''));
  expect(new Set(paths)).toEqual(new Set(['/post/check-in-status', '/universities/post-list']));
});

test("an exam's circle offers no cases", async () => {
  await showHome(circleIds.licence);
  await tap('加入小组');
  await tapAndWait('知道了');
  await tap('发布');
  expect(screen.getByText('写经验')).toBeOnTheScreen();
  expect(screen.queryByText('记病例')).toBeNull();
});

test.each([
  ['发动态', '/pages/create/new-create', { createType: '0', circleId: '21', dakaDays: '7' }],
  ['写经验', '/pages/create/new-create', { createType: '1', circleName: '心电图每日一读' }],
  ['记病例', '/pages/create/add-case2', { id: '21', type: '16' }],
  ['提个问题', '/pages/create/new-index', { from: '9', pageType: '2', id: '21', type: '2', pid: '4' }],
  ['回答问题', '/pages/circle/question-answer', { id: '21', pageTitle: '小组问答' }],
])('%s opens %s', async (entry, path, query) => {
  await showHome(circleIds.ecg);
  await tap('发布');
  await tap(entry);
  expect(currentPage()).toMatchObject({ path, query });
});

test.each([
  ['certified', true],
  ['uncertified', false],
] as const)('%s administers the circle that the certified account has created: %s', async (as, isAdmin) => {
  await showHome(circleIds.ecg, { as });
  expect(screen.queryByText('管理') !== null).toBe(isAdmin);
  expect(screen.queryAllByLabelText('小组管理').length > 0).toBe(isAdmin);
});

test('a reward shows once, as it was sent, and only in its own circle', async () => {
  earn(circleIds.nursing);
  await showHome(circleIds.ecg);
  expect(screen.queryByText('0.50元')).toBeNull();

  earn(circleIds.ecg);
  await happen(hostStandIn.leaveApp);
  await happen(hostStandIn.returnToApp);
  expect(screen.getByText('0.50元')).toBeOnTheScreen();
  await tapAndWait('关闭');
  await leaveAndReturn();
  expect(screen.queryByText(/^0(\.50)?元$/)).toBeNull();
});

test('a reward taken on a second home of the circle does not show again on the first', async () => {
  await showHome(circleIds.ecg);
  await move(() => open(PAGE, { topicType: circleIds.ecg, tabId: 5 }));
  earn(circleIds.ecg);
  await happen(() => postCreated.tell(aPost()));
  await tapAndWait('关闭');
  await move(back);
  expect(currentPage().query.tabId).toBe('');
  expect(screen.queryByText('0.50元')).toBeNull();
});

test('back from another circle, the composers find this one again', async () => {
  const currentCircle = () => store.getState().issued.currentCircleItem?.id;
  await showHome(circleIds.ecg);
  await move(() => open(PAGE, { topicType: circleIds.nursing }));
  expect(currentCircle()).toBe('23');
  await move(back);
  expect(currentCircle()).toBe('21');
});

test('a join that is accepted after the member has moved on counts, but opens no tips', async () => {
  await showHome(circleIds.tiny);
  const release = backend().troubles.set('silent', { path: '/check-info/user-add' });
  await tap('加入小组');
  await tap('打卡排行榜');
  await move(release);
  await move(back);
  expect(screen.getByText('3人加入')).toBeOnTheScreen();
  expect(screen.queryByText('知道了')).toBeNull();
});

test('a QR code that comes after the member has moved on opens no poster', async () => {
  await showHome(circleIds.ecg);
  const release = backend().troubles.set('silent', { path: '/circle/qr' });
  await tap('二维码');
  await tap('打卡排行榜');
  await happen(release);
  await happen(back);
  expect(screen.queryByText('保存至相册')).toBeNull();
});

test.each([999, 'constructor'])('the unknown circle %s shows only the bar, and is not shared', async (id) => {
  await showHome(id);
  expect(screen.queryByText('加入小组')).toBeNull();
  await tap('分享小组');
  expect(hostStandIn.callsOf('wechatShareMiniApp')).toEqual([]);
});
