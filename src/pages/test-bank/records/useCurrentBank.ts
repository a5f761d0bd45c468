import { useState } from 'react';

import { useOpen } from '@/platform/navigation';
import { useAppSelector } from '@/store';

import { scopeOf, storedChoice, type TestBankChoice } from '../banks/bankChoice';
import { useBankOfChoice } from '../banks/useBankOfChoice';

/**
 * The bank that the member has chosen. The test-bank tab puts it into the store; a page that a link opens before
 * that tab has shown restores it from the stored choice, or takes `linkedBank` for a member who has never chosen.
 * `bankId` is for requests: it is `undefined` while the bank is being restored.
 */
export function useCurrentBank(linkedBank = '') {
  const bank = useAppSelector((state) => state.testBank.testBank);
  const [choice, setChoice] = useState<TestBankChoice>();
  useOpen(async () => {
    if (!bank.id) setChoice((await storedChoice()) ?? { topicType: linkedBank, ...scopeOf({}) });
  });

  const isKnown = !!bank.id || choice?.topicType === '';
  useBankOfChoice(isKnown ? undefined : choice);
  return { bank, bankId: isKnown ? bank.id : undefined };
}
