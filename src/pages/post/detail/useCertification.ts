import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { notProfession } from '@/models/postEvents';
import { PostType } from '@/models/PostType';
import { useEvent } from '@/platform/events';
import { open, usePage, useQuery } from '@/platform/navigation';
import { AfterCertification } from '@/store/profession';

/** What needs a certified profession on the pages of posts and questions, and the prompt for everybody else. */
export function useCertification() {
  const page = usePage();
  const { lessonId } = useQuery<'/pages/post/index' | '/pages/post/user-question'>();
  const [checkCertified, cardGuide] = useCardGuide();

  /** For the app-wide events, which the pages under the one in front hear too. */
  function prompt() {
    if (page.isOnTop()) checkCertified();
  }
  useEvent(notProfession, prompt);

  const ifCertified = (action: () => unknown) => () => {
    if (checkCertified({ passesWithoutUser: true })) action();
  };

  function writeAnswer(questionId: string) {
    if (!checkCertified({ actionType: AfterCertification.backToQuestion })) return;
    open('/pages/create/index', { isHideQuestion: 1, type: PostType.answer, lessonId, questionId });
  }

  return { ifCertified, writeAnswer, prompt, cardGuide };
}
