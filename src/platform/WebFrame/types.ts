import type { Ref } from 'react';

export interface WebFrameHandle {
  goBack(): void;
}

export interface WebFrameProps {
  /** A web address, or a local file with or without "file://". Whoever passes a file has checked it. */
  address: string;
  /** Runs in every document once it has loaded. */
  script?: string;
  /** What a page sends with `ReactNativeWebView.postMessage(text)`, and the address of that page. */
  onMessage?: (text: string, sender: string) => void;
  onCanGoBackChange?: (canGoBack: boolean) => void;
  /** Each load starts, and then ends or fails. After a failure the frame shows the app's failure view. */
  onLoadChange?: (state: 'started' | 'ended' | 'failed') => void;
  /** Pulling the page down at its top reloads it; on Android only once it has been scrolled. */
  pullToReload?: boolean;
  ref?: Ref<WebFrameHandle>;
}
