/*
 * Draws a string on one line, giving its numbers tabular digits and a heavier weight.
 */
import type { StyleProp, TextStyle } from 'react-native';

import { color } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Text, type TextProps } from '@/ui/Text';

interface FiguresProps extends TextProps {
  children: string;
  figureStyle?: StyleProp<TextStyle>;
}

/** A line of words in which the numbers stand out. */
export function Figures({ children, figureStyle = styles.figure, ...text }: FiguresProps) {
  // The capture group makes `split` keep the numbers, which land at odd positions: "答对12题" gives
  // "答对", "12", "题". A leading number follows an empty piece, so the parity holds.
  return (
    <Text variant="name" weight="400" color="ink2" numberOfLines={1} {...text}>
      {children.split(/(\d+(?:[.:-]\d+)*)/).map((piece, position) =>
        position % 2 === 0 ? (
          piece
        ) : (
          <Text key={position} weight="600" style={[styles.tabular, figureStyle]}>
            {piece}
          </Text>
        ),
      )}
    </Text>
  );
}

const styles = createStyles({
  tabular: { fontVariant: ['tabular-nums'] },
  figure: { color: color.ink },
});
