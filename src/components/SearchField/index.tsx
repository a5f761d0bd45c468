import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { TextInput, type TextInputProps } from '@/components/Field';
import { Icon } from '@/components/Icon';
import { Tap } from '@/components/Tap';
import { Text } from '@/components/Text';
import { createStyles } from '@/platform/size';

interface SearchFieldProps extends Omit<TextInputProps, 'style'> {
  /** Adds a mark that empties the box, shown while `value` holds a text. */
  onClear?: () => void;
  /** Adds "取消" beside the box. */
  onCancel?: () => void;
}

/** The row at the top of a page in which one types what to look for. */
export function SearchField({ onClear, onCancel, ...input }: SearchFieldProps) {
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
        {onClear && !!input.value && (
          <Tap label="清空" hitSlop={13} onPress={() => onClear()}>
            <Icon name="x-circle" size={17} color="idle" />
          </Tap>
        )}
      </View>
      {onCancel && (
        <Tap hitSlop={11} onPress={() => onCancel()}>
          <Text>取消</Text>
        </Tap>
      )}
    </View>
  );
}

const styles = createStyles({
  row: { height: 46, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: space.gutter },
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
