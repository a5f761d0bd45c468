import { type StyleProp, View, type ViewStyle } from 'react-native';

import type { CircleLinkInfo } from '@/models/CircleLinkInfo';
import { openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';

interface CircleTagChipProps {
  circleObj: Pick<CircleLinkInfo, 'title' | 'page'> | undefined;
  /** The margins of its row. */
  style?: StyleProp<ViewStyle>;
}

/** A row with the name of a group at its left, which opens the group. */
export function CircleTagChip({ circleObj, style }: CircleTagChipProps) {
  return (
    <View style={[styles.row, style]}>
      {circleObj && (
        <Chip
          chosen
          icon="users-fill"
          end="arrow"
          title={circleObj.title}
          onPress={() => openServerPage(circleObj.page)}
        />
      )}
    </View>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row' },
});
