import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';

interface EntryRowProps {
  button: string;
  /** Only the button takes the tap. */
  onPress: () => void;
  children: ReactNode;
}

/** A directory group or a chapter: some lines of text, and the button that enters it. */
export function EntryRow({ button, onPress, children }: EntryRowProps) {
  return (
    <View testID="entry" style={styles.row}>
      <View style={styles.words}>{children}</View>
      <Button title={button} kind="soft" size={28} onPress={onPress} />
    </View>
  );
}

/** The frame of such a row, for one that arranges its lines differently. */
export const entryFrame = {
  marginLeft: space.gutter,
  paddingVertical: 13,
  paddingRight: space.gutter,
  borderBottomWidth: space.hair,
  borderBottomColor: color.line,
};

const styles = createStyles({
  row: { ...entryFrame, flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, minWidth: 0, gap: 1.5 },
});
