import { useState } from 'react';

import type { Post } from '@/models/Post';
import { open, useAskAgain, useOpen } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import { Api } from '@/services/api';
import { createPostFeed } from '@/utils/posts/postFeed';

import { InviteAnswer } from '.';
import { Deck } from './Deck';

/** The next page is asked for when the card so far from the end comes to the front. */
const LOADS_FROM_END = 3;

interface InviteAnswersProps {
  title?: string;
  showMoreArrow?: boolean;
  /** The tab on which the page of all invitations opens. */
  initPage?: number;
}

/** The questions that wait for the member's answer, as a deck of cards. */
export function InviteAnswers({ title, showMoreArrow, initPage = 0 }: InviteAnswersProps) {
  const [feed] = useState(() => createPostFeed((page) => Api.questionsInvitation({ page })));
  const questions = useObserved(feed.posts);
  const [front, setFront] = useState(0);
  useOpen(feed.loadFirst);
  useAskAgain(feed.askForMissing);

  function turnTo(index: number) {
    if (index === front || index < 0 || index >= questions.length) return;
    setFront(index);
    if (index === questions.length - LOADS_FROM_END) void feed.loadNext();
  }

  const renderCard = (question: Post, index: number) => (
    <InviteAnswer
      item={question}
      title={title}
      showMoreArrow={showMoreArrow}
      moreQuestion={() => open('/pages/circle/invite-answer', { initPage })}
      answer={() => open('/pages/post/user-question', { postId: question.id })}
      next={() => turnTo(index + 1)}
    />
  );

  if (questions.length === 0) return null;
  return <Deck items={questions} front={front} onTurn={turnTo} renderCard={renderCard} />;
}
