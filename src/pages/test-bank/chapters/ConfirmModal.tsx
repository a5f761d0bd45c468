import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Popup } from '@/ui/Popup';
import { Text } from '@/ui/Text';

interface ConfirmModalProps {
  visible?: boolean;
  title?: string;
  /** Shown in place of `title`. */
  customComponent?: ReactNode;
  cancelLabel?: string;
  doneLabel?: string;
  showCloseIcon?: boolean;
  onClose?: () => void;
  /** `onClose` unless given. */
  cancelPress?: () => void;
  donePress?: () => void;
  /** Nothing in the dialog takes a tap, and the back key does not close it. */
  busy?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A question with two buttons. Unlike `confirm` it stays until its owner hides it, as while a request runs. */
export function ConfirmModal(props: ConfirmModalProps) {
  const { visible = true, title, customComponent, cancelLabel = '取消', doneLabel = '确定' } = props;
  const { showCloseIcon = true, onClose, cancelPress = onClose, donePress, busy, style } = props;
  if (!visible) return null;
  return (
    <Popup
      shadeCloses
      shade={0.38}
      closeIcon={showCloseIcon}
      onClose={busy ? undefined : onClose}
      style={[styles.card, style]}
    >
      {customComponent ?? <Text style={styles.title}>{title}</Text>}
      <View style={styles.buttons}>
        <Button
          title={cancelLabel}
          kind="quiet"
          size={34}
          disabled={busy}
          onPress={cancelPress}
          style={styles.button}
        />
        <Button title={doneLabel} size={34} busy={busy} onPress={donePress} style={styles.button} />
      </View>
    </Popup>
  );
}

const styles = createStyles({
  card: { width: 244, paddingTop: 44, borderRadius: 15 },
  // Twelve characters to a line: the question before a reset has no comma, and breaks between its two clauses.
  title: { alignSelf: 'center', maxWidth: 190, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 22 },
  button: { flex: 1, paddingHorizontal: 0 },
});
