import { useState } from 'react';

import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { WebFrame } from '@/platform/WebFrame';

/**
 * A document at a web address or in a local file, filling its parent. Only the iPhone's web view can show one.
 * The caller has checked the address.
 */
export function DocumentView({ address }: { address: string }) {
  const [isLoading, setLoading] = useState(false);
  useLoadingOverlay(isLoading, '文档加载中...');

  return <WebFrame address={address} onLoadChange={(state) => setLoading(state === 'started')} />;
}
