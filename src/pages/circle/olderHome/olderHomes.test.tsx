/*
 * Runs the older circle and station homes against a simulated backend, and checks joining,
 * check-ins, reward messages, the order of the lists and some components drawn alone. A test
 * prepares the backend or the store, opens a page by its address, acts through the words on
 * screen, and then reads the texts, the requests sent or the store. Fake timers and a sign-in come
 * before each test, so time is moved on by helpers such as `pass`.
 */
import { screen, within } from '@testing-library/react-native';

import { CheckInReward } from '@/models/CheckInReward';
import { postCreated, postDeleted } from '@/models/postEvents';
import { appObject } from '@/platform/appObject';
import { openDialog } from '@/platform/dialogs';
import { back, currentPage, open, pageAddress } from '@/platform/navigation';
import { noteChange } from '@/services/changes';
import { store } from '@/store';
import { walletActions } from '@/store/wallet';
import { accounts } from '@preview/accounts';
import { BUSY_MESSAGE } from '@preview/backend/frame/troubles';
import { circleIds } from '@preview/backend/seed/ids';
import { findCircle, type Membership } from '@preview/backend/world/circles';
import { addPost } from '@preview/backend/world/posts';
import { dayText } from '@preview/backend/world/time';
import { backend, show, showPage, signIn } from '@testing/app';
import { listedIds, onlyList, reachEnd } from '@testing/lists';
import { aPost } from '@testing/records';
import { happen, move, pass, sentTo, tap, tapAndWait } from '@testing/steps';

import { Countdown } from '../../station/olderHome/Countdown';
import { QuestionItem } from './QuestionItem';

const CIRCLE = pageAddress('/pages/circle/old-index', { topicType: circleIds.generalPractice });
const STATION = pageAddress('/pages/station/old-index', { topicType: circleIds.english });
const BOTH = [CIRCLE, STATION];

const today = () => dayText(Date.now());

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

/**
 * Gives the signed-in member the same membership in both circles, so a test may go from one home
 * to the other. The fields passed in override the default of 2 days.
 */
function beMember(membership: Partial<Membership> = {}) {
  for (const id of [circleIds.generalPractice, circleIds.english])
    findCircle(backend().world, id).members.set(accounts.certified.id, { days: 2, ...membership });
}

async function showHome(address: string) {
  await showPage(address);
  await pass();
}

describe.each(BOTH)('%s', (address) => {
  test('a refused join leaves the button, and an accepted one brings the others', async () => {
    await showHome(address);
    // `once` lets only the first join fail, so the second tap on the same button goes through
    // without any clearing up.
    backend().troubles.set('refused', { path: '/check-info/user-add', once: true });
    await tap('加入小组');
    expect(screen.queryByText('打卡领红包')).toBeNull();
    await tap('加入小组');
    expect(screen.getByText('打卡领红包')).toBeOnTheScreen();
  });

  test('an uncertified user cannot join', async () => {
    await signIn('uncertified');
    await showHome(address);
    await tap('加入小组');
    expect(screen.getByText(/完成认证后可加入小组/)).toBeOnTheScreen();
    // The message alone would not prove that the join was stopped in the app; the empty list shows
    // that no request went out.
    expect(sentTo('/check-info/user-add')).toEqual([]);
    expect(store.getState().profession.actionType).toBe('null');
  });

  test.each([
    ['its reward, while other money waits', '0.88', 0.5, '0.88元', 0.5],
    ['money earned elsewhere', undefined, 0.5, '0.5元', 0],
  ])('it shows %s', async (_, amount, dakaMoney, words, left) => {
    // The reward is filed for both circles because the same row runs on either home. With an
    // amount, 0.88 is shown and the waiting 0.5 stays in the store; without one, the 0.5 itself is
    // shown and closing leaves 0.
    for (const circleId of amount ? [circleIds.generalPractice, circleIds.english] : [])
      store.dispatch(walletActions.setDakaInfo(CheckInReward.parseJson({ circleId, amount })));
    store.dispatch(walletActions.setDakaMoney(dakaMoney));

    await showHome(address);
    expect(screen.getByText(/\d元$/)).toHaveTextContent(words);
    await tapAndWait('关闭');
    expect(store.getState().wallet.dakaMoney).toBe(left);
  });

  test('a new question leads to the new questions, and the late page of the former tab is dropped', async () => {
    await showHome(address);
    const topicType = Number(currentPage().query.topicType);
    // Holds back the answer to the next request, which is the further page that `reachEnd` asks
    // for. The new question then changes the list while that page is still on its way.
    const release = backend().troubles.set('silent', { once: true });
    await reachEnd();
    await happen(() => postCreated.tell(aPost({ isQuestion: true, topicType })));
    // Read before the held answer is let go, so any late row of the former tab would make the
    // comparison below fail.
    const questions = listedIds();
    await happen(release);
    expect(sentTo('/post/user-question-list')[0]).toMatchObject({ good: '0', page: '1' });
    expect(listedIds()).toEqual(questions);

    await happen(() => postDeleted.tell(aPost({ id: questions[0] })));
    expect(listedIds()).toEqual(questions.slice(1));
  });
});

