import { Fragment, type ReactNode, useState } from 'react';

import { accountChanged } from '@/models/User';
import { useEvent } from '@/platform/events';
import { useIsShown } from '@/platform/navigation';

/**
 * Unmounts a tab's content when the account changes, so that no response for the former member can reach it,
 * and mounts it anew at the tab's next show.
 */
export function PerAccount({ children }: { children: ReactNode }) {
  const isShown = useIsShown();
  const [account, setAccount] = useState(0);
  const [mountedFor, setMountedFor] = useState(0);
  useEvent(accountChanged, () => setAccount((former) => former + 1));
  if (isShown && mountedFor !== account) setMountedFor(account);
  return mountedFor === account && <Fragment key={account}>{children}</Fragment>;
}
