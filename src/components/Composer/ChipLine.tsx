/*
 * Draws a label with one chip beside it. The chip looks chosen but gets no `onPress`, so it only
 * shows the value.
 */
import { View } from 'react-native';

import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';
import type { IconName } from '@/ui/Icon';
import { Text } from '@/ui/Text';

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

/**
 * Only the chip may shrink: a long `title` narrows the chip while the label keeps its width.
 */
const styles = createStyles({
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  label: { flexShrink: 0 },
  chip: { flexShrink: 1 },
});
