import { act, fireEvent, screen, within } from '@testing-library/react-native';

import { Article } from '@/models/Article';
import { Post } from '@/models/Post';
import { postChanged } from '@/models/postEvents';
import { User } from '@/models/User';
import { notice } from '@/platform/dialogs';
import { currentPage, open } from '@/platform/navigation';
import { store } from '@/store';
import { commentIds, postIds } from '@preview/backend/seed/ids';
import { aComment as aStoredComment } from '@preview/backend/world/comments';
import { answersTo } from '@preview/backend/world/posts';
import { backend, settle, showPage, signIn } from '@testing/app';
import { requestsTo, seededPost } from '@testing/backend';
import { rowWith, sendComment } from '@testing/comments';
import { dragIn, tapAndWait } from '@testing/steps';

import { keepAnswers } from '../question/answers';
import { shareCard } from './shareCard';

const INPUT = '有爱互动，说点好听的～';

const showPost = (postId: number, more = '') => showPage(`/pages/post/index?postId=${postId}${more}`);
/**
 * Read from the backend's world, so that the places used below follow the seeded order instead of
 * fixed ids.
 */
const seededAnswers = () => answersTo(backend().world, seededPost(postIds.question));
/**
 * The last request for a detail tells which post the page turned to; it is NaN when none was made.
 */
const shownId = () => Number(requestsTo('/post/detail').at(-1)?.query.post_id);

async function press(name: string) {
  fireEvent.press(screen.getByRole('button', { name }));
  await settle();
  await settle();
}

/**
 * The async form lets promises run between the timers, so a timer set by an answer can still fire
 * within the same wait.
 */
async function wait(ms: number) {
  await act(() => jest.advanceTimersByTimeAsync(ms));
  await settle();
}

beforeEach(() => signIn());
afterEach(() => jest.useRealTimers());

test('an experience shows its title, its group and comments of its own kind', async () => {
  await showPost(postIds.experience);
  for (const text of ['经验详情', '读胸片不漏诊，我按这个顺序看', '影像读片小课堂']) {
    expect(await screen.findByText(text)).toBeVisible();
  }
  expect(requestsTo('/post/comment')[0]?.query.type).toBe('4');
});

test('every page hears how many comments a post has, also after one with its replies was deleted', async () => {
  jest.useFakeTimers();
  const { comments } = backend().world;
  const postId = postIds.experience;
  const reply = { threadId: commentIds.own, parentId: commentIds.own };
  // A stranger's reply is put under the user's own comment. Deleting that comment takes the reply
  // with it, so a count lowered by just one would differ from the server's.
  comments.set(1, aStoredComment({ id: 1, postId, authorId: 3, content: '没有', ...reply }));
  const counts: [announced: number, onServer: number][] = [];
  const stopHearing = postChanged.hear((post) => {
    const onServer = [...comments.values()].filter((comment) => comment.postId === postId).length;
    // The same channel also carries changes of other models, which have no place in these counts.
    if (post instanceof Post) counts.push([post.commentCount, onServer]);
  });
  await showPost(postId);
  await tapAndWait('写评论');
  await sendComment('谢谢');
  await tapAndWait(rowWith('侧位片有固定顺序吗？').getAllByLabelText('更多')[0] ?? '');
  await tapAndWait('删除');
  stopHearing();
  // One announcement for the comment sent and one for the deletion.
  expect(counts).toHaveLength(2);
  for (const [announced, onServer] of counts) expect(announced).toBe(onServer);
});

test('a post without a group asks for none, however often the page is dragged', async () => {
  await showPost(postIds.bare);
  act(() => dragIn('/pages/post/index'));
  await settle();
  expect([...requestsTo('/circle/detail'), ...requestsTo('/school-sign-in/new-three')]).toEqual([]);
});

test.each([
  ['', '0'],
  [`?postId=${postIds.plain}&scene=a%3D1%26p%3D999`, '999'],
])('the address "%s" asks for the post %s, which is gone', async (query, id) => {
  await showPage(`/pages/post/index${query}`);
  // The scene decodes to `a=1&p=999`, and its `p` wins over the `postId` beside it. With no
  // address data at all the id is 0.
  expect(requestsTo('/post/detail')[0]?.query.post_id).toBe(id);
  expect(screen.getByText('内容被删除了～')).toBeVisible();
  expect(screen.queryByLabelText('分享')).toBeNull();
  expect(screen.queryByText('写评论')).toBeNull();
});

