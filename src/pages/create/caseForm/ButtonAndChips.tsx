/*
 * Sets a soft button and its chips side by side inside `Required`, which marks the pair as one
 * field. The message under a missing field is 请 plus the button's title, so 添加关键字 gives 请添加关键字; a
 * new title changes that message too.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';

import type { FieldName } from './draft';
import { AROUND_CHIPS, Required } from './Required';

interface ButtonAndChipsProps {
  name: FieldName;
  title: string;
  onPress: () => void;
  children: ReactNode;
}

/** A button that opens a picker, and chips in the room beside it. */
export function ButtonAndChips({ name, title, onPress, children }: ButtonAndChipsProps) {
  return (
    <Required name={name} words={`请${title}`} {...AROUND_CHIPS}>
      <View style={styles.row}>
        <Button title={title} icon="plus-bold" kind="soft" size={28} onPress={onPress} />
        <View style={styles.chips}>{children}</View>
      </View>
    </Required>
  );
}

/**
 * `flex: 1` keeps the chips to the width that the button leaves.
 */
const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  chips: { flex: 1, paddingTop: 1 },
});
