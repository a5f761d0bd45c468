import { useState } from 'react';

import { open, useAskAgain, useOpen } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { succeeded } from '@/services/response';
import { createPostFeed } from '@/utils/posts/postFeed';

import { InviteAnswer } from '.';

/** One question after the other that waits for the member's answer, from one circle or from all. */
export function Invitation({ circleId }: { circleId?: string }) {
  const [invitations] = useState(() =>
    createPostFeed((page) => Api.questionsInvitation({ topicType: circleId, page })),
  );
  const [position, setPosition] = useState(0);
  const questions = useObserved(invitations.posts);
  useOpen(invitations.loadFirst);
  useAskAgain(invitations.askForMissing);

  const [passOver] = useSubmitOnce(async (id: string) => {
    if (!succeeded(await Api.questionsInvitationNext({ id }))) return;
    const next = position + 1;
    if (next < questions.length || (await invitations.loadNext())) setPosition(next);
  });

  const question = questions[position];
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
