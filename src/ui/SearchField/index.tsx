import { View } from 'react-native';

import { space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { TextInput, type TextInputProps } from '@/ui/Field';
import { Icon } from '@/ui/Icon';
import { SearchPill } from '@/ui/SearchPill';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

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
      <SearchPill>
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
      </SearchPill>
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
  input: { flex: 1, height: 30, fontSize: 14 },
});
