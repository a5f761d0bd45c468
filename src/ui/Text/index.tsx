import { createContext, use } from 'react';
import { Text as NativeText, type TextProps as NativeTextProps, type TextStyle } from 'react-native';

import { color, type ColorName, font, type FontName } from '@/base/tokens';
import { usePress } from '@/platform/doubleTap/usePress';
import { phone } from '@/platform/phone';
import { createStyles } from '@/platform/size';

export interface TextProps extends NativeTextProps {
  /** Size, line height and weight; "body" unless given. */
  variant?: FontName;
  /** "ink" unless given. */
  color?: ColorName;
  weight?: '400' | '500' | '600' | '700';
}

const InsideText = createContext(false);

/** Every text of the app. One inside another keeps the outer one's look in all that it does not name. */
export function Text({ variant, color: tint, weight, style, children, onPress, ...rest }: TextProps) {
  const inside = use(InsideText);
  const plain = typeof children === 'string' || typeof children === 'number';
  return (
    <NativeText
      {...rest}
      onPress={usePress(onPress)}
      style={[
        phone.isAndroid && androidText,
        !inside && styles.outermost,
        variant && styles[variant],
        tint && { color: color[tint] },
        weight && { fontWeight: weight },
        style,
      ]}
    >
      {plain ? children : <InsideText value>{children}</InsideText>}
    </NativeText>
  );
}

/** With the font's own padding, a single line sits too low in a button or a bar. */
const androidText: TextStyle = { includeFontPadding: false };

const styles = createStyles({ ...font, outermost: { ...font.body, color: color.ink } });
