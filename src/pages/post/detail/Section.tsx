import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';

import { space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Band } from '@/ui/Divider';
import { SectionHeading } from '@/ui/SectionHeading';
import { Text } from '@/ui/Text';

/** The title at the top of a detail page. */
export function Headline({ children, style }: { children: string; style?: StyleProp<TextStyle> }) {
  return (
    <Text role="heading" variant="headline" selectable style={[styles.headline, style]}>
      {children}
    </Text>
  );
}

/** A block of a detail page under a band and its heading. What it holds brings its own side margins. */
export function Section({ heading, children }: { heading: string; children?: ReactNode }) {
  return (
    <View>
      <Band />
      <SectionHeading title={heading} style={styles.heading} />
      {children}
    </View>
  );
}

const styles = createStyles({
  headline: { marginTop: 10, marginHorizontal: space.gutter },
  heading: { marginTop: 14, marginHorizontal: space.gutter },
});
