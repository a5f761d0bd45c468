/*
 * Shows a question with its options and passes taps on to the shared answer card. The card decides
 * whether a choice is taken, and its result decides whether the turner moves on. Multiple-choice
 * questions also get a submit button.
 */
import { memo, useSyncExternalStore } from 'react';
import { ScrollView } from 'react-native';

import type { TestItem } from '@/models/TestItem';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

import { SubmitButton } from '../questions/SubmitButton';
import type { Turner } from '../questions/useTurner';
import { TestView } from '../TestView';
import type { Answers } from './useAnswers';

interface QuestionSlideProps {
  question: TestItem;
  position: number;
  isLast: boolean;
  answers: Answers;
  turner: Turner;
}

/** One question to answer. It subscribes to its own choice, so that a tap renders no other slide. */
export const QuestionSlide = memo(function QuestionSlide(props: QuestionSlideProps) {
  const { question, position, isLast, answers, turner } = props;
  // React compares the snapshots by identity, so `chosenFor` must return the same value until this
  // question's choice changes.
  const chosen = useSyncExternalStore(answers.card.subscribe, () => answers.chosenFor(question));

  function select(option: number) {
    // The check comes first, so a tap on a slide that is not at rest reaches neither the card nor
    // the turner.
    if (turner.restsOn(position) && answers.select(question, option)) turner.next();
  }

  function submit() {
    // `isLast` is tested after the submission, so the last question is still submitted and only
    // the turn is left out.
    if (turner.restsOn(position) && answers.submit(question) && !isLast) turner.nextSoon();
  }

  return (
    <ScrollView contentContainerStyle={styles.slide}>
      <TestView mode="normal" testItem={question} chosen={chosen} onSelect={select} />
      {question.isMultiSelection && (
        <>
          <SubmitButton soft onPress={submit} />
          <Text variant="meta" color="meta" style={styles.hint}>
            本题为多选题
          </Text>
        </>
      )}
    </ScrollView>
  );
});

const styles = createStyles({
  // "上一题" never hides the last option.
  slide: { paddingBottom: 64 },
  hint: { marginTop: 10, textAlign: 'center' },
});
