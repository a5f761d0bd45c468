/*
 * Asks a yes-or-no question in a middle panel and settles with true for the confirm button, false
 * for cancel or the back key. Both buttons go through `leave`, so the answer comes after the panel
 * has faded out.
 */
import { ScrollView } from 'react-native';

import { color } from '@/base/tokens';
import type { DialogOptions } from '@/platform/dialogs';
import { createStyles } from '@/platform/size';
import { Overlay } from '@/ui/Overlay';
import { Text } from '@/ui/Text';

import { Choices } from './Choices';

/**
 * An explicit `confirmColor` wins over `destructive`. With neither, it stays undefined and
 * `Choices` falls back to teal.
 */
export function ConfirmDialog({
  title,
  content,
  confirmText = '确定',
  cancelText,
  destructive,
  confirmColor = destructive ? color.redText : undefined,
  settle,
}: DialogOptions & { settle: (confirmed: boolean) => void }) {
  const decline = () => settle(false);
  // A tap on the shade is ignored, so the question needs a deliberate answer. The panel is named
  // by its title, or by its content when the title is empty.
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
          <Choices
            cancelText={cancelText}
            confirmText={confirmText}
            confirmColor={confirmColor}
            onCancel={() => leave(decline)}
            onConfirm={() => leave(() => settle(true))}
          />
        </>
      )}
    </Overlay>
  );
}

const styles = createStyles({
  texts: { paddingVertical: 22, paddingHorizontal: 20, gap: 8 },
  title: { fontSize: 17, fontWeight: '600', textAlign: 'center' },
  content: { lineHeight: 23, textAlign: 'center' },
});
