/*
 * Shows whether something is selected and takes no taps itself; the state belongs to the caller.
 * The look comes from stacking styles, where a later one overrides an earlier one, so their order
 * in the array matters.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';

interface SelectionMarkProps {
  isSelected: boolean;
  /** A white ring, for the corner of a photo or a coloured tile. */
  onPicture?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** An empty ring, or a tick on teal. */
export function SelectionMark({ isSelected, onPicture, style }: SelectionMarkProps) {
  // `onPicture` wins over the teal ring, so a selected mark on a photo keeps its white border.
  // `styles.selected` comes later in the array and still replaces the translucent ground with
  // teal. With neither, this is false, which a style array ignores, and the faint border of `mark`
  // remains.
  const ring = onPicture ? styles.onPicture : isSelected && styles.tealRing;
  return (
    <View style={[styles.mark, ring, isSelected && styles.selected, style]}>
      {isSelected && <Icon name="check-bold" size={11} color="white" />}
    </View>
  );
}

const styles = createStyles({
  mark: {
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    borderWidth: 1.5,
    borderColor: color.faint,
    backgroundColor: color.white,
  },
  onPicture: { borderColor: color.white, backgroundColor: 'rgba(0,0,0,0.15)' },
  tealRing: { borderColor: color.teal },
  selected: { backgroundColor: color.teal },
});
