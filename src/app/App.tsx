/*
 * Runs `startUp` once, after the first mount, and shows the page router inside the shared root.
 */
import { useEffect } from 'react';

import { PageRouter } from '@/platform/navigation/PageRouter';

import { Root } from './Root';
import { startUp } from './startUp';

export function App({ address }: { address?: string }) {
  useEffect(() => startUp(), []);
  return (
    <Root>
      <PageRouter address={address} />
    </Root>
  );
}