test('a scene without a post asks for nothing of one', async () => {
  await showPage(`/pages/post/index?postId=${postIds.plain}&scene=a%3D1`);
  // A scene without `p` still sets the `postId` aside: the check of the package is the only
  // request.
  expect(backend().requests.map(({ path }) => path)).toEqual(['/api/1.0/package/check']);
  expect(screen.queryByText('内容被删除了～')).toBeNull();
});

test('without an answer the page stays empty and the overlay goes', async () => {
  // An unreadable answer is not taken for a deleted post, so neither a notice nor the text about
  // deletion may appear.
  backend().troubles.set('html', { path: '/post/detail' });
  await showPost(postIds.plain);
  expect(notice.get()).toBeUndefined();
  expect(screen.queryByText('内容被删除了～')).toBeNull();
});

test('a like counts at once, past 999, and is taken back when refused', async () => {
  seededPost(postIds.bare).otherLikes = 999;
  await showPost(postIds.bare);
  const like = () => within(screen.getByLabelText('点赞'));
  backend().troubles.set('refused', { path: '/post/like' });
  // Pressed without settling, to see the count before the refusal. 999 is still written out, while
  // one more like makes 1000 and shows as "999+".
  fireEvent.press(like().getByText('999'));
  expect(like().getByText('999+')).toBeVisible();
  await settle();
  expect(like().getByText('999')).toBeVisible();
});

test('a like keeps the reward that it earns, and a collection says that it succeeded', async () => {
  await showPost(postIds.rewarding);
  await press('点赞');
  expect(store.getState().wallet.dakaMoney).toBe(0.18);
  await press('收藏');
  expect(notice.get()).toMatchObject({ kind: 'success', text: '收藏成功' });
});

test('an article with the same id does not replace the post', async () => {
  await showPost(postIds.bare);
  // Posts and articles number their ids separately, so a change must be matched by its model as
  // well as by its id.
  act(() => Article.NotifyPostChanged(Article.parseJson({ id: postIds.bare })));
  expect(screen.getByText(seededPost(postIds.bare).content)).toBeVisible();
});

test.each(['写评论', '点赞', '收藏', '赞赏', '写回答'])('%s needs a certified profession', async (name) => {
  await signIn('uncertified');
  await showPost(postIds.answer);
  await press(name);
  expect(screen.getByText('创建名片')).toBeOnTheScreen();
  expect(backend().requests.filter(({ method }) => method === 'POST')).toEqual([]);
  // Writing an answer leaves another action type in the store than the other buttons do, though
  // all of them lead to the same request for a card.
  expect(store.getState().profession.actionType).toBe(name === '写回答' ? '4' : '0');
});

test('while no user is held a like goes out, but an answer is not written', async () => {
  // Cleared after the sign-in, so the session stays while the user's data is absent.
  User.currentUser = undefined;
  await showPost(postIds.answer);
  await press('点赞');
  expect(requestsTo('/post/like')).toHaveLength(1);
  await press('写回答');
  expect(screen.getByText('创建名片')).toBeOnTheScreen();
});

test('four admirers are folded to three, and a store under review sees no reward', async () => {
  backend().switches.set('checkVersion');
  await showPost(postIds.plain);
  expect(screen.getAllByText('赞赏了作者')).toHaveLength(3);
  await press('查看全部');
  expect(screen.getAllByText('赞赏了作者')).toHaveLength(4);
  expect(screen.queryByText('查看全部')).toBeNull();
  // The switch hides the button for a reward, but the list of those who gave one remains.
  expect(screen.queryByText('赞赏')).toBeNull();
});

