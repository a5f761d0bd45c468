import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { BackArrow } from '@/images/BackArrow';
import { createStyles } from '@/platform/size';
import { TextInput, type TextInputProps } from '@/ui/Field';
import { Icon } from '@/ui/Icon';
import { SearchPill } from '@/ui/SearchPill';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface SearchFieldProps extends Omit<TextInputProps, 'style'> {
  /** Adds a mark that empties the box, shown while `value` holds a text. */
  onClear?: () => void;
  /** Shows that mark also in an empty box. */
  keepsClearMark?: boolean;
  /** Adds a back arrow before the box. */
  onBack?: () => void;
  /** Adds "取消" beside the box. */
  onCancel?: () => void;
}

/** The row at the top of a page in which one types what to look for. */
export function SearchField({ onClear, keepsClearMark, onBack, onCancel, ...input }: SearchFieldProps) {
  return (
    <View style={styles.row}>
      {onBack && (
        <Tap label="返回" onPress={() => onBack()} style={styles.back}>
          <BackArrow tint={color.black} />
        </Tap>
      )}
      <SearchPill>
        <TextInput
          returnKeyType="search"
          autoCapitalize="none"
          autoCorrect={false}
          {...input}
          style={styles.input}
        />
        {onClear && (keepsClearMark || !!input.value) && (
          <Tap label="清空" hitSlop={13} onPress={() => onClear()}>
            <Icon name="x-circle-fill" size={17} color="idle" />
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

const GAP = 12;

const styles = createStyles({
  row: { height: 46, flexDirection: 'row', alignItems: 'center', gap: GAP, paddingHorizontal: space.gutter },
  // Takes taps from the screen's edge up to the box.
  back: {
    width: 41,
    height: 46,
    justifyContent: 'center',
    marginLeft: -space.gutter,
    marginRight: -GAP,
    paddingLeft: 16,
  },
  input: { flex: 1, height: 30, fontSize: 14 },
});
