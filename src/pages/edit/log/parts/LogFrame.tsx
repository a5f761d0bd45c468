import type { ReactNode } from 'react';

import { NavigationBar } from '@/components/NavigationBar';

import { RestrictedTo } from '../../parts/RestrictedTo';

export function LogFrame({ children }: { children: ReactNode }) {
  return (
    <RestrictedTo right={(user) => user.allowVirturlAccount}>
      <NavigationBar title="日志" />
      {children}
    </RestrictedTo>
  );
}
