/*
 * Shows a web page or a file in a browser with the same props as the native frame. Each visit is
 * fetched by `loadDocument`, and its result decides between an iframe, drawn PDF pages and the
 * failure view. What a framed page wants comes back as window messages, which may lead to a
 * further visit. History is kept here as a chain of visits.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';

import { type BridgeMessage, type FramedDocument, loadDocument } from './framedDocument.web';
import { LoadFailed } from './LoadFailed';
import { PdfPages } from './PdfPages.web';
import type { WebFrameProps } from './types';

/**
 * Each visit holds the one before it, so going back drops the later one and there is no way
 * forward.
 */
interface Visit {
  address: string;
  previous?: Visit;
}

/**
 * The key ties history and document to the address: a new address mounts a new `Browser` with
 * neither.
 */
export function Frame(props: WebFrameProps) {
  return (
    <View style={{ flex: 1 }}>
      <Browser key={props.address} {...props} />
    </View>
  );
}

function Browser({
  address,
  script = '',
  onMessage,
  onCanGoBackChange,
  onLoadChange,
  pullToReload,
  ref,
}: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [visit, setVisit] = useState<Visit>({ address });
  const [shown, setShown] = useState<FramedDocument | 'failed'>();

  const end = () => onLoadChange?.('ended');
  function fail() {
    setShown('failed');
    onLoadChange?.('failed');
  }
  // Effect events call the newest callbacks, so a parent that passes a new function does not start
  // the load again.
  const tellStart = useEffectEvent(() => onLoadChange?.('started'));
  const tellFailure = useEffectEvent(fail);

  useEffect(() => {
    // An answer that arrives after the next visit has begun, or after unmounting, is dropped.
    let isWanted = true;
    tellStart();
    loadDocument(visit.address, script).then(
      (loaded) => isWanted && setShown(loaded),
      () => isWanted && tellFailure(),
    );
    return () => {
      isWanted = false;
    };
  }, [visit, script]);

  function go(next: Visit) {
    // A new frame for each document, so that none of them enters the browser's own history.
    setShown(undefined);
    // The copy matters when `next` is the current visit, as for a retry or a pull: the effect
    // compares identity, and the same object would load nothing.
    setVisit({ ...next });
    onCanGoBackChange?.(next.previous !== undefined);
  }
  useImperativeHandle(ref, () => ({ goBack: () => visit.previous && go(visit.previous) }));

  const hear = useEffectEvent(({ source, data }: MessageEvent<BridgeMessage | null>) => {
    // Every window can post here, so only the frame now shown is heard. Its page can also post
    // these kinds itself, which is why a followed address is tested again below.
    if (typeof shown !== 'object' || source !== frame.current?.contentWindow) return;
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
  if (shown === 'failed') return <LoadFailed onRetry={() => go(visit)} />;
  if (shown.pdf) return <PdfPages file={shown.pdf} onFirstPage={end} onFailure={fail} />;
  return (
    <iframe
      ref={frame}
      title="网页"
      src={shown.html === undefined ? shown.address : undefined}
      srcDoc={shown.html}
      onLoad={end}
      // Without "allow-same-origin": a copy must not reach the app's stored session.
      sandbox="allow-scripts allow-forms allow-modals"
      style={{ flex: 1, width: '100%', border: 0 }}
    />
  );
}
