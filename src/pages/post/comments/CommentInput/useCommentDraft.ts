import { useRef, useState, useSyncExternalStore } from 'react';

import type { User } from '@/models/User';
import { useEvent } from '@/platform/events';
import { dismissKeyboard } from '@/platform/keyboard';
import { askToLeave, open, useExitQuestion, useShow } from '@/platform/navigation';
import { observed } from '@/platform/observed';
import { collectMentionIds, commentAtUser } from '@/utils/posts/mentions';

export const LONGEST_COMMENT = 300;
const PICKER = '/pages/create/select-user';
const QUESTION = { content: '评论尚未发送，是否退出?' };

interface DraftOptions {
  /** What follows a picked name in the text. */
  afterName?: string;
  /** Brings the sheet back when the picker is left without a pick. */
  returnsUnpicked?: boolean;
}

export type CommentDraft = ReturnType<typeof useCommentDraft>;

/**
 * A comment being written, which outlasts its sheet. A reply to another comment has a text of its own. The text lies
 * outside React: typing redraws only the sheet.
 */
export function useCommentDraft({ afterName = '', returnsUnpicked = false }: DraftOptions) {
  const [text] = useState(() => observed(''));
  /** What has been written, by the id of the comment that it answers. */
  const texts = useRef(new Map<string, string>());
  const answeredId = useRef('');
  const [isShown, setShown] = useState(false);
  const [picked, setPicked] = useState<readonly User[]>([]);
  /** Every comment input hears `commentAtUser`; only the one that opened the picker may act on it. */
  const awaitsPicker = useRef(false);

  const [hasOthers, setHasOthers] = useState(false);
  const hasText = useSyncExternalStore(text.subscribe, () => text.get() !== '');
  const hasWork = hasText || hasOthers;
  useExitQuestion(hasWork, QUESTION);

  function claimPick() {
    const isOwn = awaitsPicker.current;
    awaitsPicker.current = false;
    return isOwn;
  }

  useEvent(commentAtUser, (user) => {
    if (!claimPick()) return;
    setShown(true);
    const withName = `${text.get()} @${user.nickName}${afterName}`;
    if (withName.length > LONGEST_COMMENT) return;
    text.set(withName);
    setPicked((before) => [...before, user]);
  });

  // A pick has been claimed before the picker closes.
  useShow(() => {
    if (claimPick() && returnsUnpicked) setShown(true);
  });

  function hide() {
    dismissKeyboard();
    setShown(false);
  }

  return {
    text,
    isShown,
    /** Turns to the reply to that comment; without an id, to the comment on the post itself. */
    answer(id = '') {
      texts.current.set(answeredId.current, text.get());
      answeredId.current = id;
      text.set(texts.current.get(id) ?? '');
      texts.current.delete(id);
      setHasOthers([...texts.current.values()].some(Boolean));
    },
    show: () => setShown(true),
    hide,
    pickMember() {
      hide();
      awaitsPicker.current = true;
      open(PICKER, { isComment: 1 });
    },
    /** For a sheet that takes the draft with it: asks before a comment is lost. */
    mayClose: async () => !hasWork || askToLeave(QUESTION),
    /** The draft as the request's fields. */
    written: () => ({ content: text.get(), at_users: collectMentionIds(text.get(), picked) }),
    /** After it has been sent. */
    finish() {
      hide();
      text.set('');
    },
  };
}