// The two homes send different queries: only the circle's has `circleId` and `isDeskCircle`. The
// whole query is compared, so a stray value fails as well as a missing one.
test.each([
  [CIRCLE, { isDaka: '1', circleId: '43', isDeskCircle: '0', dakaType: '43', type: '1' }],
  [STATION, { isDaka: '1', dakaType: '44', type: '1' }],
])('a check-in on %s opens the composer', async (address, query) => {
  beMember();
  await showHome(address);
  await tapAndWait('打卡领红包');
  await tapAndWait('视频');
  expect(currentPage().query).toEqual(query);
});

// The last column counts the toasts after the return. Only a first check-in that was published
// earns one; each other row breaks one condition, by publishing nothing, by cancelling the choice,
// or by being the day's second.
test.each([
  ["the day's first check-in", {}, '打卡领红包', '图文', true, 1],
  ['a check-in that was given up', {}, '打卡领红包', '图文', false, 0],
  ['a choice that was cancelled, and a check-in elsewhere', {}, '打卡领红包', '取消', true, 0],
  ['a second one by a card', { lastDay: today(), cards: 1 }, '使用1张加速卡', '图文', true, 0],
])('after %s without a reward', async (_, membership, button, choice, publishes, toasts) => {
  beMember(membership);
  await showHome(STATION);
  await tapAndWait(button);
  await tapAndWait(choice);
  // A cancelled choice leaves no composer above the home, so another page is opened for `back` to
  // return from.
  if (choice === '取消') await move(() => open(CIRCLE));
  // Plays the composer's part in publishing. In the cancelled row the flag becomes true although
  // this home started no check-in, and the home must not take it for its own.
  appObject.cretaedSuccess ||= publishes;
  await move(back);
  expect(screen.queryAllByText('今日红包已领完')).toHaveLength(toasts);

  beMember();
  // Gives the first toast time to go, so the same words found after this would come from the newly
  // opened home.
  await pass(5000);
  await move(() => open(CIRCLE));
  expect(screen.queryByText('今日红包已领完')).toBeNull();
});

test("one's own check-in stays on top of the older circle's list, whichever that is", async () => {
  await showHome(CIRCLE);
  const recommended = listedIds();
  const checkIn = aPost({ topicType: circleIds.generalPractice });
  // The first round announces the check-in, the second only notes a change; the post must be on
  // top after both, and just once.
  for (const announced of [checkIn, undefined]) {
    await move(() => open('/pages/scan/index'));
    if (announced) postCreated.tell(announced);
    noteChange();
    await move(back);
    expect(listedIds()).toEqual([checkIn.id, ...recommended]);
  }
});

test("one's own post keeps its place on top, and is renewed and taken down with the older circle's list", async () => {
  await showHome(CIRCLE);
  await tap('最新');
  const others = listedIds();
  const { world } = backend();
  // The post is put into the backend's world and not merely announced, so that later loads can
  // find it changed or gone.
  const post = addPost(world, { authorId: accounts.certified.id, circleId: circleIds.generalPractice });
  const id = String(post.id);
  async function leaveAndReturn(meanwhile: () => unknown) {
    await move(() => open('/pages/scan/index'));
    meanwhile();
    noteChange();
    await move(back);
  }

  await leaveAndReturn(() => postCreated.tell(aPost({ id, topicType: circleIds.generalPractice })));
  // A creation time of 0 makes the post very old, so its place on top cannot come from being the
  // newest, while the 7 likes show that its content was fetched again.
  await leaveAndReturn(() => Object.assign(post, { otherLikes: 7, createdAt: 0 }));
  expect(listedIds()).toEqual([id, ...others]);
  expect(onlyList().data[0].likeCount).toBe(7);
  await leaveAndReturn(() => world.posts.delete(post.id));
  expect(listedIds()).toEqual(others);
});

