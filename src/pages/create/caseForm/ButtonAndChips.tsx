import type { ReactNode } from 'react';
import { View } from 'react-native';

import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';

interface ButtonAndChipsProps {
  title: string;
  onPress: () => void;
  children: ReactNode;
}

/** A button that opens a picker, and chips in the room beside it. */
export function ButtonAndChips({ title, onPress, children }: ButtonAndChipsProps) {
  return (
    <View style={styles.row}>
      <Button title={title} icon="plus-bold" kind="soft" size={28} onPress={onPress} />
      <View style={styles.chips}>{children}</View>
    </View>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  chips: { flex: 1, paddingTop: 1 },
});
