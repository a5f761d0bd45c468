import { useImperativeHandle, useRef, useState } from 'react';
import { RefreshControl, ScrollView } from 'react-native';
import { WebView } from 'react-native-webview';

import { isOwnSite, isWebAddress } from '@/base/webAddress';

import { fileAddress, isLocalFile } from '../files/paths';
import { AboveKeyboard } from '../keyboard';
import { openExternal } from '../linking';
import { usePage } from '../navigation';
import { phone } from '../phone';
import { createStyles } from '../size';
import { LoadFailed } from './LoadFailed';
import type { WebFrameProps } from './types';

/** The library hands an address outside its list to another app, so every address must reach `shouldLoad`. */
const ALL_ORIGINS = ['*'];

export function Frame({
  address,
  script,
  onMessage,
  onCanGoBackChange,
  onLoadChange,
  pullToReload,
  ref,
}: WebFrameProps) {
  const page = usePage();
  const view = useRef<WebView>(null);
  const [isBackAtTop, setBackAtTop] = useState(false);
  const [restarts, setRestarts] = useState(0);
  const reload = () => view.current?.reload();
  useImperativeHandle(ref, () => ({ goBack: () => view.current?.goBack() }));

  const showsFile = isLocalFile(address);
  const showsOwnSite = useRef(isOwnSite(address));

  // Android does not say whether the page or a frame in it asks: `isTopFrame` is missing there.
  function shouldLoad({ url, isTopFrame = true }: { url: string; isTopFrame?: boolean }) {
    if (url === 'about:blank' || (showsFile ? url.startsWith('file://') : isWebAddress(url))) return true;
    if (showsOwnSite.current && isTopFrame && page.isOnTop()) void openExternal(url);
    return false;
  }

  const webView = (
    <WebView
      // The system ends a page's process when it needs the memory, as for another app in front, and leaves a white view.
      // Only an iPhone's view can load again.
      key={restarts}
      onContentProcessDidTerminate={reload}
      onRenderProcessGone={() => setRestarts(restarts + 1)}
      ref={view}
      source={{ uri: fileAddress(address) || 'about:blank' }}
      originWhitelist={ALL_ORIGINS}
      onShouldStartLoadWithRequest={shouldLoad}
      mediaCapturePermissionGrantType="deny"
      allowFileAccess={showsFile}
      allowsInlineMediaPlayback
      // Otherwise Android hands a link with a target to the system's browser.
      setSupportMultipleWindows={false}
      // What Android says when a link leads to a download.
      downloadingMessage="正在下载"
      lackPermissionToDownloadMessage="没有存储权限，无法下载"
      // iOS wants a script to end in a plain value.
      injectedJavaScript={script && `${script}\n;true;`}
      pullToRefreshEnabled={pullToReload}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data, nativeEvent.url)}
      onNavigationStateChange={({ canGoBack }) => onCanGoBackChange?.(canGoBack)}
      onLoadStart={({ nativeEvent }) => {
        // On iOS the former page still runs while the next one loads, so only a finished load earns trust.
        if (!isOwnSite(nativeEvent.url)) showsOwnSite.current = false;
        setBackAtTop(false);
        onLoadChange?.('started');
      }}
      onLoad={({ nativeEvent }) => {
        showsOwnSite.current = isOwnSite(nativeEvent.url);
        onLoadChange?.('ended');
      }}
      onError={() => onLoadChange?.('failed')}
      renderError={() => <LoadFailed onRetry={reload} />}
      onScroll={({ nativeEvent }) => setBackAtTop(nativeEvent.contentOffset.y <= 0)}
    />
  );
  if (phone.isIos) return webView;
  // An iPhone's view makes room for the keyboard itself.
  if (!pullToReload) return <AboveKeyboard>{webView}</AboveKeyboard>;

  // Android's web view has no pull-down of its own, and does not tell how far a box inside the page is scrolled.
  // So only a page that has itself been scrolled can be pulled.
  return (
    <AboveKeyboard>
      <ScrollView
        contentContainerStyle={styles.fill}
        refreshControl={<RefreshControl enabled={isBackAtTop} refreshing={false} onRefresh={reload} />}
      >
        {webView}
      </ScrollView>
    </AboveKeyboard>
  );
}

const styles = createStyles({
  fill: { flex: 1 },
});
