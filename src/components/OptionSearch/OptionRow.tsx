import { View } from 'react-native';

import { space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface OptionRowProps {
  name: string;
  /** Leads to further options. */
  arrow?: boolean;
  onPress: () => void;
}

/** A long name wraps: two hospitals may differ in their last characters alone. */
export function OptionRow({ name, arrow = false, onPress }: OptionRowProps) {
  return (
    <Tap feedback="ground" onPress={() => onPress()}>
      <View style={styles.row}>
        <Text variant="title" weight="400" style={styles.name}>
          {name}
        </Text>
        {arrow && <Icon name="caret-right" size={15} color="idle" />}
      </View>
      <Hairline inset={space.form} />
    </Tap>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 14, paddingHorizontal: space.form },
  name: { flex: 1, minWidth: 0 },
});
