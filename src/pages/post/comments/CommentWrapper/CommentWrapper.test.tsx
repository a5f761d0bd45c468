import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';

import { commentCreated, commentDeleted } from '@/models/Comment';
import { back, currentPage, open } from '@/platform/navigation';
import { Api } from '@/services/api';
import { noteChange } from '@/services/changes';
import { Button } from '@/ui/Button';
import { accounts } from '@preview/accounts';
import { commentIds, postIds } from '@preview/backend/seed/ids';
import { aComment as aStoredComment } from '@preview/backend/world/comments';
import { backend, settle, show, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';
import { commentField, rowWith, sendComment } from '@testing/comments';
import { aComment, aUser } from '@testing/records';
import { move, pass, tapAndWait } from '@testing/steps';

import { CommentWrapper } from '.';
import { CommentInput } from '../CommentInput';
import { commentNeedsProfession, useCommentBus, writeComment } from '../thread/commentBus';

const FIRST = '肺尖这句太真实，第一天就吃过亏。';
const FIRST_REPLY = '都是这么过来的，现在最后专看它。';
const OWN = '侧位片有固定顺序吗？';
const MORE = '查看更多评论 >';
const NO_MORE = '已无更多评论';
const BUSY = '系统繁忙，请稍后再试';

type Props = Partial<ComponentProps<typeof CommentWrapper>> & { id?: number; isDebunk?: boolean };

function Page({ id = postIds.experience, isDebunk, ...list }: Props) {
  const bus = useCommentBus();
  return (
    <>
      <CommentWrapper pid={String(id)} eventCenter={bus} emptyStyle="big" {...list} />
      <Button title="写评论" onPress={() => writeComment(bus)} />
      <CommentInput pid={String(id)} eventCenter={bus} isDebunk={isDebunk} />
    </>
  );
}

const pagesAsked = () => requestsTo('/post/comment').map(({ query }) => query.page);

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});
afterEach(() => jest.useRealTimers());

describe('pages', () => {
  test('come one at a time, and the row says when they have ended', async () => {
    await show(<Page />);
    fireEvent.press(screen.getByText(MORE));
    await tapAndWait(MORE);
    await tapAndWait(MORE);
    await tapAndWait(NO_MORE);
    await tapAndWait(NO_MORE);
    expect(pagesAsked()).toEqual(['1', '2', '3', '4', '4']);
    expect(requestsTo('/post/comment')[0]?.query).toMatchObject({
      button_trigger: 'true',
      type: '1',
      sort: '0',
    });
  });

  test('a first page that failed is asked for again', async () => {
    backend().troubles.set('html', { path: '/post/comment', once: true });
    await show(<Page />);
    expect(screen.queryByText('暂无评论')).toBeNull();
    await tapAndWait(NO_MORE);
    expect(screen.getByText(FIRST)).toBeOnTheScreen();
  });

  test('a comment that has slipped onto the next page shows once', async () => {
    for (let id = 1; id <= 11; id++) {
      const fields = { postId: postIds.bare, authorId: 1, content: `第${id}条`, createdAt: Date.now() - id };
      backend().world.comments.set(id, aStoredComment({ id, ...fields }));
    }
    await show(<Page id={postIds.bare} />);
    await tapAndWait('写评论');
    await sendComment('新的一条');
    await tapAndWait(MORE);
    const listed = screen.UNSAFE_getByProps({ testID: 'comments' }).props.data;
    expect(listed).toHaveLength(12);
  });

  test('those of a former post are dropped', async () => {
    const answer = backend().troubles.set('silent', { path: '/post/comment', once: true });
    await show(<Page />);
    screen.rerender(<Page id={postIds.bare} />);
    await settle();
    answer();
    await settle();
    expect(screen.getByText('暂无评论')).toBeOnTheScreen();
    expect(screen.queryByText(FIRST)).toBeNull();
    expect(screen.queryByText(NO_MORE)).toBeNull();
  });

  test.each([
    [true, ['1', '2', '3']],
    [false, ['1']],
  ])('with loadsAtEnd %p the scroll end of a list without the row asks for %p', async (loadsAtEnd, pages) => {
    await show(<Page type="4" loadsAtEnd={loadsAtEnd} />);
    for (let time = 0; time < 4; time++) {
      fireEvent(screen.getByTestId('comments'), 'endReached');
      await settle();
    }
    expect(pagesAsked()).toEqual(pages);
    expect(screen.queryByText(/更多评论/)).toBeNull();
  });
});

