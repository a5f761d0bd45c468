/*
 * Shows one solved question per slide, with its number in the title and a bar of tools below.
 * `useAnalysisList` supplies the cells, and the position from `useTurner` selects the one in view.
 * Its id drives `useQuestions`, whose map fills the slides and whose `current` feeds the bar.
 */
import { BarPill, NavigationBar } from '@/components/NavigationBar';
import { replace, useQuery } from '@/platform/navigation';

import { SolvedQuestion } from './analysis/SolvedQuestion';
import { useAnalysisList } from './analysis/useAnalysisList';
import { QuestionPager } from './questions/QuestionPager';
import { SwipeTipOverlay } from './questions/SwipeTipOverlay';
import { SolvedBar } from './questions/tools';
import { useQuestions } from './questions/useQuestions';
import { useTurner } from './questions/useTurner';

/** The analyses of a list of questions, one to a slide. */
export default function AnalyzePage() {
  const list = useAnalysisList(useQuery<'/pages/test-bank/analyze'>());
  // The slides start anew when the list arrives, so that they open at the question asked for.
  return (
    <>
      <Analyses key={list.entries.length} {...list} />
      <SwipeTipOverlay storageKey="analyzeTip" />
    </>
  );
}

function Analyses({ entries, total, hasChapter }: ReturnType<typeof useAnalysisList>) {
  const { chapterId = '', mode = '', isDaily = '0', testId, postId } = useQuery<'/pages/test-bank/analyze'>();
  // `testId` is tried before `postId`, and -1 means that an id is not in the list. Found places of
  // [-1, 4] start at slide 4; two misses leave `start` undefined.
  const start = [testId, postId]
    .map((id) => entries.findIndex((entry) => entry.id === id))
    .find((at) => at >= 0);
  const [position, turner] = useTurner(start);
  // Undefined while the list is empty: the title then begins with 0 and the bar is left out.
  const entry = entries[position];
  const { questions, current, askForCurrent } = useQuestions(entry?.id, { chapterId, mode }, '加载中');

  function renderSlide(at: number) {
    const id = entries[at]?.id ?? '';
    return <SolvedQuestion testId={id} question={questions.get(id)} />;
  }

  // The card replaces this page, so going back from it does not return to the analyses.
  const showCard = () => replace('/pages/test-bank/card', { chapterId, mode, isDaily });

  return (
    <>
      <NavigationBar
        title={`${entry?.index ?? 0}/${total}`}
        customRightComponent={hasChapter && <BarPill title="全部题目" onPress={showCard} />}
      />
      <QuestionPager turner={turner} count={entries.length} renderSlide={renderSlide} />
      {entry && (
        <SolvedBar testId={entry.id} question={current} chapterId={chapterId} onMissing={askForCurrent} />
      )}
    </>
  );
}
