/*
 * Offers rows in a bottom sheet and settles with the index of the pressed row, or with undefined
 * for 取消, the shade or the back key. Presses on the rows go through `leave`, so `settle` runs
 * after the way out has played and a second press changes nothing.
 */
import { Fragment } from 'react';
import { ScrollView } from 'react-native';

import type { SheetRow } from '@/platform/dialogs';
import { createStyles } from '@/platform/size';
import { Band, Hairline } from '@/ui/Divider';
import { Overlay } from '@/ui/Overlay';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface ActionSheetProps {
  rows: readonly SheetRow[];
  settle: (index: number | undefined) => void;
}

export function ActionSheet({ rows, settle }: ActionSheetProps) {
  // Handed bare to `onClose`, because `Overlay` wraps that in `leave` itself; the 取消 row has to do
  // its own wrapping.
  const decline = () => settle(undefined);
  return (
    <Overlay place="bottom" role="menu" onClose={decline} style={styles.sheet}>
      {(leave) => (
        <>
          <ScrollView alwaysBounceVertical={false}>
            {rows.map((row, index) => (
              <Fragment key={index}>
                {index > 0 && <Hairline />}
                <Choice row={row} onPress={() => leave(() => settle(index))} />
              </Fragment>
            ))}
          </ScrollView>
          <Band />
          <Choice row={{ label: '取消' }} onPress={() => leave(decline)} />
        </>
      )}
    </Overlay>
  );
}

export function Choice({ row, onPress }: { row: SheetRow; onPress: () => void }) {
  return (
    <Tap role="menuitem" feedback="ground" onPress={onPress} style={styles.row}>
      <Text color={row.destructive ? 'redText' : 'ink'} numberOfLines={1} style={styles.words}>
        {row.label}
      </Text>
    </Tap>
  );
}

/**
 * The rows scroll once the sheet reaches 80% of the height, while 取消 stays in view below them.
 */
const styles = createStyles({
  sheet: { maxHeight: '80%' },
  row: { height: 54, justifyContent: 'center', paddingHorizontal: 16 },
  words: { fontSize: 16, textAlign: 'center' },
});