describe('replies', () => {
  test('show two at first, then all', async () => {
    await show(<Page />);
    expect(rowWith(FIRST).getAllByTestId('reply')).toHaveLength(2);
    await tapAndWait('查看3条评论');
    expect(rowWith(FIRST).getByText('回复 林晓棠：记住了，谢谢老师。')).toBeOnTheScreen();
    expect(screen.queryByText('查看3条评论')).toBeNull();
  });

  test.each([
    ['a comment names nobody', FIRST, '回复叶安然:', '同意'],
    ['a reply names its writer', FIRST_REPLY, '回复林晓棠:', '回复 林晓棠：同意'],
  ])('one to %s', async (_, tapped, placeholder, shown) => {
    await show(<Page />);
    await tapAndWait('查看3条评论');
    await tapAndWait(tapped);
    expect(commentField()).toHaveProp('placeholder', placeholder);
    await sendComment('同意');
    expect(rowWith(FIRST).getByText(shown)).toBeOnTheScreen();
  });

  test("one's own shows at once though the others are folded, and a list that is asked for anew stays as it was", async () => {
    await show(<Page />);
    const replies = () => rowWith(FIRST).getAllByTestId('reply');
    async function returnAfterChange() {
      noteChange();
      const asked = pagesAsked().length;
      await move(() => open('/pages/official/index'));
      await move(back);
      expect(pagesAsked()).toHaveLength(asked + 1);
    }

    await tapAndWait(FIRST);
    await sendComment('同意');
    expect(replies().at(2)).toHaveTextContent(/同意$/);
    await returnAfterChange();
    expect(replies().at(2)).toHaveTextContent(/同意$/);
    await tapAndWait('查看4条评论');
    await returnAfterChange();
    expect(replies()).toHaveLength(4);
  });

  test('a comment after an abandoned reply stands by itself, at the top', async () => {
    await show(<Page />);
    await tapAndWait(OWN);
    await tapAndWait(screen.getByTestId('shade'));
    await tapAndWait('写评论');
    expect(commentField()).toHaveProp('placeholder', '有爱互动，说点好听的～');
    await sendComment('另起一条');
    expect(requestsTo('/comment/create')[0]?.body).toMatchObject({ reply_id: '', type: '1' });
    expect(rowWith('另起一条').queryByText(OWN)).toBeNull();
    expect(screen.UNSAFE_getByProps({ testID: 'comments' }).props.data[0].comment.content).toBe('另起一条');
  });

  test.each([FIRST, '写评论'])('under an anonymous post %s needs an anonymous name first', async (opener) => {
    await show(<Page isDebunk />);
    await tapAndWait(opener);
    fireEvent.changeText(screen.getByPlaceholderText('花名最多五个字'), '夜班猫');
    expect(screen.queryByText('发送')).toBeNull();
    await tapAndWait('取好了');
    await tapAndWait(opener);
    expect(commentField()).not.toBeNull();
  });

  test('an anonymous name that the server sends itself is one', async () => {
    const data = { code: 200, message: '', data: { anon_status: '夜班猫' } };
    jest.spyOn(Api, 'deBunkStatus').mockResolvedValueOnce({ statusCode: 200, header: {}, data });
    await show(<Page isDebunk />);
    await tapAndWait('写评论');
    expect(screen.getByText('发送')).toBeOnTheScreen();
  });

  test('a slow look-up of the anonymous name shows that it is under way', async () => {
    await show(<Page isDebunk />);
    backend().troubles.set('silent', { path: '/users/anon-status' });
    await tapAndWait('写评论');
    expect(screen.getByTestId('notice:loading')).toBeOnTheScreen();
  });
});