test('the older circle tells of new questions until their tab has been seen', async () => {
  await showHome(CIRCLE);
  // Just the tip's own delay; before it has passed there is nothing to tap.
  await pass(1500);
  await tap('2个新问题');
  await tap('推荐');
  // `good` is '0' for the new questions and '1' for the good ones, so this shows that the tip
  // chose the right pill as well as the tab.
  expect(sentTo('/post/user-question-list')[0]).toMatchObject({ good: '0', university_id: '7420' });
  expect(screen.queryByText('2个新问题')).toBeNull();
});

describe("the older station's check-in", () => {
  // The memberships are functions so that `today()` is read when the test runs, not when the table
  // is built. A card is offered only between the first check-in and the second: once `cardDay` is
  // today too, a card that is left changes nothing.
  test.each([
    ['not yet', () => ({ cards: 2 }), '打卡领红包'],
    ['done, with a card', () => ({ lastDay: today(), cards: 2 }), '使用1张加速卡'],
    ['done, without a card', () => ({ lastDay: today() }), '已打卡，邀请好友'],
    ['done twice', () => ({ lastDay: today(), cardDay: today(), cards: 1 }), '已打卡，邀请好友'],
  ])('%s', async (_, membership, title) => {
    beMember(membership());
    await showHome(STATION);
    expect(screen.getByText(/领红包|加速卡|邀请好友/)).toHaveTextContent(title);
  });
});

test.each([
  ['今天已经打过卡啦', STATION, () => beMember({ lastDay: today(), cardDay: today() })],
  [BUSY_MESSAGE, STATION, () => backend().troubles.set('refused')],
  [BUSY_MESSAGE, CIRCLE, () => backend().troubles.set('refused')],
])('a check-in says %s when the fresh status does, on %s', async (words, address, meanwhile) => {
  beMember();
  await showHome(address);
  // The backend changes after the page has loaded, so the button still offers a check-in and only
  // the status asked for on the tap can refuse it.
  meanwhile();
  await tap('打卡领红包');
  expect(screen.getByText(words)).toBeVisible();
});

test.each([
  [5, '005'],
  [0, '000'],
  [1234, '34'],
])('a countdown of %i days shows %s', async (days, digits) => {
  await show(<Countdown days={days} picture="" />);
  const shown = within(screen.getByTestId('countdown')).getAllByText(/\d/);
  expect(shown.map(({ props }) => props.children).join('')).toBe(digits);
});

describe("a question's row", () => {
  // No dialog, or one of another kind, gives an empty list, so a sheet that fails to open shows up
  // as missing labels.
  const labels = () => {
    const sheet = openDialog.get();
    return sheet?.kind === 'sheet' ? sheet.rows.map(({ label }) => label) : [];
  };

  // The first three labels are the same in each row and the last two follow the kind of post. A
  // recommendation already made turns its switch into a withdrawal, as `isRecommendQuestion` does
  // with "取消问题热门".
  test.each([
    [{ isQuestion: true, isCircle: true }, ['推荐到好问题', '推荐到小组热门']],
    [{ isAnswer: true, isRecommendQuestion: true }, ['取消问题热门', '小组推荐']],
    [{ isDebunk: true, isRecommendDebunk: true }, ['推荐到精选打卡', '取消大料']],
  ])('offers an administrator five switches for %j', async (post, lastTwo) => {
    await signIn('admin');
    await show(<QuestionItem post={aPost(post)} />);
    await tap('管理帖子');
    expect(labels()).toEqual(['推荐至首页', '首页置顶', '小组置顶', ...lastTwo]);
  });

  test('"取消大料" withdraws the post', async () => {
    await signIn('admin');
    await show(<QuestionItem post={aPost({ isDebunk: true, isRecommendDebunk: true })} />);
    await tapAndWait('管理帖子');
    await tapAndWait('取消大料');
    expect(sentTo('/posts/cancel-recommend-anon')).toHaveLength(1);
  });

  test('offers a stranger no menu', async () => {
    await show(<QuestionItem post={aPost({ isQuestion: true })} />);
    expect(screen.queryByLabelText(/管理帖子|更多操作/)).toBeNull();
  });
});
