/*
 * Takes keywords typed as one text and adds them to those of the form that opened this page. The
 * text stays local until the publish button is pressed; `add` then splits it, merges the words
 * into the opener's choices and hands back.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';

import { settings } from '@/base/settings';
import { ComposerFrame, ComposerSection, useOpenersChoices } from '@/components/Composer';
import { RoundMark } from '@/components/Picker/RoundMark';
import { toast } from '@/platform/dialogs';
import { useEvent } from '@/platform/events';
import { keyboardHidden } from '@/platform/keyboard';
import { useExitQuestion, useHandBack } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Field, type TextInputHandle } from '@/ui/Field';

/**
 * Splits at the half-width and the full-width semicolon, trims the pieces and drops empty ones:
 * "a； b;;c" gives a, b and c.
 */
const wordsIn = (text: string) =>
  text
    .split(/[;；]/)
    .map((piece) => piece.trim())
    .filter(Boolean);

/** Further keywords for the case being written. */
export default function KeywordPage() {
  const { keywords } = useOpenersChoices();
  const handBack = useHandBack();
  const [text, setText] = useState('');
  const input = useRef<TextInputHandle>(null);
  // The keyboard can be hidden while the field still has the focus, so the focus is given up along
  // with it.
  useEvent(keyboardHidden, () => input.current?.blur());
  useExitQuestion(text !== '', { ownWays: 'never' });

  // The set drops duplicates and keeps the first order: with a and b already there, "b;c" gives a,
  // b, c. An empty text only brings a message, and the page stays open.
  function add() {
    if (text === '') toast('关键字为空');
    else handBack(() => keywords.set([...new Set([...keywords.get(), ...wordsIn(text)])]));
  }

  return (
    <ComposerFrame title="关键字" publishText="确定添加" onPublish={add}>
      <ComposerSection title="添加关键字">
        <Field
          ref={input}
          multiline
          autoFocus
          height={150}
          placeholder="添加多个关键字时，请用分号隔开，例如：结肠息肉；直肠癌；直肠癌根治术"
          onChangeText={setText}
          left={
            <View style={styles.mark}>
              <RoundMark src={settings.chooserMarks.keyword} icon="plus-bold" ground="idle" />
            </View>
          }
        />
      </ComposerSection>
    </ComposerFrame>
  );
}

const styles = createStyles({
  mark: { alignSelf: 'flex-start', marginTop: 15.5 },
});
