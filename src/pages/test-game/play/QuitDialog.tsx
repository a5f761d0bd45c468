/*
 * Asks the member to confirm before leaving a play, with a warning that its result will be lost.
 */
import { View } from 'react-native';

import { back } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Popup } from '@/ui/Popup';
import { Text } from '@/ui/Text';

export const LOST_BY_QUITTING = '退出后，本次成绩不会保存';

/**
 * Staying goes through the popup's `leave`, and `onStay` also serves as its `onClose`, so both
 * ways of staying end in the same callback. Quitting calls `back` directly and never runs
 * `onStay`.
 */
export function QuitDialog({ onStay }: { onStay: () => void }) {
  return (
    <Popup title="确定要退出闯关吗？" shade={0.87} onClose={onStay} style={styles.card}>
      {(leave) => (
        <>
          <Text color="ink2" style={styles.words}>
            {LOST_BY_QUITTING}
          </Text>
          <View style={styles.buttons}>
            <Button title="继续答题" onPress={() => leave(onStay)} style={styles.button} />
            <Button title="退出" kind="quiet" onPress={back} style={styles.button} />
          </View>
        </>
      )}
    </Popup>
  );
}

const styles = createStyles({
  card: { width: 321, minHeight: 201, paddingTop: 36 },
  words: { flexGrow: 1, marginBottom: 24, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 12 },
  button: { flex: 1 },
});
