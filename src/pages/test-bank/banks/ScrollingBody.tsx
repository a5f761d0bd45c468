import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

import { useSafeArea } from '@/platform/safeArea';
import { px } from '@/platform/size';

/** The short list under a page's navigation bar. It ends above the safe area. */
export function ScrollingBody({ children }: { children: ReactNode }) {
  const { bottom } = useSafeArea();
  return <ScrollView contentContainerStyle={{ paddingBottom: bottom + px(16) }}>{children}</ScrollView>;
}
