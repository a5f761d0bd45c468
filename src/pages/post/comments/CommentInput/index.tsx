import { useState } from 'react';

import { Comment } from '@/models/Comment';
import { toast, withLoading } from '@/platform/dialogs';
import { useEvent } from '@/platform/events';
import { usePage, useRestartedTimer } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { accepted, dataOf } from '@/services/response';

import type { CommentBus } from '../thread/commentBus';
import { useCommentDraft } from './useCommentDraft';
import { WritingSheet } from './WritingSheet';

const PLACEHOLDER = '有爱互动，说点好听的～';
const SHOW_AFTER_MS = 500;

interface CommentInputProps {
  eventCenter: CommentBus;
  /** The id of what is commented on. */
  pid: string;
  /** "4" for an article or a case. */
  type?: string;
}

/** A page's sheet for comments and replies. It stays hidden until the page's bus asks for it. */
export function CommentInput({ eventCenter, pid, type }: CommentInputProps) {
  const page = usePage();
  const draft = useCommentDraft({ returnsUnpicked: true });
  const [placeholder, setPlaceholder] = useState(PLACEHOLDER);
  const [replyId, setReplyId] = useState('');
  const [hidesMention, setHidesMention] = useState(false);
  const restartTimer = useRestartedTimer();

  useEvent(eventCenter.setPlaceholder, setPlaceholder);
  useEvent(eventCenter.setReplyId, setReplyId);

  useEvent(eventCenter.resetInput, () => {
    setPlaceholder(PLACEHOLDER);
    setReplyId('');
    draft.text.set('');
  });

  useEvent(eventCenter.showInput, (withoutMention) => {
    setHidesMention(withoutMention === true);
    restartTimer(SHOW_AFTER_MS, () => {
      if (page.isOnTop()) draft.show();
    });
  });

  const [send] = useSubmitOnce(async () => {
    const written = draft.written();
    if (!written.content) return;
    const sending = Api.submitComment({ ...written, postId: pid, replyId, type });
    const response = await withLoading(sending, { text: '正在提交', mask: true });
    if (!accepted(response)) return;
    toast('评论成功');
    eventCenter.newComment.tell(Comment.parseJson(dataOf(response)));
    draft.finish();
  });

  return <WritingSheet draft={draft} placeholder={placeholder} hidesMention={hidesMention} onSend={send} />;
}
