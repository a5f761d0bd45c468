import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';

interface CardFrameProps {
  /** Without it the card takes no tap. */
  onPress?: () => void;
  hairline: boolean;
  /** Room under the last section, for a card that does not end in a bar. */
  padded: boolean;
  children: ReactNode;
}

export function CardFrame({ onPress, hairline, padded, children }: CardFrameProps) {
  const style = [styles.card, hairline && styles.hairline, padded && styles.padded];
  if (!onPress) return <View style={style}>{children}</View>;
  // Not `accessible`: a screen reader would take the card for one element and miss its buttons.
  return (
    <Tap testID="post" role="link" accessible={false} feedback="none" onPress={onPress} style={style}>
      {children}
    </Tap>
  );
}

const styles = createStyles({
  card: { backgroundColor: color.white },
  // A list rounds its rows' heights, and without the margin the next card can cover the line.
  hairline: { marginBottom: space.hair, borderBottomWidth: space.hair, borderBottomColor: color.line },
  padded: { paddingBottom: 12 },
});
