import { PageRouter } from '@/platform/navigation/PageRouter';

import { Root } from './Root';

export function App({ address }: { address?: string }) {
  return (
    <Root>
      <PageRouter address={address} />
    </Root>
  );
}
