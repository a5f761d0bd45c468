/*
 * Draws the app's text button from two tables: `looks` gives the colours by kind, and `measures`
 * gives the word size and side padding by height. `Button` picks one entry from each, then adjusts
 * for the disabled, busy and small quiet cases. Small buttons keep their drawn height but take
 * touches from a taller area.
 */
import type { StyleProp, ViewStyle } from 'react-native';

import { color, type ColorName, radius } from '@/base/tokens';
import { createStyles, px, pxTransform } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { Spinner } from '@/ui/Spinner';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/**
 * Holds colour names, which are turned into values through `color` at render; without `outline` no
 * border is drawn.
 */
interface Look {
  ground: ColorName;
  words: ColorName;
  outline?: ColorName;
}

/**
 * `satisfies` checks each entry yet keeps the exact keys, from which the `kind` prop takes its
 * type.
 */
const looks = {
  main: { ground: 'act', words: 'white' },
  quiet: { ground: 'white', words: 'ink', outline: 'border' },
  soft: { ground: 'actTint', words: 'actText' },
  outline: { ground: 'white', words: 'actText', outline: 'act' },
  teal: { ground: 'teal', words: 'white' },
  tealOutline: { ground: 'white', words: 'tealText', outline: 'teal' },
  gold: { ground: 'gold', words: 'ink' },
  goldSoft: { ground: 'goldTint', words: 'goldText' },
  /** On a coloured top. */
  shaded: { ground: 'shade', words: 'white' },
  off: { ground: 'off', words: 'offText' },
} satisfies Record<string, Look>;

/** By the button's height: the size of its words and the room beside them. */
const measures = {
  48: { words: 16, sides: 24 },
  44: { words: 16, sides: 20 },
  36: { words: 14, sides: 22 },
  34: { words: 14, sides: 16 },
  32: { words: 14, sides: 18 },
  28: { words: 13, sides: 12 },
  26: { words: 12, sides: 10 },
  24: { words: 12, sides: 10 },
};

/**
 * The least height that takes touches, in the same units as `size`.
 */
const TAP_HEIGHT = 44;

interface ButtonProps {
  title: string;
  onPress?: () => void;
  /** The moment that it is touched. */
  onPressIn?: () => void;
  /** "off" only looks disabled, for a button that says on a tap what is missing. */
  kind?: keyof typeof looks;
  /** Its height: 44 for a page's main button, 28 for a small one. */
  size?: keyof typeof measures;
  icon?: IconName;
  disabled?: boolean;
  /** Shows a spinner before the words and takes no taps. */
  busy?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Button({
  title,
  onPress,
  onPressIn,
  kind = 'main',
  size = 44,
  icon,
  disabled,
  busy,
  style,
}: ButtonProps) {
  // Being disabled overrides the kind's colours, while the kind "off" has the same look and still
  // takes taps. The `Look` type lets `outline` be read on entries that have none.
  const look: Look = looks[disabled ? 'off' : kind];
  const { words, sides } = measures[size];
  // A button 28 high gets (44 - 28) / 2 = 8 above and below. At 48 the difference is negative, and
  // the floor of 0 keeps the touch area from shrinking.
  const slop = px(Math.max(0, TAP_HEIGHT - size) / 2);
  // Small quiet buttons get paler, lighter words; when disabled they keep the weight but take the
  // "off" colour.
  const modest = kind === 'quiet' && size <= 28;
  // While busy, the spinner takes the icon's place and the title stays. Icons are 20 from a height
  // of 44 up and as large as the words below that. The line height is the word size plus 6, so 16
  // gives 22.
  return (
    <Tap
      onPress={() => onPress?.()}
      onPressIn={onPressIn}
      disabled={disabled || busy}
      aria-busy={busy}
      hitSlop={{ top: slop, bottom: slop }}
      style={[
        styles.button,
        { height: px(size), paddingHorizontal: px(sides), backgroundColor: color[look.ground] },
        look.outline && [styles.outlined, { borderColor: color[look.outline] }],
        style,
      ]}
    >
      {busy && <Spinner color={look.words} silent />}
      {icon && !busy && <Icon name={icon} size={size >= 44 ? 20 : words} color={look.words} />}
      <Text
        numberOfLines={1}
        color={modest && !disabled ? 'ink2' : look.words}
        weight={modest ? '400' : kind === 'quiet' ? '500' : '600'}
        style={[styles.words, { fontSize: pxTransform(words), lineHeight: pxTransform(words + 6) }]}
      >
        {title}
      </Text>
    </Tap>
  );
}

/**
 * `flexShrink` lets a long title give way and be cut to its one line instead of pushing past the
 * padding.
 */
const styles = createStyles({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    borderRadius: radius.pill,
  },
  outlined: { borderWidth: 1 },
  words: { flexShrink: 1 },
});
