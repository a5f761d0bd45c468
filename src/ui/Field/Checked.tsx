import type { ReactNode, Ref } from 'react';
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';
import { Text } from '@/ui/Text';

export interface CheckedProps {
  /** What is wrong with the part; shown under it. */
  error: string | undefined;
  /** How far the outline lies within the part's own edges. */
  insetX?: number;
  insetY?: number;
  ref?: Ref<View>;
  children: ReactNode;
}

const INDENT = 8;
const GAP = 5;

/** A part of a form, such as a `Field` or a row, that is outlined while something is wrong with it. */
export function Checked({ error, insetX = 0, insetY = 0, ref, children }: CheckedProps) {
  const edges = { left: px(insetX), right: px(insetX), top: px(insetY), bottom: px(insetY) };
  return (
    <View ref={ref} collapsable={false}>
      <View>
        {children}
        {!!error && <View style={[styles.outline, edges]} />}
      </View>
      {!!error && (
        <Text
          role="alert"
          variant="meta"
          color="redText"
          style={{ marginLeft: px(insetX + INDENT), marginTop: px(GAP - insetY) }}
        >
          {error}
        </Text>
      )}
    </View>
  );
}

const styles = createStyles({
  outline: {
    position: 'absolute',
    borderWidth: 1,
    borderColor: color.red,
    borderRadius: radius.box,
    pointerEvents: 'none',
  },
});
