import { useRef } from 'react';

import {
  type Comment,
  commentChanged,
  commentCreated,
  commentDeleted,
  commentsCounted,
} from '@/models/Comment';
import { actionSheet, withLoading } from '@/platform/dialogs';
import { useEvent } from '@/platform/events';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { succeeded } from '@/services/response';

import { type CommentBus, replyPlaceholder } from './commentBus';
import { type CommentSource, useCommentPages } from './useCommentPages';

/** What a row can ask of its list. `under` is the top-level comment, which for a top-level row is `comment` itself. */
export interface ThreadActions {
  reply: (comment: Comment, under: Comment) => void;
  remove: (comment: Comment, under: Comment) => void;
  openReplies: (comment: Comment) => void;
}

interface ThreadOptions extends CommentSource {
  eventCenter: CommentBus;
  /** For replies. */
  hidesMention?: boolean;
  /** Puts a treatment opinion that was published on another page at the top. */
  takesCreated?: boolean;
}

export type CommentThread = ReturnType<typeof useCommentThread>;

const without = (comments: readonly Comment[], gone: Comment) => comments.filter(({ id }) => id !== gone.id);

/** A reply's `pid` may name the reply that it answers, so every thread is searched. */
const withoutReply = (comment: Comment, reply: Comment) =>
  comment.children.some(({ id }) => id === reply.id)
    ? comment.with({ children: without(comment.children, reply) })
    : comment;

/** A post's comments with their replies, kept up to date with what is written, liked and deleted. */
export function useCommentThread(options: ThreadOptions) {
  const { pid, type, sort, eventCenter, hidesMention, takesCreated = true } = options;
  const { change, unfold, ...pages } = useCommentPages({ pid, type, sort });
  const [remove] = useSubmitOnce(async (comment: Comment, under: Comment) => {
    if (!(await actionSheet([{ label: '删除', destructive: true }]))) return;
    if (!succeeded(await withLoading(Api.deleteCommit({ commentId: comment.id })))) return;
    const isChildren = comment.id !== under.id;
    commentDeleted.tell({ comment, isChildren });
    commentsCounted.tell({ postId: pid, by: isChildren ? -1 : -1 - comment.children.length });
  });
  /** Where the input's next comment goes, while it is a reply. */
  const replying = useRef<{ underId: string; isDirect: boolean }>(undefined);

  const putOnTop = (comment: Comment) => change((comments) => [comment, ...without(comments, comment)]);

  const changeOne = (id: string, copy: (comment: Comment) => Comment) =>
    change((comments) => comments.map((comment) => (comment.id === id ? copy(comment) : comment)));

  useEvent(eventCenter.loadMore, pages.loadMore);

  useEvent(eventCenter.resetInput, () => {
    replying.current = undefined;
  });

  useEvent(eventCenter.newComment, (written) => {
    const target = replying.current;
    replying.current = undefined;
    if (target) {
      const reply = target.isDirect ? written.with({ parent: undefined }) : written;
      changeOne(target.underId, (under) =>
        unfold(under.with({ children: [...without(under.children, reply), reply] }), reply.id),
      );
    } else {
      putOnTop(written);
    }
    commentsCounted.tell({ postId: pid, by: 1 });
  });

  useEvent(commentCreated, (comment) => {
    if (takesCreated && (!comment.postId || comment.postId === pid)) putOnTop(comment);
  });

  // Only the like is taken: replies may have come or gone since the copy was made.
  useEvent(commentChanged, ({ id, isLiked, likeCount }) =>
    changeOne(id, (comment) => comment.with({ isLiked, likeCount })),
  );

  useEvent(commentDeleted, ({ comment, isChildren }) =>
    change((comments) =>
      isChildren ? comments.map((under) => withoutReply(under, comment)) : without(comments, comment),
    ),
  );

  const actions: ThreadActions = {
    reply(comment, under) {
      replying.current = { underId: under.id, isDirect: comment.id === under.id };
      eventCenter.setReplyId.tell(comment.id);
      eventCenter.setPlaceholder.tell(replyPlaceholder(comment));
      eventCenter.showInput.tell(hidesMention);
    },
    remove,
    openReplies: ({ id }) => changeOne(id, (comment) => unfold(comment, id)),
  };

  return { ...pages, actions };
}
