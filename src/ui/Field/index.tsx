import { type ReactNode, type Ref, useState } from 'react';
import {
  type StyleProp,
  TextInput as NativeTextInput,
  type TextInputProps as NativeTextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';

import { useAsOpenTextBox } from './openTextBoxes';
import { useTypedText } from './useTypedText';

export type TextInputHandle = NativeTextInput;

export interface TextInputProps extends NativeTextInputProps {
  ref?: Ref<TextInputHandle>;
}

/** An input without a box, for rows and composers. A screen reader calls it by its placeholder. */
export function TextInput({ style, ...rest }: TextInputProps) {
  const typed = useTypedText(rest);
  useAsOpenTextBox();
  return (
    <NativeTextInput
      aria-label={rest.placeholder}
      placeholderTextColor={color.hint}
      selectionColor={color.act}
      underlineColorAndroid="transparent"
      {...rest}
      {...typed}
      style={[styles.input, rest.multiline && styles.lines, style]}
    />
  );
}

interface FieldProps extends Omit<TextInputProps, 'style'> {
  left?: ReactNode;
  right?: ReactNode;
  /** Of a box for several lines that is not to grow with its text. */
  height?: number;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
}

/** An input in a grey box. */
export function Field({ left, right, height, style, inputStyle, onFocus, onBlur, ...input }: FieldProps) {
  const [typing, setTyping] = useState(false);
  return (
    <View style={[styles.box, typing && styles.typing, style]}>
      {left}
      <TextInput
        {...input}
        style={[
          styles.boxed,
          input.multiline && styles.boxedLines,
          !!height && { height: px(height) },
          inputStyle,
        ]}
        onFocus={(event) => {
          setTyping(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setTyping(false);
          onBlur?.(event);
        }}
      />
      {right}
    </View>
  );
}

const styles = createStyles({
  // No line height on a single line: iOS would set the text too low.
  input: { minWidth: 0, padding: 0, fontSize: 16, color: color.ink, outlineStyle: 'solid', outlineWidth: 0 },
  lines: { lineHeight: 26, textAlignVertical: 'top' },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 13,
    borderRadius: radius.box,
    borderWidth: 1,
    borderColor: color.fill,
    backgroundColor: color.fill,
  },
  typing: { borderColor: color.act },
  boxed: { flex: 1, minHeight: 46 },
  boxedLines: { minHeight: 98, paddingVertical: 10 },
});
