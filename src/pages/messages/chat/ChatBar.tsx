import { useRef } from 'react';
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { pickImage, takePhoto } from '@/platform/media';
import { type Observed, useObserved } from '@/platform/observed';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { TextInput, type TextInputHandle } from '@/ui/Field';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import type { Outgoing } from './outbox';

const SOURCES = [
  { label: '照片', icon: 'image-duotone', pick: pickImage },
  { label: '拍摄', icon: 'camera-duotone', pick: takePhoto },
] as const;

interface ChatBarProps {
  draft: Observed<string>;
  isPanelOpen: boolean;
  setPanelOpen: (isOpen: boolean) => void;
  onFocus: () => void;
  send: (message: Outgoing) => void;
}

/** The text box, and the panel for pictures under it. It alone follows the text, so that typing renders no bubble. */
export function ChatBar({ draft, isPanelOpen, setPanelOpen, onFocus, send }: ChatBarProps) {
  const field = useRef<TextInputHandle>(null);
  const text = useObserved(draft);
  const { bottom } = useSafeArea();

  function sendText() {
    if (!text) return;
    draft.set('');
    setPanelOpen(false);
    send({ msgType: 'text', content: text });
  }

  async function sendPicture(pick: () => Promise<string | undefined>) {
    const imagePath = await pick();
    if (!imagePath) return;
    setPanelOpen(false);
    send({ msgType: 'image', imagePath });
  }

  function togglePanel() {
    field.current?.blur();
    setPanelOpen(!isPanelOpen);
  }

  function focus() {
    setPanelOpen(false);
    onFocus();
  }

  return (
    <View style={[styles.bar, { paddingBottom: bottom }]}>
      <View style={styles.row}>
        <TextInput
          ref={field}
          aria-label="消息"
          multiline
          blurOnSubmit
          enablesReturnKeyAutomatically
          returnKeyType="send"
          value={text}
          onChangeText={draft.set}
          onFocus={focus}
          onSubmitEditing={sendText}
          style={styles.field}
        />
        <Tap label="发送图片" aria-expanded={isPanelOpen} onPress={togglePanel} style={styles.plus}>
          <Icon name="plus-circle" size={27} />
        </Tap>
      </View>
      {isPanelOpen && (
        <View style={styles.panel}>
          {SOURCES.map(({ label, icon, pick }) => (
            <Tap key={label} onPress={() => sendPicture(pick)} style={styles.cell}>
              <View style={styles.square}>
                <Icon name={icon} size={28} />
              </View>
              <Text variant="meta" color="ink2">
                {label}
              </Text>
            </Tap>
          ))}
        </View>
      )}
    </View>
  );
}

const CELL_HEIGHT = 96;

const styles = createStyles({
  bar: { borderTopWidth: space.hair, borderTopColor: color.barLine, backgroundColor: color.white },
  row: { flexDirection: 'row', alignItems: 'flex-end', paddingLeft: space.gutter },
  field: {
    flex: 1,
    minHeight: 34,
    maxHeight: 86,
    marginVertical: 9,
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderRadius: 17,
    lineHeight: 22,
    backgroundColor: color.fill,
  },
  plus: { width: 56, height: 52, alignItems: 'center', justifyContent: 'center' },
  // Room for two rows of four, of which two cells are in use.
  panel: { height: 2 * CELL_HEIGHT, flexDirection: 'row', alignItems: 'flex-start' },
  cell: { width: '25%', height: CELL_HEIGHT, alignItems: 'center', justifyContent: 'center', gap: 6 },
  square: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    backgroundColor: color.fill,
  },
});
