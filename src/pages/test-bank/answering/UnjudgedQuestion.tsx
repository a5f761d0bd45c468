import { useState } from 'react';
import { ScrollView } from 'react-native';

import type { TestItem } from '@/models/TestItem';
import { createStyles } from '@/platform/size';

import { SubmitButton } from '../questions/SubmitButton';
import { afterTap, TestView } from '../TestView';

interface UnjudgedQuestionProps {
  question: TestItem;
  isInView: boolean;
  /** The choice that was sent last. Any other is dropped when the question is swiped out of view. */
  submitted?: readonly number[];
  takesTaps: () => boolean;
  onSubmit: (chosen: readonly number[]) => void;
}

const NONE: readonly number[] = [];

/** A question of the single-question mode. It holds its own choice, so that a tap renders no other slide. */
export function UnjudgedQuestion(props: UnjudgedQuestionProps) {
  const { question, isInView, submitted = NONE, takesTaps, onSubmit } = props;
  const [chosen, setChosen] = useState(submitted);
  if (!isInView && chosen !== submitted) setChosen(submitted);

  function select(option: number) {
    if (takesTaps()) setChosen((former) => afterTap(question, former, option));
  }

  return (
    <ScrollView contentContainerStyle={styles.slide}>
      <TestView mode="normal" testItem={question} chosen={chosen} onSelect={select} />
      <SubmitButton onPress={() => takesTaps() && onSubmit(chosen)} />
    </ScrollView>
  );
}

const styles = createStyles({
  slide: { paddingBottom: 56 },
});
