/*
 * Shows a web page under the app's navigation bar and carries out what that page posts. A text
 * from the frame goes through `hear` to `readMessage`, and what comes back as a message goes on to
 * `obey`. There it either changes state, which works even while another page covers this one, or
 * moves the app, which needs this page on top.
 */
import { useRef, useState } from 'react';

import { isWebAddress } from '@/base/webAddress';
import MoreShareButsModel from '@/components/MoreShareButsModel';
import { NavigationBar } from '@/components/NavigationBar';
import { type QrCard, QrPoster } from '@/components/QrPoster';
import { SharePoster } from '@/components/SharePoster';
import type { ShareOptions } from '@/platform/host';
import { canOpenExternal, openExternal } from '@/platform/linking';
import { asAddress, back, open, switchTab, useBackKey, usePage, useQuery } from '@/platform/navigation';
import { WebFrame, type WebFrameHandle } from '@/platform/WebFrame';

import { POST_TITLE, readMessage, type WebMessage } from './parts/messages';

/**
 * The empty `webpageUrl` hides the share button until a SHARE_MESSAGE brings an address. A SHARE
 * message can open the share sheet even with these blanks.
 */
const NOTHING_TO_SHARE: ShareOptions = { title: '', description: '', webpageUrl: '', type: '' };

/**
 * A scheme that no app takes is dropped without a word to the member.
 */
async function openScheme(scheme: string) {
  if (await canOpenExternal(scheme)) await openExternal(scheme);
}

export default function AdvancedWebViewPage() {
  const page = usePage();
  const { url = '' } = useQuery<'/pages/advanced-web-view/index'>();
  const frame = useRef<WebFrameHandle>(null);
  const [title, setTitle] = useState('');
  const [canGoBack, setCanGoBack] = useState(false);
  const [shareOptions, setShareOptions] = useState(NOTHING_TO_SHARE);
  const [isSharing, setSharing] = useState(false);
  const [poster, setPoster] = useState<QrCard>();

  // The bar's arrow and the back key both come here. While the frame last reported a history, one
  // step is taken inside it; otherwise the page itself is left.
  const goBack = () => (canGoBack ? frame.current?.goBack() : back());
  useBackKey(goBack, true, { keepsSwipeBack: true });

  // A web page goes on running under other pages, and must not move the app from there.
  const ifOnTop = (move: () => unknown) => page.isOnTop() && move();

  function obey(message: WebMessage) {
    switch (message.name) {
      case 'SHOW_POSTER':
        return setPoster(message.card);
      case 'NAVIGATE_TO':
        return ifOnTop(() => open(asAddress(message.page)));
      case 'NAVIGATE_BACK':
        return ifOnTop(back);
      case 'SWITCH_TAB':
        return ifOnTop(() => switchTab(asAddress(message.page)));
      case 'TITLE':
        return setTitle(message.title);
      case 'SHARE_MESSAGE':
        return setShareOptions(message.options);
      case 'OPEN_SCHEME':
        return ifOnTop(() => openScheme(message.scheme));
      case 'SHARE':
        return setSharing(true);
    }
  }

  // Broken JSON, an unknown type and a command from another site all give `undefined`, and end
  // here.
  function hear(text: string, sender: string) {
    const message = readMessage(text, sender);
    if (message) obey(message);
  }

  // Used for success and failure alike: a poster left in state after a failure would stay mounted.
  const closePoster = () => setPoster(undefined);

  return (
    <>
      <NavigationBar
        title={title}
        handleBack={goBack}
        showShare={!!shareOptions.webpageUrl}
        customHandleShare={() => setSharing(true)}
      />
      {isWebAddress(url) && (
        <WebFrame
          ref={frame}
          address={url}
          script={POST_TITLE}
          pullToReload
          onMessage={hear}
          onCanGoBackChange={setCanGoBack}
        />
      )}
      {isSharing && (
        <MoreShareButsModel options={shareOptions} showTimeline="1" onClose={() => setSharing(false)} />
      )}
      {poster && (
        <SharePoster onPosterSuccess={closePoster} onPosterFail={closePoster}>
          <QrPoster {...poster} />
        </SharePoster>
      )}
    </>
  );
}
