import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color, radius } from '@/base/tokens';
import { ignoreSecondTap } from '@/platform/doubleTap/rule';
import { createStyles } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { Tag } from '@/ui/Tag';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const endings = {
  arrow: 'caret-right-bold',
  cross: 'x-bold',
  down: 'caret-down-bold',
  plus: 'plus-bold',
} as const;

interface ChipProps {
  title: string;
  /** Teal: what the member chose, or the group that something belongs to. */
  chosen?: boolean;
  /** A line instead of a ground. */
  outlined?: boolean;
  /** White words on teal. */
  solid?: boolean;
  icon?: IconName;
  /** A mark before the words: whose it is. */
  tag?: string;
  /** What a tap does: lead somewhere, remove the chip, open a choice, or add to one. */
  end?: keyof typeof endings;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

export function Chip(props: ChipProps) {
  const { title, chosen = false, outlined = false, solid = false, icon, tag, end, onPress, style } = props;
  const tint = solid ? 'white' : chosen ? 'tealText' : 'ink2';
  const frame = [
    styles.chip,
    chosen && styles.chosen,
    outlined && styles.outlined,
    outlined && chosen && styles.chosenLine,
    solid && styles.solid,
    style,
  ];
  const content = (
    <>
      {icon && <Icon name={icon} size={14} color="tealText" />}
      {!!tag && <Tag title={tag} tone="teal" />}
      <Text
        variant="meta"
        color={tint}
        weight={chosen ? '500' : '400'}
        numberOfLines={1}
        style={styles.words}
      >
        {title}
      </Text>
      {end && <Icon name={endings[end]} size={11} color={tint} />}
    </>
  );
  if (!onPress) return <View style={frame}>{content}</View>;

  function press() {
    // The next chip may take over the view of the one that goes.
    if (end === 'cross') ignoreSecondTap();
    onPress?.();
  }
  return (
    <Tap onPress={press} aria-selected={props.chosen} hitSlop={{ top: 9, bottom: 9 }} style={frame}>
      {content}
    </Tap>
  );
}

const styles = createStyles({
  chip: {
    height: 26,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 10,
    borderRadius: radius.pill,
    backgroundColor: color.fill,
  },
  chosen: { backgroundColor: color.tealTint },
  outlined: { borderWidth: 1, borderColor: color.border, backgroundColor: color.white },
  chosenLine: { borderColor: color.teal },
  solid: { backgroundColor: color.teal },
  words: { flexShrink: 1 },
});
