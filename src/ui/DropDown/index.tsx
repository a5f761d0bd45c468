import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';
import { useFrontChange } from '@/platform/doubleTap/rule';
import { useBackKey } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';

interface DropDownProps {
  /** In the phone's own units. Longer content scrolls. Leave it out for content that has lists of its own. */
  maxHeight?: number;
  /** Called by a tap on the shade and by the back key. */
  onClose: () => void;
  children: ReactNode;
}

/** A filter's options at the top of a list, over a shade that covers the parent. */
export function DropDown({ maxHeight, onClose, children }: DropDownProps) {
  useFrontChange();
  useBackKey(onClose, true, { keepsSwipeBack: true });

  return (
    <View style={StyleSheet.absoluteFill}>
      <Tap label="收起" feedback="none" onPress={onClose} style={styles.shade} />
      {maxHeight === undefined ? (
        children
      ) : (
        <ScrollView bounces={false} style={[styles.panel, { maxHeight }]}>
          {children}
        </ScrollView>
      )}
    </View>
  );
}

const styles = createStyles({
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.2)' },
  panel: { flexGrow: 0, backgroundColor: color.white },
});
