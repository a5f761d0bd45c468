import { useState } from 'react';
import { ScrollView } from 'react-native';

import type { TestItem } from '@/models/TestItem';
import { createStyles } from '@/platform/size';

import { SubmitButton } from '../questions/SubmitButton';
import { afterTap, TestView } from '../TestView';

interface UnjudgedQuestionProps {
  question: TestItem;
  /** The choice is dropped when the question is swiped out of view. */
  isInView: boolean;
  takesTaps: () => boolean;
  onSubmit: (chosen: readonly number[]) => void;
}

/** A question of the single-question mode. It holds its own choice, so that a tap renders no other slide. */
export function UnjudgedQuestion({ question, isInView, takesTaps, onSubmit }: UnjudgedQuestionProps) {
  const [chosen, setChosen] = useState<readonly number[]>([]);
  if (!isInView && chosen.length > 0) setChosen([]);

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
