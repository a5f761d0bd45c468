import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';

/** The ring or tick in the corner of a photo or a coloured tile. */
export function SelectionMark({ isSelected, style }: { isSelected: boolean; style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.ring, isSelected && styles.selected, style]}>
      {isSelected && <Icon name="check-bold" size={11} color="white" />}
    </View>
  );
}

const styles = createStyles({
  ring: {
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    borderWidth: 1.5,
    borderColor: color.white,
    backgroundColor: 'rgba(0,0,0,0.15)',
  },
  selected: { backgroundColor: color.teal },
});
