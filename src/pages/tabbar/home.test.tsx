import { act, fireEvent, screen, within } from '@testing-library/react-native';

import { settings } from '@/base/settings';
import { Datum } from '@/models/Datum';
import { postCreated, postDeleted } from '@/models/postEvents';
import { appObject } from '@/platform/appObject';
import { notice } from '@/platform/dialogs';
import { host } from '@/platform/host';
import { back, currentPage, open, switchTab } from '@/platform/navigation';
import { requestCameraPermission } from '@/platform/scanner';
import { playSignal } from '@/platform/sound';
import { VE } from '@/platform/storage';
import { Api } from '@/services/api';
import { store } from '@/store';
import { CollapsibleTabs } from '@/ui/CollapsibleTabs';
import { IMService, loginCurrentUserToChat } from '@/utils/IMService';
import { type AccountKey, accounts } from '@preview/accounts';
import { postIds } from '@preview/backend/seed/ids';
import { addPost } from '@preview/backend/world/posts';
import { backend, loadNoPageBut, settle, showPage, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';
import { aPost } from '@testing/records';
import { dragIn } from '@testing/steps';

// Only playSignal is replaced, so that its calls can be counted; the rest of the module stays
// real.
jest.mock('@/platform/sound', () => ({ ...jest.requireActual('@/platform/sound'), playSignal: jest.fn() }));

const HOME = '/pages/tabbar/home';
const PINNED = /读胸片不漏诊/;
const GUIDE = /开始使用/;

loadNoPageBut(HOME);

async function showHome(account?: AccountKey) {
  await signIn(account);
  await showPage(HOME);
}

/**
 * Finds visible words first, then accessibility labels, and presses the first match, so words that
 * occur twice are no error. Without a match getByText throws, which makes the test fail with a
 * message that names the words.
 */
async function tap(words: string) {
  const [first] = [...screen.queryAllByText(words), ...screen.queryAllByLabelText(words)];
  fireEvent.press(first ?? screen.getByText(words));
  await settle();
}

/**
 * The action's result is dropped inside act, which keeps act synchronous even if the action
 * returns a promise. The settling afterwards gives that promise its time.
 */
async function run(action: () => unknown) {
  act(() => void action());
  await settle();
}

const pass = (ms: number) => run(() => jest.advanceTimersByTime(ms));

/**
 * Calls the handler that the page gives to the tabs, so no gesture is imitated.
 */
async function pullDown() {
  await run(() => screen.UNSAFE_getByType(CollapsibleTabs).props.onRefresh());
  await settle();
}

/**
 * Gives null both for a tab that is missing and for one that is there but not selected.
 */
const selectedTab = (name: string) => screen.queryByRole('tab', { name, selected: true });

beforeEach(() => jest.useFakeTimers());
// The settings object is shared by all tests in this file, so values set by one test have to be
// cleared before the next.
afterEach(() => {
  jest.useRealTimers();
  settings.placeholderMobile = '';
  settings.livePlayerPage = '';
});

test('it opens on the recommended posts with their sections, and draws no other tab', async () => {
  await showHome();

  expect(selectedTab('推荐')).toBeVisible();
  for (const words of [PINNED, '拍照搜题', '热门回答', '学习小组聚集地', '术前谈话要点清单']) {
    expect(screen.getByText(words)).toBeVisible();
  }
  expect(screen.getAllByText(/人加入$/)).toHaveLength(4);
  expect(screen.queryByText('危急值处理流程')).toBeNull();
  // Hidden elements are included here, so null means that the tab is not mounted at all and not
  // merely out of sight.
  expect(screen.queryByText('个问题被回答', { includeHiddenElements: true })).toBeNull();
  // Opening the page reports no event. The first report comes with the change of tab below.
  expect(requestsTo('/event/store')).toEqual([]);

  await tap('关注');
  expect(requestsTo('/event/store').map(({ body }) => body)).toEqual([{ type: '1' }]);
});

// Each row pairs a request with words that depend on it. The pinned post comes from a different
// request and has to survive each of the failures.
test.each([
  ['/topic/publish-more', '学习小组聚集地'],
  ['/questions/invitation', '热门回答'],
  ['/config/home-items', '拍照搜题'],
  ['/config/tab', '关注'],
])('when %s fails, only "%s" is missing', async (path, words) => {
  backend().troubles.set('html', { path });
  await showHome();
  expect(screen.queryByText(words)).toBeNull();
  expect(screen.getByText(PINNED)).toBeVisible();
});

// A section appears only when those above it have their answer. With the invitations hanging, the
// groups are held back too, although their own request is answered, because they stand lower on
// the page.
test.each([
  ['/post/recommend', ['拍照搜题', '热门回答', '学习小组聚集地'], [PINNED]],
  ['/questions/invitation', ['拍照搜题'], ['热门回答', '学习小组聚集地', PINNED]],
])('while %s hangs, %j are shown and nothing below', async (path, shown, waiting) => {
  backend().troubles.set('silent', { path });
  await showHome();
  await pass(50);
  for (const words of shown) expect(screen.getByText(words)).toBeVisible();
  for (const words of waiting) expect(screen.queryByText(words)).toBeNull();
});

// The last column tells whether the certification guide shows. Staying on the home page does not
// imply it: the member without a mobile number is stopped at the search with no guide, while the
// uncertified one is stopped at the photo search with it.
test.each([
  ['certified', '拍照搜题', '/pages/search-question-by-pic/index', false],
  ['uncertified', '拍照搜题', HOME, true],
  ['anonymous', '拍照搜题', '/pages/search-question-by-pic/index', false],
  ['uncertified', '医学资料', '/pages/clinic/medicalData', false],
  ['certified', '搜问题/用户/动态', '/pages/search/search', false],
  ['noMobile', '搜问题/用户/动态', HOME, false],
  ['certified', '扫一扫', '/pages/scan/index', false],
  ['certified', '补液量计算表', '/pages/clinic/medicalData', false],
  ['certified', '查看全部小组', '/pages/tabbar/group', false],
] as const)('a %s member who taps %s is on %s', async (account, words, path, isGuided) => {
  await showHome(account);
  await tap(words);
  expect(currentPage().path).toBe(path);
  expect(screen.queryByText(GUIDE) !== null).toBe(isGuided);
});

// The query is compared as the strings that arrive: the button passes isHome as true and initPage
// as 1, and the page reads "true" and "1".
test.each([
  ['certified', '发动态', '/pages/create/home-create', { createType: '0', circleId: '' }],
  ['certified', '写经验', '/pages/create/home-create', { createType: '1', circleId: '' }],
  ['certified', '记病例', '/pages/create/add-case2', { type: '16', isHome: 'true' }],
  ['anonymous', '提个问题', '/pages/create/home-create-qtype', {}],
  ['certified', '回答问题', '/pages/circle/invite-answer', { initPage: '1' }],
  ['uncertified', '发动态', HOME, {}],
] as const)('a %s member who chooses %s in the sheet is on %s', async (account, choice, path, query) => {
  await showHome(account);
  await tap('发布');
  await tap(choice);
  expect([currentPage().path, currentPage().query]).toEqual([path, query]);
  // The sheet must be gone whether or not the member was let through. The guide is expected
  // exactly when the member has stayed on the home page.
  expect(screen.queryByText('记病例', { includeHiddenElements: true })).toBeNull();
  expect(screen.queryByText(GUIDE) !== null).toBe(path === HOME);
});

test('without the camera the scanner stays shut', async () => {
  // The refusal holds for one call only; later requests for the permission get the usual answer.
  jest.mocked(requestCameraPermission).mockResolvedValueOnce(false);
  await showHome();
  await tap('扫一扫');
  expect(currentPage().path).toBe(HOME);
});

// The address has its own "?", "&" and "#". Put into the page's query without encoding, it would
// be cut at one of these.
test('a banner keeps the whole of its web address', async () => {
  await showHome();
  await pass(3000);
  await pass(3000);
  await tap('推荐活动');
  expect(currentPage().query.url).toBe('http://localhost/site/activity?from=home&month=12#cases');
});

test('"发现更多" turns to the questions, where asking works again after coming back', async () => {
  await showHome();
  await tap('发现更多');
  expect(selectedTab('问答')).toBeVisible();
  expect(screen.getByText('邀请回答')).toBeVisible();

  // The second round is the real check: a guard against double taps that is not released at the
  // return would let only the first tap through.
  for (let time = 0; time < 2; time++) {
    await tap('+ 提个问题');
    expect(currentPage().path).toBe('/pages/create/home-create-qtype');
    await run(back);
  }
});

// The question goes into the backend and is also announced by the event, so the reload and the
// event both deliver it under the same id. Each feed must still show it in a single row.
test('a new question heads both feeds after two seconds, once, although the reload has brought it too', async () => {
  await showHome();
  await run(() => switchTab('/pages/tabbar/case'));
  const title = '刚刚提出的问题';
  const { id } = addPost(backend().world, { authorId: accounts.certified.id, type: 2, title });
  // Asks the home page to open on the second tab at the next show. The page has to clear the value
  // once used, which is checked further down.
  appObject.tabIndex = '1';
  await run(() => postCreated.tell(aPost({ id: String(id), isQuestion: true, title })));
  await run(() => switchTab(HOME));
  expect(selectedTab('关注')).toBeVisible();
  expect(requestsTo('/follow-post').filter(({ query }) => query.page === '1')).toHaveLength(2);

  await pass(2000);
  // Gives the row numbers of the cards with the title. flatMap keeps a number and drops an empty
  // array, so one match in the top row gives [0] and a duplicate would make the length 2.
  const rowsWithIt = () =>
    screen.getAllByTestId('post').flatMap((card, row) => (hasText(card, title) ? row : []));
  expect(rowsWithIt()).toHaveLength(1);
  expect(appObject.tabIndex).toBe('');
  await tap('推荐');
  expect(rowsWithIt()).toHaveLength(1);
});

/**
 * Defined below its first use, which works because the tests run only after the whole module has
 * been evaluated.
 */
const hasText = (card: ReturnType<typeof screen.getByTestId>, text: string) =>
  within(card).queryAllByText(new RegExp(text)).length > 0;

// Documents and posts are numbered separately, so an id alone does not identify a post. The event
// carries the model object, and its class decides: the Datum leaves the feed alone, the post with
// the same id is removed.
test('a deleted document does not take the post with its id along', async () => {
  await showHome();
  await run(() => postDeleted.tell(Datum.parseJson({ id: postIds.experience })));
  expect(screen.getByText(PINNED)).toBeVisible();
  await run(() => postDeleted.tell(aPost({ id: String(postIds.experience) })));
  expect(screen.queryByText(PINNED)).toBeNull();
});

test('the unread counters follow the server and the chat, with a sound only for more', async () => {
  await showHome();
  const tell = (count: number) => run(() => IMService.eventName.unreadCountChanged.tell(count));
  await tell(3);
  // The rise to 3 may have sounded already, so the count of calls starts afresh before the steps
  // that matter.
  jest.mocked(playSignal).mockClear();

  // From 3 down to 2 must be silent, and from 2 up to 5 must sound once. The 5 in the store is the
  // server's count, held apart from the chat's 2.
  await tell(2);
  expect(store.getState().message).toEqual({ unreadCount: 5, imUnreadCount: 2 });
  expect(playSignal).not.toHaveBeenCalled();
  await tell(5);
  expect(playSignal).toHaveBeenCalledTimes(1);
});

// The message arrives before the app has done its own chat login. The count therefore stays 0 at
// first, and the login has to fetch it, since no further message comes to announce it.
test("the chat's count is taken once its login has come", async () => {
  await host.loginIM({ id: String(accounts.certified.id), avatarUrl: '', nickName: '', sig: 'kept' });
  hostStandIn.receiveMessage({ from: '1', fromName: '周', text: '在吗' });
  await showHome();
  expect(store.getState().message.imUnreadCount).toBe(0);
  await run(loginCurrentUserToChat);
  expect(store.getState().message.imUnreadCount).toBe(1);
});

// The broadcast has only been announced in both rows, so the tap books it. A refusal must show its
// own words and not the promise of a reminder.
test.each([
  [false, '预约成功，直播开始前会提前给您发消息通知'],
  [true, '系统繁忙，请稍后再试'],
])('booking a broadcast says what the server said (refused: %s)', async (isRefused, words) => {
  backend().switches.set('liveAnnounced');
  if (isRefused) backend().troubles.set('refused', { path: '/subscription/room' });
  await showHome();
  await tap('预约直播');
  expect(screen.getByText(words)).toBeVisible();
});

// Without a player page the member stays and gets a notice; with one the page opens and there must
// be no notice, hence undefined.
test.each([
  ['', HOME, '该直播暂不支持在此观看'],
  ['/pages/web-view/index', '/pages/web-view/index', undefined],
])('with the player page "%s", a broadcast that has begun leads to %s', async (player, path, words) => {
  settings.livePlayerPage = player;
  backend().switches.set('liveStarted');
  await showHome();
  await tap('进入直播');
  expect([currentPage().path, notice.get()?.text]).toEqual([path, words]);
});

// The first two rows use the same number. The member who owns it is sent to enter a phone number,
// and the one with another number stays.
test.each([
  ['certified', accounts.certified.mobile, '/pages/login/input-phone'],
  ['uncertified', accounts.certified.mobile, HOME],
  ['noMobile', '', HOME],
] as const)('a %s member, with the placeholder number "%s", ends on %s', async (account, number, path) => {
  settings.placeholderMobile = number;
  await showHome(account);
  await pass(200);
  expect(currentPage().path).toBe(path);
});

test.each([
  [true, [['NotificationModal', { type: 'update' }]]],
  [false, []],
])('the update notice shows for a newer version alone (%s)', async (isNewer, shown) => {
  backend().switches.set('newerClient', isNewer);
  await showHome();
  // Comparing the whole list of calls also rules out a second notice or a different modal.
  expect(hostStandIn.callsOf('showModal')).toEqual(shown);
});

// Leaving for another tab and returning shows that the hint stays away within this run; the stored
// value shows that the dismissal is also written down.
test('the hint at the test bank goes for good', async () => {
  await showHome();
  await tap('刷题备考来这里');
  await run(() => switchTab('/pages/tabbar/case'));
  await run(() => switchTab(HOME));
  expect(screen.queryByText('刷题备考来这里')).toBeNull();
  expect(await VE.getStorage('isCloseTestBankTips')).toBe('close');
});

test("another member does not see the former one's feeds", async () => {
  await showHome();
  // Hiding the post from the second member makes its absence meaningful: it could only come from
  // the feed of the first one.
  backend().world.posts.get(postIds.experience)?.hiddenFrom.add(accounts.admin.id);
  await signIn('admin');
  await settle();
  expect(screen.queryByText(PINNED)).toBeNull();
  expect(screen.getByText('资料下载')).toBeVisible();
});

// Page 1 is asked for at the opening and page 2 at the return after 31 minutes. The second return,
// from another page, must add nothing, so the time away counts once.
test('half an hour away brings new posts at the return to the app, not at the next one to the page', async () => {
  await showHome();
  const pagesAsked = () => requestsTo('/post/recommend').map(({ query }) => query.page);
  await run(() => hostStandIn.leaveApp());
  await pass(31 * 60_000);
  await run(() => hostStandIn.returnToApp());
  expect(pagesAsked()).toEqual(['1', '2']);

  await run(() => open('/pages/login/agreement'));
  await run(back);
  expect(pagesAsked()).toEqual(['1', '2']);
});

test('a return asks only for what the member has changed, and shows it without moving another question', async () => {
  await showHome();
  const { posts, circles } = backend().world;
  const titles = new Set([...posts.values()].filter(({ type }) => type === 2).map(({ title }) => title));
  // Picks the rendered texts that are titles of questions (type 2) in the backend and keeps the
  // first four, in the order on screen.
  const waitingQuestions = () =>
    screen
      .getAllByText(/./)
      .map(({ props }) => props.children)
      .filter((words) => titles.has(words))
      .slice(0, 4);
  // Makes the change while another page is on top and returns the paths asked for by going back.
  // The count is taken after the change, so the change's own requests are not in the result.
  const visitElsewhere = async (change: () => unknown) => {
    await run(() => open('/pages/login/agreement'));
    await run(change);
    const before = backend().requests.length;
    await run(back);
    return backend()
      .requests.slice(before)
      .map(({ path }) => path.replace('/api/1.0', ''));
  };

  const [first, second, ...others] = waitingQuestions();
  const question = [...posts.values()].find(({ title }) => title === second);
  const circle = [...circles.values()].find(({ title }) => title === '影像读片小课堂');
  expect(screen.getByText('5574人加入')).toBeVisible();

  const postId = postIds.experience;
  // The live rooms are asked for at every show. With nothing changed, or only a comment and a
  // collected post, no other request may join them.
  expect(await visitElsewhere(() => {})).toEqual(['/live/rooms']);
  expect(
    await visitElsewhere(() => [
      Api.submitComment({ postId, content: '学习了' }),
      Api.collectPost({ postId }),
    ]),
  ).toEqual(['/live/rooms']);

  await visitElsewhere(() => [
    Api.questionsInvitationNext({ id: question?.id }),
    Api.addCircle({ id: circle?.id }),
  ]);
  // Only the second question was skipped, so only its place may hold something new; the first,
  // third and fourth keep theirs. Joining the group raises its count from 5574 to 5575.
  expect(waitingQuestions()).toEqual([first, expect.not.stringMatching(second), ...others]);
  expect(screen.getByText('5575人加入')).toBeVisible();
});

test('a pull-down on the questions brings a new one', async () => {
  await showHome();
  await tap('问答');
  // The question is added without an event, so only a reload can bring it to the page.
  addPost(backend().world, { authorId: accounts.admin.id, type: 2, title: '刚刚提出的问题' });
  await pullDown();
  expect(screen.getByText(/刚刚提出的问题/)).toBeVisible();
});

test('after a start without network, one pull-down brings the tabs, the feed and the questions', async () => {
  // No path is given, so the failure is not limited to one request.
  backend().troubles.set('html');
  await showHome();
  await pass(2000);
  backend().troubles.clear();

  dragIn(HOME);
  await pullDown();
  expect(screen.getByText(PINNED)).toBeVisible();
  // One request failed at the start and one came with the pull-down. A third would mean that the
  // tabs were loaded twice by a single pull.
  expect(requestsTo('/config/tab').filter(({ query }) => query.type === '3')).toHaveLength(2);
});
