import { useState } from 'react';

import { TestBank } from '@/models/TestBank';
import { useOpen } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, dataOf, rowsAs } from '@/services/response';
import { store, useAppSelector } from '@/store';

import { bankListType, chooseBankFromList, scopeOf, storedChoice } from '../banks/bankChoice';

async function restoreBank(topicType: string) {
  const choice = (await storedChoice()) ?? { topicType, ...scopeOf({}) };
  if (!choice.topicType) return;
  const response = await attempt(Api.requestIndexType({ type: bankListType(choice) }));
  // The member may have picked a bank while the list was on its way.
  if (store.getState().testBank.testBank.id) return;
  chooseBankFromList(rowsAs(TestBank.parseJson)(dataOf(response)), choice);
}

/**
 * The bank that the member has chosen. The test-bank tab puts it into the store; a page that a link opens before
 * that tab has shown restores it from the stored choice, or takes `linkedBank` for a member who has never chosen.
 * `bankId` is for requests: it is `undefined` while the bank is being restored.
 */
export function useCurrentBank(linkedBank = '') {
  const bank = useAppSelector((state) => state.testBank.testBank);
  const [isRestoring, setIsRestoring] = useState(!bank.id);
  useOpen(async () => {
    if (!isRestoring) return;
    await restoreBank(linkedBank);
    setIsRestoring(false);
  });
  return { bank, bankId: isRestoring ? undefined : bank.id };
}