describe('the next answer', () => {
  // Without a `questionId` the post gets no question, which `findNextAnswer` treats like a post of
  // another question.
  const record = (id: number | undefined, questionId?: number) =>
    Post.parseJson({ id, question_data: questionId && { id: questionId } });

  // Places among the question's twelve answers, of which the server's first page holds ten.
  test.each([
    ['no list is kept', 2, [], undefined, 3],
    ['it is not on the first page', 11, [], undefined, 1],
    ['it ends the first page', 9, [], undefined, undefined],
    ['a list is kept', 10, [10, 5], postIds.question, 5],
    ['it ends the kept list', 5, [10, 5], postIds.question, undefined],
    ['the kept list lacks it', 2, [10, 5], postIds.question, undefined],
    ['the kept list is of another question', 2, [2, 5], postIds.ownQuestion, 3],
    ['the kept posts have no question', 2, [2, 5], undefined, 3],
  ])('when %s', async (_, from, kept, keptQuestion, to) => {
    // The numbers in the table are places in this list, turned into ids here.
    const ids = seededAnswers().map(({ id }) => id);
    keepAnswers(
      kept.map((place) => record(ids[place], keptQuestion)),
      0,
    );
    // From place 11 with nothing kept, the first page lacks the answer: its position is -1, raised
    // to 0, and the next is place 1. From place 9, the last of that page's ten, there is no next.
    // With 10 and 5 kept for the same question, place 2 is not found and the search ends without a
    // request.
    await showPost(ids[from] ?? 0);
    await press('查看下一个回答');
    // Where no next answer exists, the page must stay on the one it started from.
    expect(shownId()).toBe(ids[to ?? from]);
    expect(notice.get()?.text).toBe(to === undefined ? '暂无更多回答' : undefined);
  });

  test("waits while a comment is written, and gets none of the former answer's admirers and input", async () => {
    jest.useFakeTimers();
    // Holds back the first answer's admirers until `answerLate()`, by when the page has moved on
    // to the next answer.
    const answerLate = backend().troubles.set('silent', { path: '/post/reward-list', once: true });
    await showPost(postIds.answer, '&isComment=1');
    await wait(1000);
    await press('查看下一个回答');
    // While the input is open the tap must not change the answer, or the comment being written
    // would end up under another one.
    expect(shownId()).toBe(postIds.answer);
    expect(screen.getByPlaceholderText(INPUT)).toBeOnTheScreen();

    // The back key closes the input, after which the same tap goes through.
    act(() => void hostStandIn.pressBackKey());
    await wait(500);
    await press('查看下一个回答');
    answerLate();
    await wait(2000);
    expect(shownId()).not.toBe(postIds.answer);
    expect(screen.queryByText('收到的赞赏')).toBeNull();
    expect(screen.queryByPlaceholderText(INPUT)).toBeNull();
    // Moving to the next answer stays within the same page, so the check made on opening is not
    // repeated.
    expect(requestsTo('/package/check')).toHaveLength(1);
  });
});

test('an author who deletes their post is taken back, by one page', async () => {
  jest.useFakeTimers();
  // A page is needed beneath the post, or there would be nowhere to be taken back to.
  await showPage('/pages/post/user-question');
  act(() => open('/pages/post/index', { postId: postIds.ownPost }));
  await wait(500);
  await press('更多操作');
  for (const label of ['删除', '确定']) {
    fireEvent.press(screen.getByText(label));
    await wait(500);
  }
  // The page does not close with the confirmation but some time later. The long wait would reveal
  // a second step back.
  expect(currentPage().path).toBe('/pages/post/index');
  await wait(3000);
  expect(currentPage().path).toBe('/pages/post/user-question');
});

describe('an administrator', () => {
  async function choose(label: string) {
    fireEvent.press(screen.getByText(label));
    await wait(500);
  }

  // Runs after the outer sign-in and replaces its account with the administrator's.
  beforeEach(async () => {
    jest.useFakeTimers();
    await signIn('admin');
    await showPage('/pages/post/user-question');
    act(() => open('/pages/post/index', { postId: postIds.bare }));
    await wait(500);
    await press('更多');
  });

  test('sees a switch flipped on the page', async () => {
    await choose('推荐至首页');
    await press('更多');
    expect(screen.getByText('取消首页推荐')).toBeOnTheScreen();
  });

  test.each([
    ['is taken back after a deletion', undefined, '/pages/post/user-question'],
    ['stays on a page opened meanwhile', '/pages/station/debunk', '/pages/station/debunk'],
  ] as const)('%s', async (_, opened, path) => {
    await choose('删除该帖');
    await choose('确定');
    // Opened between the deletion and the delayed step back, which must not close a page that is
    // not the post's.
    if (opened) act(() => open(opened));
    await wait(1500);
    expect(currentPage()?.path).toBe(path);
  });
});

// Thirty characters fit whole; of 31, the first 28 remain with three dots, again thirty. The emoji
// takes two code units, so the row with it shows that whole characters are counted and none is
// split. The last two rows differ in `school_id` and `check_type`: with them the title replaces
// the content, and the link becomes that of a circle's post.
test.each([
  [{ content: '一'.repeat(30) }, '一'.repeat(30), 'type=post&id=5'],
  [{ content: '😷'.repeat(31) }, `${'😷'.repeat(28)}...`, 'type=post&id=5'],
  [{ type: 17, content: '正文', extend: { title: '标题' } }, '正文', 'type=post&id=5'],
  [
    { type: 17, content: '正文', extend: { title: '标题' }, school_id: 2, check_type: 8 },
    '标题',
    'type=circlePost&id=5&tp=8&circleId=2',
  ],
])('%j is shared as "%s"', (json, title, query) => {
  expect(shareCard(Post.parseJson({ id: 5, ...json }))).toMatchObject({
    title,
    path: `/pages/tabbar/home?${query}`,
  });
});
