/*
 * The text lives in local state, so each mounting starts with an empty field. The button and the
 * keyboard's send key run the same `send`, and success and cancelling both end in the caller's
 * `onClose`, which takes the popup away.
 */
import { useState } from 'react';

import { emailFault } from '@/base/email';
import { toastSuccess } from '@/platform/dialogs';
import { createStyles } from '@/platform/size';
import type { ApiResponse } from '@/services/response';
import { Choices } from '@/ui/Dialogs/Choices';
import { Field } from '@/ui/Field';
import { Popup } from '@/ui/Popup';
import { useSendForm } from '@/utils/forms/useSendForm';

interface EmailInputModalProps {
  onClose: () => void;
  /** Gets an address that has passed the check. */
  sendPost: (email: string) => Promise<ApiResponse>;
}

/** Asks for the address to which something is to be mailed. */
export function EmailInputModal({ onClose, sendPost }: EmailInputModalProps) {
  const [email, setEmail] = useState('');

  const [send] = useSendForm({
    content: email,
    overlay: '',
    refusalText: '交互异常',
    send: () => emailFault(email) ?? sendPost(email),
    // Not the `leave` that Popup passes to its children: this one runs after a successful send and
    // calls `onClose` directly.
    leave() {
      onClose();
      toastSuccess('已发送到邮箱');
    },
  });

  return (
    <Popup title="填写邮箱地址" shadeCloses onClose={onClose} style={styles.card}>
      {(leave) => (
        <>
          <Field
            autoFocus
            aria-label="邮箱地址"
            inputMode="email"
            autoCapitalize="none"
            autoCorrect={false}
            returnKeyType="send"
            submitBehavior="submit"
            value={email}
            onChangeText={setEmail}
            onSubmitEditing={() => send()}
            style={styles.field}
          />
          <Choices confirmText="发送" onCancel={() => leave(onClose)} onConfirm={send} />
        </>
      )}
    </Popup>
  );
}

const styles = createStyles({
  // High enough to stay where it is when the keyboard comes.
  card: { position: 'absolute', top: '20%', padding: 0 },
  field: { margin: 20, marginTop: 4 },
});
