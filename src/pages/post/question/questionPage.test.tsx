import { act, fireEvent, screen } from '@testing-library/react-native';

import { Post } from '@/models/Post';
import { postCreated } from '@/models/postEvents';
import { notice } from '@/platform/dialogs';
import { back, currentPage, open } from '@/platform/navigation';
import { noteChange } from '@/services/changes';
import { store } from '@/store';
import { circleIds, postIds } from '@preview/backend/seed/ids';
import { findCircle } from '@preview/backend/world/circles';
import { backend, settle, showPage, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';
import { move } from '@testing/steps';

const NO_ANSWER = '该问题还没有被回答，快来帮帮TA～';

const showQuestion = (postId: number, more = '') =>
  showPage(`/pages/post/user-question?postId=${postId}${more}`);

/**
 * Keeps the order and the repeats of the requests, so a page asked for twice is seen twice.
 */
const pagesAsked = () => requestsTo('/answer-post').map(({ query }) => Number(query.page));

async function press(text: string | RegExp) {
  fireEvent.press(screen.getByText(text));
  await settle();
}

/**
 * With content 2000 high in a window of 900, the offset 1100 is exactly the bottom. An offset of 0
 * in between leaves it, so that the next 1100 is a new arrival. The event is fired at a text and
 * finds the scroll handler among its ancestors.
 */
async function scrollTo(...offsets: number[]) {
  for (const y of offsets) {
    fireEvent.scroll(screen.getByText('全部回答'), {
      nativeEvent: {
        contentOffset: { x: 0, y },
        contentSize: { width: 400, height: 2000 },
        layoutMeasurement: { width: 400, height: 900 },
      },
    });
    await settle();
  }
}

// Registered before the sign-in, so the fake clock already runs when that starts.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
beforeEach(() => signIn());

test('a tap that needs the question asks for one that did not come', async () => {
  // Only the first request for the question is spoilt. The tap can share only if it asks a second
  // time.
  backend().troubles.set('html', { path: '/post/detail', once: true });
  await showQuestion(postIds.question);
  await press('邀请回答');
  expect(hostStandIn.callsOf('wechatShareMiniApp')).toHaveLength(1);
});

test('following shows also when the tap came before the question', async () => {
  // The answer is held back until `respond()` is called, which puts the tap before the question's
  // arrival.
  const respond = backend().troubles.set('silent', { path: '/post/detail' });
  await showQuestion(postIds.question);
  await press('关注问题');
  respond();
  await settle();
  expect(screen.getByText('已关注')).toBeVisible();
});

test('of a question that never loads only writing works, and the rest says why', async () => {
  // The address names no `postId`, so there is no question to load.
  await showPage('/pages/post/user-question?lessonId=7');
  await press('关注问题');
  expect(notice.get()).toMatchObject({ kind: 'text' });
  await press('邀请回答');
  expect(hostStandIn.callsOf('wechatShareMiniApp')).toEqual([]);

  await press('写回答');
  expect(currentPage()).toEqual({
    path: '/pages/create/index',
    query: { isHideQuestion: '1', type: '3', lessonId: '7', questionId: '260386' },
  });
});

test('each arrival at the bottom asks for the page after the last that had answers', async () => {
  await showQuestion(postIds.question);
  await scrollTo(1100, 0, 1100, 0, 1100, 0);
  // Opening asks for page 1 and the three arrivals for 2, 3 and 3. The twelve answers end with
  // page 2; as page 3 brings none, it is asked for again instead of page 4.
  expect(pagesAsked()).toEqual([1, 2, 3, 3]);

  await press(/^把科里最近一周的图借出来/);
  // The tap has left the whole loaded list in the store with the tapped answer's index, from which
  // the next answer is found later.
  const { postList, initIndex } = store.getState().answerList;
  expect(postList).toHaveLength(12);
  expect(currentPage()).toEqual({ path: '/pages/post/index', query: { postId: postList[initIndex]?.id } });
  expect(postList[initIndex]?.content).toMatch(/^把科里/);
});

test('after a change elsewhere the answers stay as many as they were', async () => {
  await showQuestion(postIds.question);
  await scrollTo(1100);
  noteChange();
  await move(() => open('/pages/official/index'));
  await move(back);
  // Two pages were loaded before leaving, so two are loaded again on return; page 1 alone would
  // shorten the list.
  expect(pagesAsked()).toEqual([1, 2, 1, 2]);
});

test('only its own new answer takes the place of "抢答", until that is deleted', async () => {
  await showQuestion(postIds.unansweredQuestion);
  // `question_data` ties this post to the question. The other post told below has none and must
  // therefore change nothing.
  const own = Post.parseJson({
    id: 1,
    type: 3,
    content: '先练模型',
    question_data: { id: postIds.unansweredQuestion },
  });
  act(() => postCreated.tell(Post.parseJson({ id: 2, content: '别的动态' })));
  expect(screen.getByText(NO_ANSWER)).toBeVisible();
  expect(screen.queryByText('全部回答')).toBeNull();

  act(() => postCreated.tell(own));
  expect(await screen.findByText('先练模型')).toBeVisible();
  expect(screen.queryByText('抢答')).toBeNull();

  act(() => Post.NotifyPostDeleted(own));
  expect(screen.queryByText('先练模型')).toBeNull();
  expect(screen.getByText('抢答')).toBeVisible();
});

test('following shows at once; a refused unfollowing is taken back', async () => {
  await showQuestion(postIds.question);
  await press('关注问题');
  expect(notice.get()).toMatchObject({ kind: 'success', text: '关注成功' });
  expect(hostStandIn.callsOf('getPushPermission')).toHaveLength(1);

  backend().troubles.set('refused', { path: '/questions/un-follow', message: '稍后再试' });
  // Fired without `press`, which would settle and so hide the moment in which the unfollowing
  // already shows but is not yet refused.
  fireEvent.press(screen.getByText('已关注'));
  expect(screen.getByText('关注问题')).toBeVisible();
  await settle();
  expect(screen.getByText('已关注')).toBeVisible();
  expect(notice.get()).toMatchObject({ kind: 'text', text: '稍后再试' });
});

test.each(['关注问题', '抢答'])('%s needs a certified profession', async (text) => {
  await signIn('uncertified');
  await showQuestion(postIds.unansweredQuestion);
  await press(text);
  expect(screen.getByText('创建名片')).toBeOnTheScreen();
  expect(screen.queryByText('已关注')).toBeNull();
  // The request to create a card appears over the question, without opening another page.
  expect(currentPage()?.path).toBe('/pages/post/user-question');
});

test("an invitation carries the question's title and its department", async () => {
  findCircle(backend().world, circleIds.ecg).kind = 'department';
  await showQuestion(postIds.question);
  await press('邀请回答');
  expect(hostStandIn.callsOf('wechatShareMiniApp')[0]?.[0]).toMatchObject({
    title: '轮转心内科前，心电图先补哪几块？',
    path: '/pages/tabbar/home?type=circleUserQuestion&id=1002&tp=21&circleId=0',
  });
});

test.each([
  ['admin', postIds.question, 1],
  ['admin', 1, 0],
  ['certified', postIds.question, 0],
] as const)('%s has for the question %i %i sheet to moderate it', async (account, postId, buttons) => {
  await signIn(account);
  await showQuestion(postId);
  // `queryAll` gives an empty list where nothing matches, so the rows that expect 0 do not throw.
  expect(screen.queryAllByLabelText('更多')).toHaveLength(buttons);
});
