/*
 * Offers a button that leads back to the top of a list, and the hook that decides when it is due.
 * The page passes the resting scroll offset to `onScrollRest`, hands `isFarDown` to the button as
 * `visible`, and does the scrolling itself in `onPress`. The hook remembers the tab, not the
 * offset.
 */
import { useState } from 'react';
import { Dimensions, View } from 'react-native';

import { color, radius, shadow, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { floatingAt, type Place } from '@/ui/FloatingButton';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';

const BARS_HEIGHT = 96;

/**
 * On a window 800 high, an offset of 704 is just enough, as 704 + 96 = 800. The height is read at
 * each call, so a rotation counts.
 */
const isScreenDown = (offset: number) => offset + BARS_HEIGHT >= Dimensions.get('window').height;

/** Whether the list rests far enough down for the button. `onScrollRest` goes to the tabs; another `tab` forgets it. */
export function useFarDown(tab = 0) {
  const [farDownIn, setFarDownIn] = useState<number>();
  // Setting state while rendering makes React render again before it draws the children, so the
  // button does not flash on the new tab. The check for undefined ends the loop.
  if (farDownIn !== undefined && farDownIn !== tab) setFarDownIn(undefined);

  return {
    isFarDown: farDownIn !== undefined,
    onScrollRest: (offset: number) => setFarDownIn(isScreenDown(offset) ? tab : undefined),
    forgetFarDown: () => setFarDownIn(undefined),
  };
}

interface BackToTopButtonProps {
  visible: boolean;
  onPress: () => void;
  /** Without it the button stands in its parent's flow. */
  place?: Place;
}

export function BackToTopButton({ visible, onPress, place }: BackToTopButtonProps) {
  if (!visible) return null;
  return (
    <Tap label="回到顶部" onPress={() => onPress()} style={[styles.area, place && floatingAt(place)]}>
      <View style={styles.disc}>
        <Icon name="arrow-line-up" size={20} color="ink2" />
      </View>
    </Tap>
  );
}

const styles = createStyles({
  area: {
    width: 57,
    height: 57,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: {
    width: 42,
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: space.hair,
    borderColor: color.border,
    borderRadius: radius.pill,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
});
