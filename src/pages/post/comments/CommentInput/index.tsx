import { useEffect, useState } from 'react';

import { Comment } from '@/models/Comment';
import { toast } from '@/platform/dialogs';
import { useEvent } from '@/platform/events';
import { usePage, useRestartedTimer } from '@/platform/navigation';
import { Api } from '@/services/api';
import { dataOf } from '@/services/response';
import { NOT_SENT } from '@/utils/forms/useSendForm';

import type { CommentBus } from '../thread/commentBus';
import { useAnonymousName } from '../thread/useAnonymousName';
import { useCommentDraft } from './useCommentDraft';
import { type DraftForm, WritingSheet } from './WritingSheet';

const PLACEHOLDER = '有爱互动，说点好听的～';
const SHOW_AFTER_MS = 500;

interface CommentInputProps {
  eventCenter: CommentBus;
  /** The id of what is commented on. */
  pid: string;
  /** "4" for an article or a case. */
  type?: string;
  /** Under an anonymous post. */
  isDebunk?: boolean;
}

/** A page's sheet for comments and replies. It stays hidden until the page's bus asks for it. */
export function CommentInput({ eventCenter, pid, type, isDebunk = false }: CommentInputProps) {
  const page = usePage();
  const draft = useCommentDraft({ returnsUnpicked: true });
  const [placeholder, setPlaceholder] = useState(PLACEHOLDER);
  const [replyId, setReplyId] = useState('');
  const [hidesMention, setHidesMention] = useState(false);
  const restartTimer = useRestartedTimer();
  const [whenNamed, namePrompt] = useAnonymousName(isDebunk);

  useEvent(eventCenter.setPlaceholder, setPlaceholder);

  function answer(id: string) {
    setReplyId(id);
    draft.answer(id);
  }
  useEvent(eventCenter.setReplyId, answer);
  useEvent(eventCenter.resetInput, () => {
    setPlaceholder(PLACEHOLDER);
    answer('');
  });

  useEvent(eventCenter.showInput, (withoutMention) => {
    setHidesMention(withoutMention === true);
    whenNamed(() =>
      restartTimer(SHOW_AFTER_MS, () => {
        if (page.isOnTop()) draft.show();
      }),
    );
  });

  // What brings another post into view, such as a late "next answer", waits for the writer.
  useEffect(() => {
    eventCenter.isWriting.set(draft.isShown);
    return () => eventCenter.isWriting.set(false);
  }, [eventCenter, draft.isShown]);

  const form: DraftForm = {
    overlay: '正在提交',
    send() {
      const written = draft.written();
      return written.content ? Api.submitComment({ ...written, postId: pid, replyId, type }) : NOT_SENT;
    },
    onAccepted: (response) => eventCenter.newComment.tell(Comment.parseJson(dataOf(response))),
    leave: () => toast('评论成功'),
  };

  return (
    <>
      <WritingSheet draft={draft} placeholder={placeholder} hidesMention={hidesMention} form={form} />
      {namePrompt}
    </>
  );
}
