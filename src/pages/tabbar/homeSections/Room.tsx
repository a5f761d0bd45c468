import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';

interface RoomProps {
  isMissing: boolean;
  /** What stands below the section, as far as it has come. */
  below: readonly unknown[];
  /** How high the section is with all its rows. */
  height: number;
  children: ReactNode;
}

/** Keeps the room of a section that has failed or is late, so that it moves nothing when it comes. */
export function Room({ isMissing, below, height, children }: RoomProps) {
  const [isKept, setKept] = useState(false);
  if (isMissing && !isKept && below.some(Boolean)) setKept(true);
  return (
    <View style={isKept && { minHeight: px(height) }}>
      {isKept && isMissing && <View style={styles.ground} />}
      {children}
    </View>
  );
}

const styles = createStyles({
  ground: {
    position: 'absolute',
    top: 8,
    bottom: 8,
    left: space.gutter,
    right: space.gutter,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
});
