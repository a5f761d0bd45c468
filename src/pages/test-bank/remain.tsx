/*
 * Lists the unanswered questions of the chapter in the store, combining a loaded status list with
 * the answer card kept there. In a test, a tap on a cell tells `testAnswerChoose` the question's
 * id and goes back; the other ways out just go back.
 */
import { NavigationBar } from '@/components/NavigationBar';
import { readStatusCell, type TestCell } from '@/models/TestCell';
import { withLoading } from '@/platform/dialogs';
import { back, useOneMove, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { useAppSelector } from '@/store';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';
import { useRows } from '@/utils/loading/useRows';

import { testAnswerChoose } from './grid/testAnswerChoose';
import { ChapterGrid } from './records/ChapterGrid';

/** The questions that the practice below this page has yet to answer. */
export default function RemainingQuestionsPage() {
  const { isTest, mode = '' } = useQuery<'/pages/test-bank/remain'>();
  const chapterId = useAppSelector((state) => state.testBank.chapter.id);
  const answerCard = useAppSelector((state) => state.testBank.answerCard);
  // Without a chapter id nothing is requested.
  const cells = useRows(
    () =>
      chapterId
        ? withLoading(Api.chapterTestStatusList({ chapterId, mode }), { text: '加载中...' })
        : undefined,
    readStatusCell,
    { key: chapterId },
  );
  // A second step back would close the running practice.
  const once = useOneMove();

  // Outside a test a tap does nothing. The id is told before the step back, and both run within
  // `once`, so a second tap can do neither.
  function turnTo({ id }: TestCell) {
    if (!isTest) return;
    once(() => {
      testAnswerChoose.tell(id);
      back();
    });
  }

  // A cell stays only if neither source counts it as answered: one with `isAnswer` false still
  // drops out once the card has an entry for its id.
  return (
    <>
      <NavigationBar title="剩余题目" handleBack={() => once(back)} />
      <ChapterGrid
        mode="normal"
        testList={cells.filter(({ id, isAnswer }) => !isAnswer && !answerCard[id])}
        onClickItem={turnTo}
      />
      <BottomBar kind="buttons" bare>
        <Button title="继续答题" onPress={() => once(back)} style={styles.button} />
      </BottomBar>
    </>
  );
}

const styles = createStyles({ button: { flex: 1 } });
