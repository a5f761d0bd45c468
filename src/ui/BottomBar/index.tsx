import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color, space } from '@/base/tokens';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';

interface BottomBarProps {
  /** "tools": a field and icons, 52 high. "buttons": main buttons, each with `flex: 1`. */
  kind?: 'tools' | 'buttons';
  /** Without the hairline, for a single button under a form. */
  bare?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The row at the foot of a page. It stands on the safe area, and its ground runs through it. */
export function BottomBar({ kind = 'tools', bare = false, style, children }: BottomBarProps) {
  const { bottom } = useSafeArea();
  return (
    <View style={[styles.bar, !bare && styles.line, { paddingBottom: bottom }]}>
      <View style={[styles.row, styles[kind], style]}>{children}</View>
    </View>
  );
}

const styles = createStyles({
  bar: { backgroundColor: color.white },
  line: { borderTopWidth: space.hair, borderTopColor: color.barLine },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  tools: { minHeight: 52, paddingHorizontal: space.gutter },
  buttons: { paddingVertical: 12, paddingHorizontal: space.form },
});
