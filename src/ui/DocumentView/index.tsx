import { useEffect, useState } from 'react';

import { showLoading } from '@/platform/dialogs';
import { useIsShown } from '@/platform/navigation';
import { WebFrame } from '@/platform/WebFrame';

/**
 * A document at a web address or in a local file, filling its parent. Only the iPhone's web view can show one.
 * The caller has checked the address.
 */
export function DocumentView({ address }: { address: string }) {
  const [isLoading, setLoading] = useState(false);
  const isShown = useIsShown();
  useEffect(
    () => (isLoading && isShown ? showLoading({ text: '文档加载中...' }) : undefined),
    [isLoading, isShown],
  );

  return <WebFrame address={address} onLoadChange={(state) => setLoading(state === 'started')} />;
}
