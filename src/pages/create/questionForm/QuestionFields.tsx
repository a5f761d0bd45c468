import type { ComponentProps, Dispatch, SetStateAction } from 'react';
import { View } from 'react-native';

import { ComposerSection, LONGEST_TEXT } from '@/components/Composer';
import { createStyles } from '@/platform/size';
import { Field, type TextInputProps } from '@/ui/Field';
import { Icon, type IconName } from '@/ui/Icon';
import { Text } from '@/ui/Text';

import { endsAsQuestion, lacksQuestionMark, withoutQuestionMark, withQuestionMark } from './questionMarks';

const LONGEST_QUESTION = 50;

interface QuestionTitleProps {
  title: string;
  setTitle: Dispatch<SetStateAction<string>>;
  /** The title has got its question mark, typed or added. */
  onAsked: () => void;
}

export function QuestionTitle({ title, setTitle, onAsked }: QuestionTitleProps) {
  function write(text: string) {
    setTitle(text);
    if (endsAsQuestion(text) && withoutQuestionMark(text.trim()) !== '') onAsked();
  }

  function leave() {
    // From the newest title: the keystroke that takes the keyboard away may not have been drawn yet.
    setTitle(withQuestionMark);
    if (lacksQuestionMark(title)) onAsked();
  }

  return (
    <ComposerSection title="提出问题">
      <TipField
        icon="question"
        tip="清晰的描述问题"
        maxLength={LONGEST_QUESTION}
        value={title}
        onChangeText={write}
        onBlur={leave}
        inputStyle={styles.title}
      />
      <View style={styles.hints}>
        <Text variant="meta" color="meta">
          问题10-50字，尽量描述清楚问题的内容
        </Text>
        <Text variant="meta" color="meta">
          内容描述清晰将得到推荐更快被他人回答
        </Text>
      </View>
    </ComposerSection>
  );
}

export function QuestionDescription(props: Pick<TextInputProps, 'value' | 'onChangeText'>) {
  return (
    <ComposerSection title="问题补充说明">
      <TipField
        icon="note-pencil"
        tip="问题的补充描述"
        maxLength={LONGEST_TEXT}
        inputStyle={styles.description}
        {...props}
      />
    </ComposerSection>
  );
}

/** A box whose placeholder begins with an icon. */
function TipField({ icon, tip, ...input }: ComponentProps<typeof Field> & { icon: IconName; tip: string }) {
  return (
    <View>
      <Field multiline aria-label={tip} {...input} />
      {!input.value && (
        <View aria-hidden style={styles.tip}>
          <Icon name={icon} size={17} color="hint" />
          <Text variant="reading" color="hint">
            {tip}
          </Text>
        </View>
      )}
    </View>
  );
}

const styles = createStyles({
  title: { minHeight: 72 },
  // No taller than the room above a small phone's keyboard: a longer text scrolls with its caret.
  description: { minHeight: 124, maxHeight: 250 },
  hints: { gap: 1, marginTop: -4 },
  tip: {
    position: 'absolute',
    top: 10,
    left: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    pointerEvents: 'none',
  },
});
