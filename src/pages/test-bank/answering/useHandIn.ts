/*
 * Connects the answer card to the sending form: the returned function starts the hand-in, and
 * `leave` stores the response's report, clears the stored answers and opens the report page.
 */
import { useLayoutEffect } from 'react';

import { toast } from '@/platform/dialogs';
import { type PageAddress, replace } from '@/platform/navigation';
import { type ApiResponse, fieldsOf } from '@/services/response';
import { store } from '@/store';
import { testBankActions } from '@/store/testBank';
import { SENT_ONCE, useSendForm } from '@/utils/forms/useSendForm';

import type { Answers, HandInItem } from './useAnswers';

export interface HandInRoute {
  send: (answerCard: HandInItem[]) => Promise<ApiResponse>;
  /** The page that takes the answering page's place. */
  report: PageAddress;
}

/** Hands the card in, and then opens the report on it. */
export function useHandIn(answers: Answers, { send, report }: HandInRoute) {
  const [submit, isSending] = useSendForm({
    content: SENT_ONCE,
    // The list is built when the sending starts, not at render.
    send: () => send(answers.handInList()),
    overlay: '提交中',
    leave(_, response) {
      store.dispatch(testBankActions.setAnswerReport(fieldsOf(response).json));
      store.dispatch(testBankActions.clearAnswer());
      replace(report);
    },
  });
  // A layout effect locks the card before the sending state is painted; a plain effect could let a
  // tap in between.
  useLayoutEffect(() => answers.setLocked(isSending), [answers, isSending]);

  // An empty card is never sent.
  return () => (answers.handInList().length > 0 ? submit() : toast('您本次还未答题', { duration: 2000 }));
}
