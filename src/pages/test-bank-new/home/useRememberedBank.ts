import { useState } from 'react';

import { asText } from '@/base/fields';
import { type Query, useClose, useIsShown, useOpen } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { useWhen } from '@/platform/useWhen';

/** Only a number is a bank type. Any other text, which a link could bring, might name the key of other stored data. */
const storageKeyOf = (testType = '') => (/^\d*$/.test(testType) ? testType || '0' : undefined);

/**
 * The `topicType` of the bank to show; `undefined` while the stored one is read, and when there is none.
 * One is remembered for each bank type.
 */
export function useRememberedBank(query: Query<'/pages/test-bank-new/index'>, onNone: () => void) {
  const { testType, topicType = '', isChoose } = query;
  const key = storageKeyOf(testType);
  const [stored, setStored] = useState<string>();
  useOpen(async () => isChoose || setStored(key ? asText(await VE.getStorage(key)) : ''));

  const isShown = useIsShown();
  useWhen(stored === '' && isShown, onNone);

  const chosen = isChoose ? topicType : stored || undefined;
  useClose(() => key && chosen && VE.setStorageSync(key, chosen));
  return chosen;
}
