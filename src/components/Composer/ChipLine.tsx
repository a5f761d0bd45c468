import { View } from 'react-native';

import { Chip } from '@/components/Chip';
import type { IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { createStyles } from '@/platform/size';

interface ChipLineProps {
  label: string;
  title: string;
  icon?: IconName;
}

/** Says where a post belongs, which the member cannot change here. */
export function ChipLine({ label, title, icon }: ChipLineProps) {
  return (
    <View style={styles.line}>
      <Text style={styles.label}>{label}</Text>
      <Chip title={title} icon={icon} chosen style={styles.chip} />
    </View>
  );
}

const styles = createStyles({
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  label: { flexShrink: 0 },
  chip: { flexShrink: 1 },
});
