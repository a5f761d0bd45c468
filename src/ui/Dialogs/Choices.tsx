/*
 * Draws two equal buttons in a row, or one across the full width when `cancelText` is null. A
 * press just calls its callback: playing the way out is left to the caller, as `ConfirmDialog`
 * does with `leave`.
 */
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface ChoicesProps {
  /** Null leaves the act alone. */
  cancelText?: string | null;
  confirmText: string;
  confirmColor?: string;
  onCancel: () => void;
  onConfirm: () => void;
}

/** The foot of a dialog: the way out at the left, the act at the right. */
export function Choices(props: ChoicesProps) {
  // Defaults replace undefined but not null, so `ConfirmDialog` can pass on props it was not given
  // and still get 取消 and teal.
  const { cancelText = '取消', confirmText, confirmColor = color.tealText, onCancel, onConfirm } = props;
  return (
    <View style={styles.choices}>
      {cancelText !== null && (
        <Tap feedback="ground" onPress={() => onCancel()} style={[styles.choice, styles.left]}>
          <Text style={styles.words}>{cancelText}</Text>
        </Tap>
      )}
      <Tap feedback="ground" onPress={() => onConfirm()} style={styles.choice}>
        <Text weight="600" style={[styles.words, { color: confirmColor }]}>
          {confirmText}
        </Text>
      </Tap>
    </View>
  );
}

/**
 * The line between the buttons is the cancel button's right border, so it goes when that button
 * does.
 */
const styles = createStyles({
  choices: { flexDirection: 'row', borderTopWidth: space.hair, borderTopColor: color.barLine },
  choice: { flex: 1, height: 50, alignItems: 'center', justifyContent: 'center' },
  left: { borderRightWidth: space.hair, borderRightColor: color.barLine },
  words: { fontSize: 16 },
});
