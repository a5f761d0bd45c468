import { View } from 'react-native';

import { space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { TextInput, type TextInputProps } from '@/ui/Field';

export const LONGEST_TEXT = 99_999;

/** One line above a `TextBox`. */
export function TitleBox(props: TextInputProps) {
  return (
    <View style={styles.titleRow}>
      <TextInput {...props} style={styles.title} />
      <Hairline />
    </View>
  );
}

/** A composer's one text, bare on white. */
export function TextBox(props: TextInputProps) {
  return <TextInput multiline {...props} style={styles.text} />;
}

const styles = createStyles({
  titleRow: { marginHorizontal: space.card },
  title: { height: 48, fontSize: 17, fontWeight: '600' },
  // No taller than the room above a small phone's keyboard: a longer text scrolls with its caret.
  text: { minHeight: 156, maxHeight: 250, marginTop: 10, marginHorizontal: space.card },
});
