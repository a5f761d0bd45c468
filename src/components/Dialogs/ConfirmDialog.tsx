/*
 * Draws a question in the middle of an overlay and reports the reply through `answer`: true from
 * the confirm button, false from the cancel button or the overlay's `onClose`. Both buttons hand
 * their reply to `leave`, which the overlay passes to its children, and do not call `answer`
 * themselves. `shadeCloses` is off, so a tap beside the dialog is not taken for a no.
 */
import { ScrollView, View } from 'react-native';

import { color, space } from '@/base/tokens';
import { Overlay } from '@/components/Overlay';
import { Tap } from '@/components/Tap';
import { Text } from '@/components/Text';
import type { DialogOptions } from '@/platform/dialogs';
import { createStyles } from '@/platform/size';

/**
 * Defaults replace only `undefined`, so a `cancelText` of null survives and leaves a dialog with
 * the confirm button alone. `destructive` has to stand before `confirmColor`, whose default reads
 * it; a colour given by the caller wins over the red.
 */
export function ConfirmDialog({
  title,
  content,
  confirmText = '确定',
  cancelText = '取消',
  destructive,
  confirmColor = destructive ? color.redText : color.tealText,
  answer,
}: DialogOptions & { answer: (confirmed: boolean) => void }) {
  const decline = () => answer(false);
  // Without a title the content takes its place: it becomes the overlay's label and is drawn in
  // `ink` rather than `ink2`.
  return (
    <Overlay place="middle" label={title || content} onClose={decline} shadeCloses={false}>
      {(leave) => (
        <>
          <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.texts}>
            {!!title && (
              <Text role="heading" style={styles.title}>
                {title}
              </Text>
            )}
            {!!content && (
              <Text color={title ? 'ink2' : 'ink'} style={styles.content}>
                {content}
              </Text>
            )}
          </ScrollView>
          <View style={styles.choices}>
            {cancelText !== null && (
              <Tap feedback="ground" onPress={() => leave(decline)} style={[styles.choice, styles.left]}>
                <Text style={styles.words}>{cancelText}</Text>
              </Tap>
            )}
            <Tap feedback="ground" onPress={() => leave(() => answer(true))} style={styles.choice}>
              <Text weight="600" style={[styles.words, { color: confirmColor }]}>
                {confirmText}
              </Text>
            </Tap>
          </View>
        </>
      )}
    </Overlay>
  );
}

/**
 * Two choices share the width equally through `flex: 1`, and a lone confirm button fills it. The
 * line between them belongs to the cancel button, so it disappears along with it.
 */
const styles = createStyles({
  texts: { paddingVertical: 22, paddingHorizontal: 20, gap: 8 },
  title: { fontSize: 17, fontWeight: '600', textAlign: 'center' },
  content: { lineHeight: 23, textAlign: 'center' },
  choices: { flexDirection: 'row', borderTopWidth: space.hair, borderTopColor: color.barLine },
  choice: { flex: 1, height: 50, alignItems: 'center', justifyContent: 'center' },
  left: { borderRightWidth: space.hair, borderRightColor: color.barLine },
  words: { fontSize: 16 },
});
