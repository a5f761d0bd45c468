import type { Ref } from 'react';
import { Pressable, type PressableProps, type StyleProp, type View, type ViewStyle } from 'react-native';

import { color } from '@/base/tokens';
import { CHOSEN_STATE } from '@/platform/chosenState';
import { usePress } from '@/platform/doubleTap/usePress';
import { createStyles } from '@/platform/size';

export interface TapProps extends Omit<PressableProps, 'style'> {
  /** What a screen reader says; needed where no words are shown. */
  label?: string;
  /** The pressed look: buttons and icons fade, rows get a ground, cards and shades stay as they are. */
  feedback?: 'fade' | 'ground' | 'none';
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

/** Anything that can be tapped. One that holds other taps, as a card does, takes `role="link"`: buttons don't nest. */
export function Tap({ label, feedback = 'fade', style, onPress, ...rest }: TapProps) {
  const isButton = (rest.role ?? 'button') === 'button';
  return (
    <Pressable
      role="button"
      aria-label={label}
      {...rest}
      {...(isButton && { 'aria-selected': undefined, [CHOSEN_STATE]: rest['aria-selected'] })}
      onPress={usePress(onPress)}
      style={({ pressed }) => [style, pressed && styles[feedback]]}
    />
  );
}

const styles = createStyles({
  fade: { opacity: 0.7 },
  ground: { backgroundColor: color.fill },
  none: {},
});
