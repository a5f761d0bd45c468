import type { TestItem } from '@/models/TestItem';
import { toast } from '@/platform/dialogs';
import { createStyles } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';

import { CollectTool, WideButton } from '../questions/tools';
import type { Turner } from '../questions/useTurner';
import type { AnswerCard } from './useAnswers';

export const LAST_QUESTION = '这是最后一题，请交卷';

interface DailyBarProps {
  questions: readonly TestItem[];
  position: number;
  card: AnswerCard;
  turner: Turner;
  onHandIn: () => void;
}

/** The bar of daily, smart, team and mock tests, which are handed in only when they are complete. */
export function DailyBar({ questions, position, card, turner, onHandIn }: DailyBarProps) {
  const question = questions[position];
  /** A question without options has no answer to wait for. */
  const isDone = ({ id, options }: TestItem) => id in card || options.length === 0;
  // The list is whole, while the server's count of open questions can be late, or 0 for a test taken before.
  const isComplete = questions.length > 0 && questions.every(isDone);

  function next() {
    if (!question || !turner.restsOn(position)) return;
    if (!isDone(question)) toast('请选择一个答案');
    else if (position < questions.length - 1) turner.next();
    else {
      toast(LAST_QUESTION);
      // A question that was skipped keeps the test from being handed in.
      turner.jumpTo(questions.findIndex((one) => !isDone(one)));
    }
  }

  return (
    <BottomBar style={styles.bar}>
      <CollectTool question={question} />
      <WideButton title={isComplete ? '交卷' : '下一题'} onPress={isComplete ? onHandIn : next} />
    </BottomBar>
  );
}

const styles = createStyles({
  bar: { gap: 20, paddingLeft: 2 },
});