describe('deleting', () => {
  async function remove(row: ReturnType<typeof rowWith>) {
    await tapAndWait(row.getByLabelText('更多'));
    await tapAndWait('删除');
  }

  test('is offered on own comments, and a refusal keeps them', async () => {
    await show(<Page />);
    expect(screen.getAllByLabelText('更多')).toHaveLength(1);
    backend().troubles.set('refused', { path: 'DELETE /post/comment', once: true });
    await remove(rowWith(OWN));
    expect(screen.getByTestId('notice:text')).toHaveTextContent(BUSY);
    await remove(rowWith(OWN));
    expect(screen.queryByText(OWN)).toBeNull();
  });

  test("a comment's writer may delete what others replied", async () => {
    const reply = { postId: postIds.experience, threadId: commentIds.own, parentId: commentIds.own };
    backend().world.comments.set(1, aStoredComment({ id: 1, authorId: 3, content: '没有', ...reply }));
    await show(<Page />);
    await remove(rowWith('没有', 'reply'));
    expect(rowWith(OWN).queryByText('没有')).toBeNull();
  });

  test('a reply goes whatever its pid names', async () => {
    await show(<Page />);
    const stored = [...backend().world.comments.values()].find(({ content }) => content === FIRST_REPLY);
    const comment = aComment({ id: String(stored?.id), pid: '77' });
    act(() => commentDeleted.tell({ comment, isChildren: true }));
    expect(rowWith(FIRST).queryByText(FIRST_REPLY)).toBeNull();
  });
});

test('a like shows at once and is taken back when refused', async () => {
  await show(<Page />);
  await tapAndWait(rowWith(FIRST).getByText('18'));
  expect(backend().world.comments.get(commentIds.withReplies)?.likedBy).toContain(accounts.certified.id);

  backend().troubles.set('refused', { path: '/post/unlike' });
  fireEvent.press(rowWith(FIRST).getByText('19'));
  expect(rowWith(FIRST).getByText('18')).toBeOnTheScreen();
  await settle();
  expect(rowWith(FIRST).getByText('19')).toBeOnTheScreen();
  expect(screen.getByText(BUSY)).toBeOnTheScreen();
});

test.each([
  ['一二三四五六七八九十', '一二三四五六七八九十'],
  ['一二三四五六七八九十百', '一二三四五六七八九十...'],
])("the name %s reads %s and leads to its member's page", async (nickName, shown) => {
  await show(<Page id={postIds.bare} />);
  const comment = aComment({ user: aUser({ id: '7', nickName }) });
  act(() => commentCreated.tell(comment));
  await tapAndWait(shown);
  expect(currentPage()).toEqual({ path: '/pages/person/mineDetails', query: { userId: '7' } });
});

test('a treatment opinion joins the list of its own post only', async () => {
  await show(<Page id={postIds.bare} />);
  const opinion = aComment({ extend: { treatment: '先补液', supplemental: '' } });
  act(() => commentCreated.tell(opinion.with({ postId: String(postIds.flatCase) })));
  expect(screen.getByText('暂无评论')).toBeOnTheScreen();

  act(() => commentCreated.tell(opinion.with({ postId: String(postIds.bare) })));
  await pass(0);
  expect(screen.getByText('治疗方法：先补液')).toBeOnTheScreen();
  expect(screen.queryByText(/诊断|补充说明|暂无评论/)).toBeNull();
});

test('the prompt of an empty list lets a member write once they are certified', async () => {
  const askedToCertify = jest.fn();
  const stopHearing = commentNeedsProfession.hear(askedToCertify);
  await signIn('uncertified');
  await show(<Page id={postIds.bare} emptyStyle="small" />);
  await tapAndWait(/快来抢沙发/);
  expect(commentField()).toBeNull();

  await signIn('certified');
  await tapAndWait(/快来抢沙发/);
  await sendComment('沙发');
  expect(screen.queryByText(/快来抢沙发/)).toBeNull();
  expect(rowWith('沙发').getByText('李思齐')).toBeOnTheScreen();
  expect(askedToCertify).toHaveBeenCalledTimes(1);
  stopHearing();

  // The abandoned reply's comment is gone.
  await tapAndWait('沙发');
  await tapAndWait(screen.getByTestId('shade'));
  for (const step of ['更多', '删除', /快来抢沙发/]) await tapAndWait(step);
  await sendComment('又是沙发');
  expect(screen.getByText('又是沙发')).toBeOnTheScreen();
});
