import { useState } from 'react';

import { usePaid } from '@/utils/purchases/usePurchase';

import { AdmirePayModal, itemOf } from './AdmirePayModal';

interface RewardSheetOptions {
  /** "1" for an article. */
  type?: string;
  onPaid?: () => void;
}

/** `const [reward, rewardSheet] = useRewardSheet(post, { onPaid: admirers.reload })`; draw the sheet anywhere. */
export function useRewardSheet(
  record: { id: string } | undefined,
  { type = '', onPaid }: RewardSheetOptions = {},
) {
  const [isOpen, setOpen] = useState(false);
  const reward = { postId: record?.id ?? '', type };

  usePaid(itemOf(reward), () => {
    setOpen(false);
    onPaid?.();
  });

  const sheet = isOpen && record && <AdmirePayModal reward={reward} onClose={() => setOpen(false)} />;
  return [() => setOpen(true), sheet] as const;
}
