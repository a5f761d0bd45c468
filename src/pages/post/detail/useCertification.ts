import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { notProfession } from '@/models/postEvents';
import { User } from '@/models/User';
import { useEvent } from '@/platform/events';
import { open, usePage } from '@/platform/navigation';
import { store } from '@/store';
import { createActions } from '@/store/create';
import { AfterCertification, professionActions } from '@/store/profession';

/** What needs a certified profession on the pages of posts and questions, and the prompt for everybody else. */
export function useCertification() {
  const page = usePage();
  const [checkCertified, cardGuide] = useCardGuide();

  /** For the app-wide events, which the pages under the one in front hear too. */
  function prompt() {
    if (page.isOnTop()) checkCertified();
  }
  useEvent(notProfession, prompt);

  /** While no user is held at all, the server decides. */
  const ifCertified = (action: () => unknown) => () => {
    if (!User.currentUser || checkCertified()) action();
  };

  function writeAnswer(questionId: string) {
    if (checkCertified()) {
      store.dispatch(createActions.inputQuestion(questionId));
      open('/pages/create/index', { isHideQuestion: 1, type: 3, lessonId: page.query.lessonId });
    } else {
      store.dispatch(professionActions.inputActionAfterCard(AfterCertification.backToQuestion));
    }
  }

  return { ifCertified, writeAnswer, prompt, cardGuide };
}
