import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { TextInput, type TextInputProps } from '@/components/Field';
import { Icon } from '@/components/Icon';
import { createStyles } from '@/platform/size';

/** The row at the top of a page in which one types what to look for. */
export function SearchField(input: Omit<TextInputProps, 'style'>) {
  return (
    <View style={styles.row}>
      <View style={styles.box}>
        <Icon name="magnifying-glass" size={16} color="meta" />
        <TextInput
          returnKeyType="search"
          autoCapitalize="none"
          autoCorrect={false}
          {...input}
          style={styles.input}
        />
      </View>
    </View>
  );
}

const styles = createStyles({
  row: { height: 46, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.gutter },
  box: {
    flex: 1,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 7,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: color.border,
    borderRadius: radius.pill,
  },
  input: { flex: 1, height: 30, fontSize: 14 },
});
