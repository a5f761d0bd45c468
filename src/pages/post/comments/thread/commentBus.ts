import { useState } from 'react';

import type { Comment } from '@/models/Comment';
import { defineEvent } from '@/platform/events';
import { observed } from '@/platform/observed';

/** A member without a certified profession tapped the prompt of an empty list. For the whole app. */
export const commentNeedsProfession = defineEvent('EventCommentWrapperNOProfession');

const commentWrapperEvents = () => ({
  /** With true the input offers no mentions. */
  showInput: defineEvent<boolean | void>('EventCommentWrapperShowInput'),
  resetInput: defineEvent('EventCommentWrapperResetInput'),
  setPlaceholder: defineEvent<string>('EventCommentWrapperSetPlaceholder'),
  setReplyId: defineEvent<string>('EventCommentWrapperSetReplyId'),
  newComment: defineEvent<Comment>('EventCommentWrapperNewComment'),
  loadMore: defineEvent('EventCommentWrapperLoadmore'),
  /** Whether the input is open. */
  isWriting: observed(false),
});

export type CommentBus = ReturnType<typeof commentWrapperEvents>;

/** The events by which one page, its comment list and its comment input talk: their `eventCenter`. */
export function useCommentBus(): CommentBus {
  const [bus] = useState(commentWrapperEvents);
  return bus;
}

/** Opens the page's input for a top-level comment. */
export function writeComment(bus: CommentBus) {
  bus.resetInput.tell();
  bus.showInput.tell();
}

export const replyPlaceholder = ({ user }: Comment) => `回复${user.nickName}:`;
