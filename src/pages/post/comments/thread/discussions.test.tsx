/*
 * Checks the flat and the structured case discussion against the test backend: order, reloading,
 * answering, paging and the author's marks. `Case` mounts one of the two wrappers with the comment
 * input on a shared bus. The tests drive it by taps, app-wide events and a fired scroll end, let
 * the answers arrive with `settle`, and then judge by the screen and by the requests that `asked`
 * lists.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { commentCreated, type DiscussionOrder, refreshCommentList } from '@/models/Comment';
import { ProfessionInfo } from '@/models/ProfessionInfo';
import { postIds } from '@preview/backend/seed/ids';
import { backend, settle, show, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';
import { rowWith, sendComment } from '@testing/comments';
import { aComment } from '@testing/records';
import { tapAndWait } from '@testing/steps';

import { CommentInput } from '../CommentInput';
import { DiscussWrapper } from '../DiscussWrapper';
import { IllnessCaseComment } from '../IllnessCaseComment';
import { useCommentBus } from './commentBus';

/**
 * In order "2" the first of these is on the screen and the second is not, which lets a test tell
 * that order from a former one.
 */
const BY_AUTHOR = /^补两张图/;
const BY_OTHER = /^每次感染/;

/**
 * The phone number is here to be left out: the last test expects a caption of hospital and job
 * alone.
 */
const profession = ProfessionInfo.parseJson({
  form: [
    { name: 'hospital', value: { id: 1, name: '青澜市第二医院' } },
    { name: 'phone', value: '13800000000' },
    { name: 'job', value: '主治医师' },
  ],
});

interface CaseProps {
  form: 'flat' | 'structured';
  sort?: DiscussionOrder;
  id?: number;
}

/**
 * The wrapper and the input must get the same bus, or a tap on an answer button would not open
 * this input.
 */
function Case({ form, sort = '0', id = postIds.structuredCase }: CaseProps) {
  const shared = { pid: String(id), eventCenter: useCommentBus() };
  return (
    <>
      {form === 'flat' ? (
        <DiscussWrapper {...shared} sort={sort} />
      ) : (
        <IllnessCaseComment {...shared} sort={sort} userId="2" profession={profession} />
      )}
      <CommentInput {...shared} type="4" />
    </>
  );
}

/**
 * Gives one string for each request, as type, sort and page: "4,1,2" is the second page in order
 * "1".
 */
const asked = () =>
  requestsTo('/post/comment').map(({ query }) => [query.type, query.sort, query.page].join());

/**
 * Calls the list's handler without real scrolling. `CommentList` passes the call on only while
 * there are further pages.
 */
async function reachEnd() {
  fireEvent(screen.getByTestId('comments'), 'endReached');
  await settle();
}

// Fake timers come before `signIn` and the first render, since a timer started earlier would run
// on the real clock.
beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});
afterEach(() => jest.useRealTimers());

describe.each(['flat', 'structured'] as const)('the discussion of a %s case', (form) => {
  test('shows the chosen order, also when a former one answers later', async () => {
    // Holds back the request for order "0"; `once` lets the one for order "2" through. `answer`
    // then releases the former, whose rows must not replace the newer ones.
    const answer = backend().troubles.set('silent', { path: '/post/comment', once: true });
    await show(<Case form={form} />);
    screen.rerender(<Case form={form} sort="2" />);
    await settle();
    answer();
    await settle();
    expect(screen.getByText(BY_AUTHOR)).toBeOnTheScreen();
    expect(screen.queryByText(BY_OTHER)).toBeNull();
  });

  // The two equal requests are the one on mounting and the reload. The comments are cleared in
  // between, so rows kept from the first answer would show up.
  test('loads anew when told, and empties when nothing comes', async () => {
    await show(<Case form={form} sort="1" />);
    backend().world.comments.clear();
    act(() => refreshCommentList.tell({ page: 1 }));
    await settle();
    expect(asked()).toEqual(['4,1,1', '4,1,1']);
    expect(screen.getByText('暂无评论')).toBeOnTheScreen();
    expect(screen.queryByText(BY_OTHER)).toBeNull();
  });

  // The link is tapped before looking for the answer, because a thread that is not opened may show
  // only a part of its replies.
  test("answers an opinion by its button; only a structured case's input offers mentions", async () => {
    await show(<Case form={form} />);
    await tapAndWait('评论');
    expect(screen.queryAllByText('@朋友')).toHaveLength(form === 'flat' ? 0 : 1);
    await sendComment('同意');
    await tapAndWait('查看4条评论');
    expect(rowWith('诊断：肺隔离症、支气管扩张').getByText('同意')).toBeOnTheScreen();
  });

  // The flat list ignores the created comment and loads pages 2 and 3 at the two scroll ends. The
  // structured one takes the comment in and stays at page 1.
  test('takes a published opinion, and further pages, by its form', async () => {
    await show(<Case form={form} id={postIds.experience} />);
    act(() => commentCreated.tell(aComment({ content: '刚发布的意见' })));
    await reachEnd();
    await reachEnd();
    expect(screen.queryAllByText('刚发布的意见')).toHaveLength(form === 'flat' ? 0 : 1);
    expect(asked()).toEqual(form === 'flat' ? ['4,0,1', '4,0,2', '4,0,3'] : ['4,0,1']);
  });
});

// With page 1 of order "1" refused, the next scroll end has to ask for page 1 again; asking for
// page 2 would append it to rows of order "0".
test("a new order's second page never joins the rows of the former", async () => {
  await show(<Case form="flat" id={postIds.experience} />);
  backend().troubles.set('refused', { path: '/post/comment', once: true });
  screen.rerender(<Case form="flat" id={postIds.experience} sort="1" />);
  await settle();
  await reachEnd();
  const inNewOrder = asked().filter((request) => request.startsWith('4,1'));
  expect(inNewOrder.slice(0, 2)).toEqual(['4,1,1', '4,1,1']);
});

// One tag belongs to the author's comment and one to their reply, so a count of 2 rules out any on
// other writers. `getByText` fails on a second match, which proves that the reply carries no
// caption.
test('a structured case marks its author, with the public part of their identity on comments only', async () => {
  await show(<Case form="structured" />);
  expect(rowWith(BY_AUTHOR).getByText('作者')).toBeOnTheScreen();
  expect(rowWith(/^这例直径/, 'reply').getByText('作者')).toBeOnTheScreen();
  expect(screen.getAllByText('作者')).toHaveLength(2);
  expect(screen.getByText('青澜市第二医院 · 主治医师')).toBeOnTheScreen();
});
