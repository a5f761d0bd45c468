/*
 * Checks the station pages end to end against the preview backend: the forwarding, the station
 * home, open courses, following back and the anonymous board. Each test starts signed in under
 * fake timers, opens a page by its address, acts through visible labels and then looks at the
 * screen or at the requests sent. Time moves through the step helpers, so waits such as
 * `pass(3000)` are part of the scenario. Failures are set on the backend per path, which leaves
 * the app's own handling in play.
 */
import { screen } from '@testing-library/react-native';

import { CheckInReward } from '@/models/CheckInReward';
import { postCreated } from '@/models/postEvents';
import { appObject } from '@/platform/appObject';
import { currentPage, pageAddress } from '@/platform/navigation';
import { Api } from '@/services/api';
import { store } from '@/store';
import { walletActions } from '@/store/wallet';
import { BUSY_MESSAGE } from '@preview/backend/frame/troubles';
import { circleIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { listedIds, reachEnd } from '@testing/lists';
import { aPost } from '@testing/records';
import { firstPagesOf, happen, pass, sentTo, tap, tapAndWait } from '@testing/steps';

beforeEach(async () => {
  // Set before signing in, so that timers started from then on are under the test's control.
  jest.useFakeTimers();
  await signIn();
});

/**
 * The extra `pass` lets what the page starts on opening settle before a test acts.
 */
async function showAt(address: string) {
  await showPage(address);
  await pass();
}

/**
 * A function, not a value, because the selected tab has to be read again after each step.
 */
const currentTab = () => screen.getByRole('tab', { selected: true });

describe('the station home', () => {
  const showStation = (topicType?: number) => showAt(pageAddress('/pages/station/index', { topicType }));

  // The first row covers a visit without a station, which counts as '1'.
  test.each([
    [undefined, '1'],
    [7, '7'],
  ])('hands the station %s over to the circle home', async (given, topicType) => {
    await showStation(given);
    await pass(500);
    expect(currentPage()).toMatchObject({ path: '/pages/circle/index', query: { topicType } });
    // The ranking is requested by the station's header, so an empty list shows that the header was
    // never mounted.
    expect(sentTo('/post/check-in-top3')).toEqual([]);
  });

  test('has its card, its poster and a post for it wait for its name', async () => {
    // The detail request is held back until `release` is called. The tap on share comes before
    // that, yet the shared title must contain the station's name.
    const release = backend().troubles.set('silent', { path: '/circle/detail' });
    await showStation(circleIds.residents);
    await tap('分享小组');
    await happen(release);
    expect(hostStandIn.callsOf('wechatShareMiniApp')).toMatchObject([
      [{ title: '邀请你加入规培打卡站', path: '/pages/tabbar/home?type=station&id=41' }],
    ]);

    // Now the detail is refused each time, so both the poster and publishing have to give up with
    // a message.
    backend().troubles.set('refused', { path: '/circle/detail' });
    await showStation(circleIds.morningReading);
    for (const control of ['二维码', '发布']) {
      await tap(control);
      expect(screen.getByText('系统繁忙，请稍后再试')).toBeVisible();
      // Gives the first message time to go, so that the one looked for after the second control is
      // its own.
      await pass(3000);
    }
    // Neither control may go further: the publish sheet stays closed and no QR code is requested.
    expect(screen.queryByText('发动态')).toBeNull();
    expect(sentTo('/circle/qr')).toEqual([]);
  });

  test('counts a join only once the server has agreed', async () => {
    await showStation(circleIds.residents);
    // With `once`, only the first join fails, and the second tap goes through to the same server.
    backend().troubles.set('refused', { path: '/check-info/user-add', once: true });
    await tap('加入小组');
    expect(screen.getByText(BUSY_MESSAGE)).toBeVisible();
    // The count must not have moved ahead of the server; 9886 becomes 9887 only after the second
    // tap.
    expect(screen.getByText('9886人加入')).toBeOnTheScreen();
    await tap('加入小组');
    expect(screen.getByText('9887人加入')).toBeOnTheScreen();
    expect(screen.queryByText('加入小组')).toBeNull();
  });

  // The second station is there to show that the switch to the newest tab is not tied to one
  // station.
  test.each([
    [circleIds.residents, true, '问答'],
    [circleIds.residents, false, '最新'],
    [circleIds.morningReading, false, '最新'],
  ])('in the station %i a created post (a question: %s) shows %s', async (id, isQuestion, title) => {
    await showStation(id);
    await happen(() => postCreated.tell(aPost({ isQuestion, topicType: id })));
    expect(currentTab()).toHaveTextContent(title);
    // Switching alone is not enough; the tab has to have loaded its posts.
    expect(listedIds()).not.toEqual([]);
  });

  test('after a second check-in the newest posts load anew, and its red packet shows', async () => {
    await showStation(circleIds.residents);
    const publish = () => postCreated.tell(aPost({ topicType: circleIds.residents }));
    // The first post only brings the newest tab to the front. The second then meets it as the
    // current tab, which is the case that has to refresh.
    await happen(publish);
    const firstPages = () => firstPagesOf('/post/check-in-recommend-post').length;
    // Counted after the first post, so the load caused by switching tabs is not taken for the
    // refresh.
    const asked = firstPages();
    const reward = { circleId: circleIds.residents, amount: '0.50' };
    // The reward is put into the store before the second post, as the red packet is drawn from
    // there.
    store.dispatch(walletActions.setDakaInfo(CheckInReward.parseJson(reward)));
    await happen(publish);
    expect(firstPages()).toBe(asked + 1);
    expect(screen.getByText('0.50元')).toBeOnTheScreen();
  });

  test('asks for an empty page again', async () => {
    await showStation(circleIds.residents);
    await reachEnd();
    await reachEnd();
    const pages = sentTo('/post/check-in-recommend-post').map(({ page }) => page);
    // The distinct pages are 1 and 2, while more than two requests were sent, so a page was asked
    // for repeatedly without the number running on to 3.
    expect([...new Set(pages)]).toEqual(['1', '2']);
    expect(pages.length).toBeGreaterThan(2);
  });
});

test('the open classes start at the named tag, and a visit reloads only an empty tab', async () => {
  // The leading zero checks that the tag is matched by number.
  await showAt('/pages/station/open-course?switchTab=054');
  for (const name of ['体格检查', '影像判读', '体格检查']) await tap(screen.getByRole('tab', { name }));
  const firstPages = sentTo('/video-tags/video-list').filter(({ page }) => page === '1');
  // The tag requested twice is one whose list was still empty when its tab was shown again.
  expect(firstPages.map(({ tag_id }) => tag_id)).toEqual(['54', '52', '54']);
});

test('following back says so only when it has worked', async () => {
  await showAt('/pages/station/friends');
  // The first follow is refused, so the button must keep its old title until the second one
  // succeeds.
  backend().troubles.set('refused', { path: '/user/follow', once: true });
  await tap('回粉');
  expect(screen.getByText(BUSY_MESSAGE)).toBeVisible();
  expect(screen.queryByText('已关注')).toBeNull();
  await tap('回粉');
  expect(screen.getByText('关注成功')).toBeVisible();
  // Exactly one: the followed fan stays in the list with the new title, and the other rows are
  // untouched.
  expect(screen.getAllByText('已关注')).toHaveLength(1);
});

describe('the anonymous board', () => {
  // The second value is a tab index left behind by the composer. In the third row 2 overrules the
  // address and gives the same tab as '2' in the first; in the last row -1 counts as none, so the
  // address decides.
  test.each([
    ['2', undefined, '新料'],
    ['7', undefined, '大料'],
    ['1', 2, '新料'],
    ['1', -1, '爆料'],
  ])('with the tabIndex %s and %s from the composer shows %s', async (tabIndex, left, title) => {
    appObject.debunkTabIndex = left;
    await showAt(pageAddress('/pages/station/debunk', { tabIndex }));
    expect(currentTab()).toHaveTextContent(title);
    // The index is used up by the visit, so a later one does not land on the same tab again. Unset
    // and -1 are treated alike.
    expect(appObject.debunkTabIndex ?? -1).toBe(-1);
  });

  // Two accounts stop at different steps: one is asked to certify, the other, already certified,
  // to choose a name.
  test.each([
    ['uncertified', '完成认证'],
    ['certified', '取好了'],
  ] as const)('asks %s for what is missing', async (account, button) => {
    await signIn(account);
    await showAt('/pages/station/debunk');
    await tapAndWait('爆大料');
    expect(screen.getByText(button)).toBeOnTheScreen();
  });

  test('asks for no name where the server sends the one that there is', async () => {
    const data = { code: 200, message: '', data: { anon_status: '夜班猫' } };
    // Replaces a single answer of the API, so the account appears to have a name already and the
    // tap leads straight on to the choice of medium.
    jest.spyOn(Api, 'deBunkStatus').mockResolvedValueOnce({ statusCode: 200, header: {}, data });
    await showAt('/pages/station/debunk');
    await tapAndWait('爆大料');
    expect(screen.getByText('图文')).toBeOnTheScreen();
  });
});
