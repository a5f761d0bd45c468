import { useEffect, useState } from 'react';

import type { JsonRecord } from '@/base/fields';
import { toast, withLoading } from '@/platform/dialogs';
import { type PageAddress, replace, useIsShown } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { type ApiResponse, attempt, fieldsOf, succeeded } from '@/services/response';
import { store } from '@/store';
import { testBankActions } from '@/store/testBank';

import type { Answers, HandInItem } from './useAnswers';

export interface HandInRoute {
  send: (answerCard: HandInItem[]) => Promise<ApiResponse>;
  /** The page that takes the answering page's place. */
  report: PageAddress;
}

/** Hands the card in. A failure shows no message, and leaves card and page as they were. */
export function useHandIn(answers: Answers, { send, report }: HandInRoute) {
  const [answerReport, setAnswerReport] = useState<JsonRecord>();

  const [handIn] = useSubmitOnce(async () => {
    if (answerReport) return;
    const answerCard = answers.handInList();
    if (answerCard.length === 0) return toast('您本次还未答题', { duration: 2000 });

    answers.setLocked(true);
    const response = await withLoading(attempt(send(answerCard)), { text: '提交中', mask: true });
    if (succeeded(response)) setAnswerReport(fieldsOf(response).json);
    else answers.setLocked(false);
  });

  // An effect, so that a covered page goes on when it is back on top, and a closed one never does.
  const isShown = useIsShown();
  useEffect(() => {
    if (!answerReport || !isShown) return;
    store.dispatch(testBankActions.setAnswerReport(answerReport));
    store.dispatch(testBankActions.clearAnswer());
    replace(report);
  }, [answerReport, isShown, report]);

  return handIn;
}
