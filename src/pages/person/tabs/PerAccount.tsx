import { Fragment, type ReactNode, useState } from 'react';

import { useIsShown } from '@/platform/navigation';
import { useAccountKey } from '@/utils/account/useAccountKey';

/**
 * Unmounts a tab's content when the account changes, so that no response for the former member can reach it,
 * and mounts it anew at the tab's next show.
 */
export function PerAccount({ children }: { children: ReactNode }) {
  const isShown = useIsShown();
  const account = useAccountKey();
  const [mountedFor, setMountedFor] = useState(0);
  if (isShown && mountedFor !== account) setMountedFor(account);
  return mountedFor === account && <Fragment key={account}>{children}</Fragment>;
}
