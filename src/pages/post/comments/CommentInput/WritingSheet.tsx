import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { useIsShown } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Chip } from '@/ui/Chip';
import { TextInput, type TextInputHandle } from '@/ui/Field';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { type SendForm, useSendForm } from '@/utils/forms/useSendForm';

import { type CommentDraft, LONGEST_COMMENT } from './useCommentDraft';

/** A field that is still fading in does not get the keyboard on every phone. */
const FOCUS_AFTER_MS = 200;

/** How a draft is sent, and what the member is told as the sheet closes. */
export type DraftForm = Omit<SendForm, 'content'>;

interface WritingSheetProps {
  draft: CommentDraft;
  placeholder: string;
  hidesMention?: boolean;
  form: DraftForm;
}

/** The sheet on the keyboard in which a draft is written, while that is shown. */
export function WritingSheet(props: WritingSheetProps) {
  if (!props.draft.isShown) return null;
  return (
    <Sheet fades onClose={props.draft.hide}>
      <Editor {...props} />
    </Sheet>
  );
}

function useFocusSoon() {
  const field = useRef<TextInputHandle>(null);
  const isPageShown = useIsShown();
  useEffect(() => {
    if (!isPageShown) return undefined;
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER_MS);
    return () => clearTimeout(timer);
  }, [isPageShown]);
  return field;
}

function Editor({ draft, placeholder, hidesMention = false, form }: WritingSheetProps) {
  const text = useObserved(draft.text);
  const field = useFocusSoon();
  // Left to itself, a new field puts the caret before the text that it starts with.
  const [hasBegun, setHasBegun] = useState(false);

  const [send] = useSendForm({
    ...form,
    content: text,
    leave(...leaving) {
      form.leave?.(...leaving);
      draft.finish();
    },
  });

  return (
    <>
      <TextInput
        ref={field}
        multiline
        maxLength={LONGEST_COMMENT}
        placeholder={placeholder}
        value={text}
        selection={hasBegun ? undefined : { start: text.length, end: text.length }}
        onFocus={() => setHasBegun(true)}
        onChangeText={draft.text.set}
        style={styles.field}
      />
      <View style={styles.bar}>
        {!hidesMention && <Chip title="@朋友" onPress={draft.pickMember} />}
        <Text variant="small" color="meta" style={styles.counter}>{`${text.length}/${LONGEST_COMMENT}`}</Text>
        <Button title="发送" size={32} onPress={send} />
      </View>
    </>
  );
}

const styles = createStyles({
  field: { minHeight: 104, maxHeight: 175, marginTop: 14, paddingHorizontal: space.gutter, lineHeight: 25 },
  bar: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: space.gutter },
  counter: { flex: 1, textAlign: 'right', fontVariant: ['tabular-nums'] },
});
