import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';

import { type BridgeMessage, type FramedDocument, loadDocument } from './framedDocument.web';
import type { WebFrameProps } from './types';

interface Visit {
  address: string;
  previous?: Visit;
}

export function Frame(props: WebFrameProps) {
  return <Browser key={props.address} {...props} />;
}

function Browser({ address, script = '', onMessage, onCanGoBackChange, pullToReload, ref }: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [visit, setVisit] = useState<Visit>({ address });
  const [shown, setShown] = useState<FramedDocument>();

  useEffect(() => {
    let isWanted = true;
    void loadDocument(visit.address, script).then((loaded) => isWanted && setShown(loaded));
    return () => {
      isWanted = false;
    };
  }, [visit, script]);

  function go(next: Visit) {
    // A new frame for each document, so that none of them enters the browser's own history.
    setShown(undefined);
    setVisit({ ...next });
    onCanGoBackChange?.(next.previous !== undefined);
  }
  useImperativeHandle(ref, () => ({ goBack: () => visit.previous && go(visit.previous) }));

  const hear = useEffectEvent(({ source, data }: MessageEvent<BridgeMessage | null>) => {
    if (!shown || source !== frame.current?.contentWindow) return;
    if (data?.kind === 'posted') onMessage?.(data.text, shown.address);
    if (data?.kind === 'pulled' && pullToReload) go(visit);
    if (data?.kind === 'followed' && /^https?:/.test(data.address))
      go({ address: data.address, previous: visit });
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => hear(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  if (!shown) return null;
  return (
    <iframe
      ref={frame}
      title="网页"
      src={shown.html === undefined ? shown.address : undefined}
      srcDoc={shown.html}
      // Without "allow-same-origin": a copy must not reach the app's stored session.
      sandbox="allow-scripts allow-forms allow-modals"
      style={{ flex: 1, width: '100%', border: 0 }}
    />
  );
}
