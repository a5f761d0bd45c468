/*
 * Puts two comment inputs on one screen, each with its own bus, and drives them through their
 * openers, the member picker and the back key. Two are needed because commentAtUser is a single
 * event that both could hear, while a pick belongs to the one that asked. Each test starts with
 * the first input's sheet open and the clock faked.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { back, currentPage, open } from '@/platform/navigation';
import { Button } from '@/ui/Button';
import { commentAtUser } from '@/utils/posts/mentions';
import { postIds } from '@preview/backend/seed/ids';
import { backend, settle, show, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';
import { commentField, sendComment, typeComment } from '@testing/comments';
import { aUser } from '@testing/records';
import { happen, move, pass, tap, tapAndWait } from '@testing/steps';

import { CommentInput } from '.';
import { useCommentBus, writeComment } from '../thread/commentBus';

function Input({ opener }: { opener: string }) {
  const bus = useCommentBus();
  // The comment to answer is told before the input is shown, so that the sheet opens for that one.
  function reply() {
    bus.setReplyId.tell('9');
    bus.showInput.tell();
  }
  return (
    <>
      <Button title={opener} onPress={() => writeComment(bus)} />
      <Button title={`${opener}的回复`} onPress={reply} />
      <CommentInput pid={String(postIds.flatCase)} type="4" eventCenter={bus} />
    </>
  );
}

const doctor = aUser({ id: '7', nickName: '林医生' });
const sent = () => requestsTo('/comment/create').map(({ body }) => body);

/**
 * Tells the pick before going back, both within one act, then lets 600 ms pass.
 */
async function leavePicker(answer?: () => void) {
  act(() => {
    answer?.();
    back();
  });
  await pass(600);
}

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
  await show(
    <>
      <Input opener="写评论" />
      <Input opener="另一页" />
    </>,
  );
  await tapAndWait('写评论');
});
afterEach(() => jest.useRealTimers());

test('an empty text is not sent, and a double tap sends once', async () => {
  await tapAndWait('发送');
  typeComment('同意');
  expect(screen.getByText('2/300')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('发送'));
  // Nothing is awaited between the two presses, so this one falls before the first has been
  // answered.
  fireEvent.press(screen.getByText('发送'));
  expect(screen.getByTestId('notice:loading')).toHaveTextContent('正在提交');
  await settle();
  expect(sent()).toEqual([
    { post_id: '1007', content: '同意', reply_id: '', type: '4', at_users: [], media_id_list: [] },
  ]);
  expect(screen.getByTestId('notice:text')).toHaveTextContent('评论成功');
  expect(commentField()).toBeNull();
});

test.each([
  ['refused', ['系统繁忙，请稍后再试']],
  ['html', ['网络异常，请稍后重试']],
] as const)('the text stays when the answer is %s', async (trouble, notices) => {
  backend().troubles.set(trouble, { path: '/post/comment/create' });
  await sendComment('同意');
  expect(commentField()).toHaveDisplayValue('同意');
  // Comparing the whole list also proves that the loading notice has gone.
  expect(screen.queryAllByTestId(/^notice:/).map(({ props }) => props['aria-label'])).toEqual(notices);
});

test('a picked member lands in the input that asked, and in no other', async () => {
  typeComment('请看');
  await tapAndWait('@朋友');
  expect(currentPage()).toEqual({ path: '/pages/create/select-user', query: { isComment: '1' } });
  await leavePicker(() => commentAtUser.tell(doctor));
  // A single match means that only one of the two sheets came back.
  expect(screen.getAllByText('发送')).toHaveLength(1);
  await tapAndWait('发送');
  // The name is appended after a space, and the id '7' is sent as a number.
  expect(sent()).toMatchObject([{ content: '请看 @林医生', at_users: [7] }]);
});

test.each([
  ['back button', () => tap('返回')],
  ['back key', () => happen(hostStandIn.pressBackKey)],
])(
  "the picker's %s brings the sheet back as it was, and a later page's pick is not taken",
  async (_, leave) => {
    typeComment('请看');
    await tapAndWait('@朋友');
    await leave();
    await pass(600);
    expect(commentField()).toHaveDisplayValue('请看');
    // The picker was left without a pick, so one told from a later page must not change the text.
    await move(() => open('/pages/wallet/index'));
    await leavePicker(() => commentAtUser.tell(doctor));
    expect(commentField()).toHaveDisplayValue('请看');
  },
);

test('the back key closes nothing while the comment is being sent', async () => {
  // The answer is held until `release` is called. Until then the back key must leave the sheet
  // open; afterwards it closes by itself.
  const release = backend().troubles.set('silent', { path: '/post/comment/create', once: true });
  await sendComment('同意');
  await happen(hostStandIn.pressBackKey, 600);
  expect(commentField()).toHaveDisplayValue('同意');
  await happen(release, 600);
  expect(commentField()).toBeNull();
});

test('the back key hides the sheet, and each comment answered keeps its half-written text', async () => {
  const texts: unknown[] = [];
  // Each round reads the field before typing, so a text shows up two rounds later, when the same
  // comment is opened again: "写了一半" is typed in the first and read in the third.
  for (const [opener, text] of [
    ['写评论的回复', '写了一半'],
    ['写评论', '我也遇到过'],
    ['写评论的回复', '写完了'],
    ['写评论', ''],
  ] as const) {
    // The sheet is open at the start of each round, the first included, and has to be hidden
    // before another opener is pressed.
    await happen(hostStandIn.pressBackKey, 600);
    expect(commentField()).toBeNull();
    await tapAndWait(opener);
    texts.push(commentField()?.props.value);
    typeComment(text);
  }
  expect(texts).toEqual(['', '', '写了一半', '我也遇到过']);
});

// The first row rewrites the same text. The second opens an answer and leaves it empty, so the
// question must come from the text kept for the other comment.
test.each([
  ['写评论', '同意'],
  ['写评论的回复', ''],
])('a page is not left unasked with a half-written comment, after "%s"', async (opener, text) => {
  typeComment('我也遇到过');
  await happen(hostStandIn.pressBackKey, 600);
  await tapAndWait(opener);
  typeComment(text);
  // This press hides the sheet; the next one reaches the page and raises the question.
  await happen(hostStandIn.pressBackKey, 600);
  await happen(hostStandIn.pressBackKey, 600);
  expect(screen.getByText('评论尚未发送，是否退出?')).toBeOnTheScreen();
});

test('a name that does not fit is not appended', async () => {
  const nearlyFull = '字'.repeat(298);
  typeComment(nearlyFull);
  await tapAndWait('@朋友');
  await leavePicker(() => commentAtUser.tell(doctor));
  await tapAndWait('发送');
  expect(sent()).toMatchObject([{ content: nearlyFull, at_users: [] }]);
});
