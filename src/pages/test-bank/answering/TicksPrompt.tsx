import type { TestItem } from '@/models/TestItem';
import { toast } from '@/platform/dialogs';

import type { Turner } from '../questions/useTurner';
import { LAST_QUESTION } from './DailyBar';
import { MultiSubmitModal } from './MultiSubmitModal';
import type { Answers } from './useAnswers';

interface TicksPromptProps {
  /** The multiple-choice question in view. */
  question: TestItem;
  isLast: boolean;
  answers: Answers;
  turner: Turner;
  onClose: () => void;
}

/** `MultiSubmitModal` acting on an answering page's card and pager. No page opens it yet. */
export function TicksPrompt({ question, isLast, answers, turner, onClose }: TicksPromptProps) {
  function submit() {
    if (answers.submit(question) && !isLast) turner.nextSoon();
    onClose();
  }

  function skip() {
    answers.dropTicks(question);
    if (isLast) toast(LAST_QUESTION);
    else turner.next();
    onClose();
  }

  return <MultiSubmitModal onSubmit={submit} onNext={skip} onClose={onClose} />;
}
