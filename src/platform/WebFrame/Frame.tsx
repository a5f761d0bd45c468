import { useImperativeHandle, useRef, useState } from 'react';
import { RefreshControl, ScrollView } from 'react-native';
import { WebView } from 'react-native-webview';

import { fileAddress, isLocalFile } from '../files/paths';
import { phone } from '../phone';
import { createStyles } from '../size';
import type { WebFrameProps } from './types';

export function Frame({ address, script, onMessage, onCanGoBackChange, pullToReload, ref }: WebFrameProps) {
  const view = useRef<WebView>(null);
  const [isAtTop, setAtTop] = useState(true);
  const reload = () => view.current?.reload();
  useImperativeHandle(ref, () => ({ goBack: () => view.current?.goBack() }));

  const showsFile = isLocalFile(address);
  const page = (
    <WebView
      ref={view}
      source={{ uri: fileAddress(address) || 'about:blank' }}
      originWhitelist={showsFile ? ['file://*'] : ['http://*', 'https://*']}
      allowFileAccess={showsFile}
      allowsInlineMediaPlayback
      // Otherwise Android hands a link with a target to the system's browser.
      setSupportMultipleWindows={false}
      // iOS wants a script to end in a plain value.
      injectedJavaScript={script && `${script}\n;true;`}
      pullToRefreshEnabled={pullToReload}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data, nativeEvent.url)}
      onNavigationStateChange={({ canGoBack }) => onCanGoBackChange?.(canGoBack)}
      onScroll={({ nativeEvent }) => setAtTop(nativeEvent.contentOffset.y <= 0)}
    />
  );
  if (!pullToReload || phone.isIos) return page;

  // Android's web view has no pull-down of its own.
  return (
    <ScrollView
      contentContainerStyle={styles.fill}
      refreshControl={<RefreshControl enabled={isAtTop} refreshing={false} onRefresh={reload} />}
    >
      {page}
    </ScrollView>
  );
}

const styles = createStyles({
  fill: { flex: 1 },
});
