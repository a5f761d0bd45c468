import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { BarPill, NavigationBar } from '@/components/NavigationBar';
import type { TestItem } from '@/models/TestItem';
import { useExitQuestion } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import { createStyles, px } from '@/platform/size';
import { useAsOpenTextBox } from '@/ui/Field/openTextBoxes';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { QuestionPager } from '../questions/QuestionPager';
import { SwipeTipOverlay } from '../questions/SwipeTipOverlay';
import type { Turner } from '../questions/useTurner';
import { QuestionSlide } from './QuestionSlide';
import type { Answers } from './useAnswers';

export const NOT_HANDED_IN = '尚未提交答案，是否退出?';

interface AnsweringProps {
  title: string;
  /** Shows "剩余…题" in the navigation bar. */
  remaining?: { count: number; onPress: () => void };
  /** Asked before leaving also when nothing has been answered yet. */
  exitQuestion?: string;
  turner: Turner;
  answers: Answers;
  /** One for each slide; `undefined` for a question that is not loaded. */
  questions: readonly (TestItem | undefined)[];
  /** The bottom bar. */
  children: ReactNode;
}

/** The frame of the pages that fill an answer card: bar, slides, "上一题" and the way out. */
export function Answering({
  title,
  remaining,
  exitQuestion,
  turner,
  answers,
  questions,
  children,
}: AnsweringProps) {
  const { index } = useObserved(turner.place);
  const hasAnswers = Object.keys(useObserved(answers.card)).length > 0;
  useExitQuestion(hasAnswers, {
    content: exitQuestion ?? NOT_HANDED_IN,
    ownWays: exitQuestion ? 'always' : undefined,
  });

  // A restart into a new version would lose the answers like a typed text.
  useAsOpenTextBox();

  function renderSlide(position: number) {
    const question = questions[position];
    const isLast = position === questions.length - 1;
    return question && <QuestionSlide {...{ question, position, isLast, answers, turner }} />;
  }

  return (
    <>
      <NavigationBar
        title={title}
        customRightComponent={
          remaining && <BarPill title={`剩余${remaining.count}题`} onPress={remaining.onPress} />
        }
      />
      <View style={styles.slides}>
        <QuestionPager turner={turner} count={questions.length} renderSlide={renderSlide} />
        {index > 0 && (
          <Tap hitSlop={px(6)} onPress={turner.previous} style={styles.previous}>
            <Icon name="caret-left-bold" size={12} color="tealText" />
            <Text variant="small" color="tealText" weight="500">
              上一题
            </Text>
          </Tap>
        )}
      </View>
      {children}
      <SwipeTipOverlay storageKey="answerTip" />
    </>
  );
}

const styles = createStyles({
  slides: { flex: 1 },
  previous: {
    position: 'absolute',
    left: 0,
    bottom: 16,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingLeft: 12,
    paddingRight: 14,
    borderTopRightRadius: radius.pill,
    borderBottomRightRadius: radius.pill,
    backgroundColor: color.tealTint,
  },
});
