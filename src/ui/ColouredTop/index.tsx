import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { useLightStatusBar } from '@/platform/statusBar';

const tones = {
  deep: { ground: color.tealDeep, arc: color.tealText },
  sky: { ground: '#1BC4FA', arc: color.actLight },
  pale: { ground: color.tealPale, arc: color.tealTint },
};

export type Tone = keyof typeof tones;

interface ColouredTopProps {
  /** What stands on it is white, but black on "pale". */
  tone?: Tone;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The coloured ground with its arc, which runs up under the status bar. */
export function ColouredTop({ tone = 'deep', style, children }: ColouredTopProps) {
  return (
    <View style={[styles.ground, { backgroundColor: tones[tone].ground }, style]}>
      {tone !== 'pale' && <LightStatusBar />}
      <Arc tone={tone} />
      {children}
    </View>
  );
}

/** Keeps the status bar light for as long as it is rendered. */
export function LightStatusBar() {
  useLightStatusBar();
  return null;
}

/** By itself for a top that scrolls away, and so cannot keep the status bar light. */
export function Arc({ tone }: { tone: Tone }) {
  return <View style={[styles.arc, { backgroundColor: tones[tone].arc }]} />;
}

const styles = createStyles({
  ground: { overflow: 'hidden' },
  arc: { position: 'absolute', left: 100, top: -10, width: 900, height: 900, borderRadius: 450 },
});
