import type { ReactNode } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';

import { TouchGuard } from './doubleTap/TouchGuard';

/** A browser has no metrics at start, and without any the provider would draw nothing for a frame. */
const NO_INSETS = {
  frame: { x: 0, y: 0, width: 0, height: 0 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** The outermost view of a React root. */
export function RootView({ children }: { children: ReactNode }) {
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics ?? NO_INSETS}>
      <TouchGuard>{children}</TouchGuard>
    </SafeAreaProvider>
  );
}
