import type { ReactNode } from 'react';
import { View } from 'react-native';

import { radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Sheet } from '@/ui/Sheet';
import { SheetRow, type SheetRowProps } from '@/ui/Sheet/SheetRow';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface SheetOption extends SheetRowProps {
  /** The picture of a tile. */
  source?: ReactNode;
}

interface BottomSheetProps {
  visible: boolean;
  /** Called for the shade and the cross. A choice closes nothing by itself. */
  onClose: () => void;
  options: readonly SheetOption[];
  /** Rows of text, or tiles with a picture. */
  type?: 'list' | 'imgText';
  title?: string;
}

export function BottomSheet({ visible, onClose, options, type = 'list', title }: BottomSheetProps) {
  if (!visible) return null;
  return (
    <Sheet fades closeIcon shade={0.38} title={title} onClose={onClose} style={styles.sheet}>
      {type === 'list' && options.map((option) => <SheetRow key={option.title} {...option} />)}
      <View style={[styles.tiles, !!title && styles.underTitle]}>
        {type === 'imgText' &&
          options.map((option) => (
            <Tap key={option.title} onPress={option.onPress} style={styles.tile}>
              {option.source}
              <Text variant="meta">{option.title}</Text>
            </Tap>
          ))}
      </View>
    </Sheet>
  );
}

const styles = createStyles({
  sheet: { borderTopLeftRadius: radius.card, borderTopRightRadius: radius.card },

  tiles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 31,
    marginTop: 31,
    marginHorizontal: 18,
    marginBottom: 48,
  },
  // The title brings most of that room itself.
  underTitle: { marginTop: 10 },
  tile: { alignItems: 'center', gap: 17 },
});
