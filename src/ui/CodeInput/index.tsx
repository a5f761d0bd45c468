import { useRef } from 'react';
import { StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import { color, radius } from '@/base/tokens';
import { useKeyboardHeight } from '@/platform/keyboard';
import { usePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { TextInput, type TextInputHandle, type TextInputProps } from '@/ui/Field';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { Cursor } from './Cursor';

interface CodeInputProps extends Pick<TextInputProps, 'keyboardType' | 'autoComplete' | 'onChangeText'> {
  /** What a screen reader calls it. */
  label: string;
  length: number;
  value: string;
  /** The cell to be filled next holds a blinking cursor. */
  blinks?: boolean;
  /** Between a tap on the cells and the keyboard's return. */
  focusDelayMs?: number;
  cellStyle: StyleProp<ViewStyle>;
}

/** A short code, one character a cell. The typing goes into an invisible input under the cells. */
export function CodeInput({ label, length, blinks, focusDelayMs = 0, cellStyle, ...field }: CodeInputProps) {
  const page = usePage();
  const input = useRef<TextInputHandle>(null);
  const hasKeyboard = useKeyboardHeight() > 0;
  const next = field.value.length;

  function focus() {
    // Android leaves an input focused when its keyboard is put away, and then ignores `focus`.
    if (!hasKeyboard) input.current?.blur();
    page.later(focusDelayMs, () => {
      if (page.isOnTop()) input.current?.focus();
    });
  }

  return (
    <View>
      <TextInput
        {...field}
        ref={input}
        aria-label={label}
        maxLength={length}
        autoFocus
        autoCapitalize="none"
        autoCorrect={false}
        caretHidden
        selectionColor={color.unseen}
        style={styles.input}
      />
      <Tap testID="code-cells" aria-hidden tabIndex={-1} feedback="none" onPress={focus} style={styles.cells}>
        {Array.from({ length }, (_, position) => (
          <View key={position} style={[styles.cell, position === next && styles.next, cellStyle]}>
            {blinks && position === next ? <Cursor /> : <Text variant="page">{field.value[position]}</Text>}
          </View>
        ))}
      </Tap>
    </View>
  );
}

const styles = createStyles({
  input: { ...StyleSheet.absoluteFill, color: color.unseen },
  cells: { flexDirection: 'row', gap: 10, backgroundColor: color.white },
  cell: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.box,
    borderWidth: 1,
    borderColor: color.fill,
    backgroundColor: color.fill,
  },
  next: { borderColor: color.act },
});
