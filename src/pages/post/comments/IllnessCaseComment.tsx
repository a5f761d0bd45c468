/*
 * Feeds the discussion of a case into the shared `CommentList` and marks what the case's author
 * wrote. The author's id goes down with each row, where `CommentRow` compares it with the writers
 * of the comment and its replies; their profession becomes a caption.
 */
import { type DiscussionOrder, refreshCommentList } from '@/models/Comment';
import type { ProfessionInfo } from '@/models/ProfessionInfo';
import { useEvent } from '@/platform/events';

import type { CommentBus } from './thread/commentBus';
import { CommentList, type PageListProps } from './thread/CommentList';
import { CommentPictures } from './thread/CommentPictures';
import { type CellProps, CommentRow, CommentText } from './thread/CommentRow';
import { Opinion } from './thread/Opinion';
import { useCommentThread } from './thread/useCommentThread';
import { useOrdersInHeader } from './thread/useOrdersInHeader';

interface CaseAuthor {
  /** The id of the case's author. */
  userId: string;
  /** Their identity, once it has loaded. */
  profession?: ProfessionInfo;
}

interface IllnessCaseCommentProps extends PageListProps, CaseAuthor {
  pid: string;
  sort: DiscussionOrder;
  eventCenter: CommentBus;
}

/** The scrolling body of a structured case: its `header`, then the first page of the discussion. */
export function IllnessCaseComment(props: IllnessCaseCommentProps) {
  const { pid, sort, eventCenter, userId, profession, header, ...page } = props;
  // `takesCreated` and `hidesMention` keep their defaults here, unlike in the flat case: a newly
  // created comment joins the list, and the input offers mentions when it answers one.
  const { actions, ...thread } = useCommentThread({ pid, type: '4', sort, eventCenter });
  useEvent(refreshCommentList, thread.reload);
  const orders = useOrdersInHeader(header, sort);

  // No `onEndReached` is handed on, so the scroll end asks for no further page even while
  // `hasMore` is true.
  return (
    <CommentList
      {...page}
      {...orders}
      thread={thread}
      renderComment={(row) => (
        <IllnessCaseCommentItem {...row} actions={actions} userId={userId} profession={profession} />
      )}
    />
  );
}

function IllnessCaseCommentItem({ userId, profession, ...cell }: CellProps & CaseAuthor) {
  // Only the author's own comments get a caption: the parts "青澜市第二医院" and "主治医师" become "青澜市第二医院 ·
  // 主治医师". Until `profession` has loaded the caption is undefined, and `CommentRow` draws no line
  // for it.
  const { user, createTimeFormatted, medias } = cell.comment;
  return (
    <CommentRow
      {...cell}
      authorId={userId}
      time={createTimeFormatted}
      caption={user.id === userId ? profession?.professionLine.join(' · ') : undefined}
      replyTime={(reply) => reply.createTimeFormatted}
    >
      <CommentText {...cell} />
      <CommentPictures addresses={medias} width={666} />
      <Opinion {...cell} />
    </CommentRow>
  );
}
