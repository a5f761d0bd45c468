import { act, fireEvent, screen } from '@testing-library/react-native';

import { postChanged } from '@/models/postEvents';
import { openDialog } from '@/platform/dialogs';
import { back } from '@/platform/navigation';
import { commentAtUser } from '@/utils/posts/mentions';
import { postIds } from '@preview/backend/seed/ids';
import { backend, show, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';
import { commentField, rowWith, sendComment, typeComment } from '@testing/comments';
import { aPost, aUser } from '@testing/records';
import { happen, pass, tap, tapAndWait } from '@testing/steps';

import { CommentPannel } from '.';

const BAR = '有爱评论，说点儿好听的～';
const EMPTY = '暂无评论，还不快抢沙发~';
const COMMENT = /^每次感染/;

const onClose = jest.fn();

const showPanel = (id: number, isDebunk = false) =>
  show(<CommentPannel post={aPost({ id: String(id), commentCount: 3, isDebunk })} onClosePannel={onClose} />);

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  await signIn();
});
afterEach(() => jest.useRealTimers());

test('only an answer without comments says that there are none', async () => {
  const answer = backend().troubles.set('silent', { path: '/post/comment' });
  await showPanel(postIds.bare);
  expect(screen.queryByText(EMPTY)).toBeNull();
  answer();
  await pass(0);
  expect(screen.getByText(EMPTY)).toBeOnTheScreen();
  await tapAndWait(screen.getByLabelText('关闭'));
  expect(onClose).toHaveBeenCalledTimes(1);
});

test.each([
  ['the close icon', () => tap('关闭')],
  ['the shade', () => tap(screen.getByTestId('shade'))],
  ['the back key', () => happen(hostStandIn.pressBackKey)],
])('%s asks before a half-written comment is lost', async (_, close) => {
  await showPanel(postIds.bare);
  await tapAndWait(BAR);
  typeComment('同意');
  await happen(hostStandIn.pressBackKey, 600);
  expect([commentField(), openDialog.get()]).toEqual([null, undefined]);

  await close();
  expect(openDialog.get()).toMatchObject({ content: '评论尚未发送，是否退出?' });
  await tapAndWait('取消');
  expect(onClose).not.toHaveBeenCalled();
  await close();
  await tapAndWait('退出');
  await pass(600);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('a reply is sent once, joins the list and counts on the post', async () => {
  const changed = jest.fn();
  const stopHearing = postChanged.hear(changed);
  await showPanel(postIds.structuredCase);
  await tapAndWait(COMMENT);
  expect(commentField()).toHaveProp('placeholder', '回复邵云帆:');
  typeComment('同意');
  fireEvent.press(screen.getByText('发送'));
  await tapAndWait('发送');
  stopHearing();

  expect(rowWith('回复邵云帆：同意').getByText('李思齐')).toBeOnTheScreen();
  expect(screen.getByTestId('notice:success')).toHaveTextContent('评论成功');
  expect(changed.mock.calls).toMatchObject([[{ commentCount: 4 }]]);

  await tapAndWait(BAR);
  expect(commentField()).toHaveProp('placeholder', '有趣的灵魂最可爱～');
  expect(commentField()).toHaveDisplayValue('');
});

test.each([
  ['an empty text is refused', '', undefined],
  ['no answer comes', '同意', 'html'],
] as const)('when %s it says so without the success mark', async (_, text, trouble) => {
  await showPanel(postIds.bare);
  if (trouble) backend().troubles.set(trouble);
  await tapAndWait(BAR);
  await sendComment(text);
  expect(requestsTo('/comment/create')).toHaveLength(1);
  expect(screen.getByTestId('notice:text')).toHaveTextContent('评论失败');
  expect(commentField()).toHaveDisplayValue(text);
});

test.each([
  ['a pick comes between blanks', () => commentAtUser.tell(aUser({ nickName: '林医生' })), ' @林医生 '],
  ['no pick leaves the input closed', () => {}, undefined],
])('back from the picker, %s', async (_, answer, text) => {
  await showPanel(postIds.bare);
  await tapAndWait(BAR);
  await tapAndWait('@朋友');
  act(() => {
    answer();
    back();
  });
  await pass(600);
  expect(commentField()?.props.value).toBe(text);
});

test('an anonymous post asks for an anonymous name first', async () => {
  await showPanel(postIds.anonymous, true);
  await tapAndWait(BAR);
  fireEvent.changeText(screen.getByPlaceholderText('花名最多五个字'), '夜班猫');
  await tapAndWait('取好了');
  await tapAndWait(BAR);
  expect(commentField()).toHaveProp('placeholder', '有趣的灵魂最可爱～');
});
