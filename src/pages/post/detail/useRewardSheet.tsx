import { useState } from 'react';

import { AdmirePayModal } from './AdmirePayModal';

interface RewardSheetOptions {
  /** "1" for an article. */
  type?: string;
  onPaid?: () => void;
}

/** `const [reward, rewardSheet] = useRewardSheet(post, { onPaid: admirers.reload })`; draw the sheet anywhere. */
export function useRewardSheet(
  record: { id: string } | undefined,
  { type, onPaid }: RewardSheetOptions = {},
) {
  const [isOpen, setOpen] = useState(false);

  function paid() {
    setOpen(false);
    onPaid?.();
  }

  const sheet = isOpen && record && (
    <AdmirePayModal post={record} type={type} onClose={() => setOpen(false)} onPaySuc={paid} />
  );
  return [() => setOpen(true), sheet] as const;
}
