/*
 * Offers two ways on from an answer: to the next one, which the parent shows through `onNext`, or
 * to the question's page with all of them.
 */
import { toast } from '@/platform/dialogs';
import { open, usePage, useQuery } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';

import { ActionRow } from '../detail/ActionRow';
import { findNextAnswer } from '../question/findNextAnswer';

interface AnswerBarProps {
  answerId: string;
  questionId: string;
  onNext: (answerId: string) => void;
}

/** The ways from an answer to the others of its question. */
export function AnswerBar({ answerId, questionId, onNext }: AnswerBarProps) {
  const page = usePage();
  const { lessonId } = useQuery<'/pages/post/index'>();

  const [showNext] = useSubmitOnce(async () => {
    const next = await findNextAnswer(answerId, questionId);
    // The search may take a request's time. If the user has opened another page meanwhile, neither
    // a new answer nor a toast may come; a refusal also ends here without the toast about no more
    // answers.
    if (next === 'refused' || !page.isOnTop()) return;
    if (next) onNext(next.id);
    else toast('暂无更多回答');
  });

  const showAll = () => open('/pages/post/user-question', { postId: questionId, lessonId });

  return (
    <ActionRow
      actions={[
        { title: '查看下一个回答', icon: 'caret-down', tint: 'actText', onPress: showNext },
        { title: '查看全部回答', icon: 'question', onPress: showAll },
      ]}
    />
  );
}
