import { useState } from 'react';

import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { open, useAskAgain, useOpen } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { succeeded } from '@/services/response';
import { createPostFeed } from '@/utils/posts/postFeed';

import { InviteAnswer } from '.';

/** One question after the other that waits for the member's answer, from one circle or from all. */
export function Invitation({ circleId }: { circleId?: string }) {
  // Created once and kept in state, so the loaded pages survive a render. The feed keeps the
  // `circleId` of the first render.
  const [invitations] = useState(() =>
    createPostFeed((page) => Api.questionsInvitation({ topicType: circleId, page })),
  );
  /** The ids of the questions that the member has passed over or answered. */
  const [done, setDone] = useState<readonly string[]>([]);
  const waiting = useObserved(invitations.posts).filter(({ id }) => !done.includes(id));
  const [question] = waiting;
  useOpen(invitations.loadFirst);
  useAskAgain(invitations.askForMissing);

  // The question goes once the server has agreed and another is there to follow, either already
  // waiting or from the next page. With one waiting and nothing more to load, it stays.
  const [passOver] = useSubmitOnce(async (id: string) => {
    if (!succeeded(await Api.questionsInvitationNext({ id }))) return;
    if (waiting.length > 1 || (await invitations.loadNext())) setDone((ids) => [...ids, id]);
  });

  usePostEvents(Post, {
    created({ question: answered }) {
      // A new post that answers no question does not concern this card.
      if (!answered) return;
      // Unlike passing over, an answer removes its question even if none follows.
      setDone((ids) => [...ids, answered.id]);
      // `waiting` still counts the answered question, so a length of 1 means that none is left.
      if (waiting.length < 2) void invitations.loadNext();
    },
  });

  if (!question) return null;
  return (
    <InviteAnswer
      item={question}
      moreQuestion={() => open('/pages/circle/invite-answer', circleId ? { circleId } : undefined)}
      answer={() => open('/pages/post/user-question', { postId: question.id })}
      next={() => passOver(question.id)}
    />
  );
}
