/*
 * Feeds the discussion of a case into the shared `CommentList`: `useCommentThread` holds the
 * comments, `useOrdersInHeader` works on the header, and `DiscussItem` fills each row. The scroll
 * end does not call the thread directly but tells `loadMore` on the page's bus.
 */
import { formatDiscussTime } from '@/base/time';
import { type DiscussionOrder, refreshCommentList } from '@/models/Comment';
import { useEvent } from '@/platform/events';

import type { CommentBus } from './thread/commentBus';
import { CommentList, type PageListProps } from './thread/CommentList';
import { CommentPictures } from './thread/CommentPictures';
import { type CellProps, CommentRow, CommentText } from './thread/CommentRow';
import { Opinion } from './thread/Opinion';
import { useCommentThread } from './thread/useCommentThread';
import { useOrdersInHeader } from './thread/useOrdersInHeader';

interface DiscussWrapperProps extends PageListProps {
  pid: string;
  sort: DiscussionOrder;
  eventCenter: CommentBus;
}

/** The scrolling body of a flat case: its `header`, then the discussion, which goes on at the scroll end. */
export function DiscussWrapper({ pid, sort, eventCenter, header, ...page }: DiscussWrapperProps) {
  const { actions, ...thread } = useCommentThread({
    pid,
    type: '4',
    sort,
    eventCenter,
    takesCreated: false,
    hidesMention: true,
  });
  // This event comes from the model and not from the page's bus, so code that has no hold of the
  // bus can make the list load its first page again.
  useEvent(refreshCommentList, thread.reload);
  const orders = useOrdersInHeader(header, sort);

  return (
    <CommentList
      {...page}
      {...orders}
      thread={thread}
      renderComment={(row) => <DiscussItem {...row} actions={actions} />}
      onEndReached={eventCenter.loadMore.tell}
    />
  );
}

function DiscussItem(cell: CellProps) {
  // An opinion prints its time in the foot of its own box, so the byline leaves the time out and
  // `userMessage` stands under the name. Any other comment has the time in the byline and no
  // caption.
  const { extend, userMessage, createTimeFormatted, medias } = cell.comment;
  return (
    <CommentRow
      {...cell}
      time={extend ? undefined : createTimeFormatted}
      caption={extend && userMessage}
      replyTime={({ createTime }) => formatDiscussTime(createTime)}
    >
      <Opinion {...cell} />
      <CommentText {...cell} />
      <CommentPictures addresses={medias} width={660} />
    </CommentRow>
  );
}
