/*
 * Shows the solved form of the question that testId names, and a bar of tools below it once the
 * question has loaded. With isShowNext at '1', which is also the default, the page is one step in
 * a run over the card in the store: the title shows the progress, and the next action leads to the
 * answer page. With another value it stands alone under a fixed title.
 */
import { View } from 'react-native';

import { settings } from '@/base/settings';
import { BarPill, NavigationBar } from '@/components/NavigationBar';
import { TestItem } from '@/models/TestItem';
import { back, replace, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useAppSelector } from '@/store';

import { SolvedQuestion } from './analysis/SolvedQuestion';
import { SolvedBar } from './questions/tools';
import { useQuestions } from './questions/useQuestions';

const NO_QUESTION = new TestItem();

/** The analysis of one question: by itself, or as a step of the single-question mode. */
export default function SingleAnalyzePage() {
  const { testId = '', chapterId = '', isShowNext = '1' } = useQuery<'/pages/test-bank/single-analyze'>();
  const cardList = useAppSelector((state) => state.card.cardList);
  const { current: question } = useQuestions(testId, { chapterId });
  const isStep = isShowNext === '1';

  // A question that is not on the card is followed by the card's first.
  const next = isStep && question && cardList[cardList.findIndex(({ id }) => id === testId) + 1];
  // Replacing the page keeps the stack from growing with each question, and back does not return
  // to this analysis. On a card of three, the question at index 2 looks up index 3, finds
  // undefined, and so gets no next action.
  const answerNext = next
    ? () => replace('/pages/test-bank/single-answer', { chapterId, testId: next.id })
    : undefined;

  return (
    <>
      <NavigationBar
        title={isStep ? `${question?.index ?? 0}/${cardList.length}` : '解析'}
        customRightComponent={isStep && <BarPill title="结束答题" icon="sign-out" onPress={back} />}
      />
      <View style={styles.body}>
        <SolvedQuestion testId={testId} question={question ?? NO_QUESTION} nextQuestion={answerNext} />
      </View>
      {question && (
        <SolvedBar
          testId={testId}
          question={question}
          chapterId={chapterId}
          thumbnail={settings.practiceThumbnails.analysis}
        />
      )}
    </>
  );
}

const styles = createStyles({
  body: { flex: 1 },
});
