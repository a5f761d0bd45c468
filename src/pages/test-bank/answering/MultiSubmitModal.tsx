/*
 * Offers three ways on from an unsent multiple choice and leaves their effects to the caller. Each
 * button hands its callback to the popup's `leave` instead of calling it directly.
 */
import { View } from 'react-native';

import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Popup } from '@/ui/Popup';

interface MultiSubmitModalProps {
  onSubmit: () => void;
  onNext: () => void;
  /**
   * Serves the popup's own closing as well as "留在本题", so both must mean that nothing is decided.
   */
  onClose: () => void;
}

/** Asks what is to become of the ticks of a multiple-choice question. */
export function MultiSubmitModal({ onSubmit, onNext, onClose }: MultiSubmitModalProps) {
  return (
    <Popup title="是否提交本题答案" closeIcon shade={0.77} onClose={onClose} style={styles.card}>
      {(leave) => (
        <View style={styles.buttons}>
          <Button title="提交答案" kind="outline" onPress={() => leave(onSubmit)} />
          <Button title="进入下一题" kind="outline" onPress={() => leave(onNext)} />
          <Button title="留在本题" kind="outline" onPress={() => leave(onClose)} />
        </View>
      )}
    </Popup>
  );
}

const styles = createStyles({
  card: { width: 248, height: 272, paddingTop: 32 },
  buttons: { flex: 1, justifyContent: 'space-evenly' },
});
