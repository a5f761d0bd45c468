import { NavigationBar } from '@/components/NavigationBar';
import { readStatusCell } from '@/models/TestCell';
import { withLoading } from '@/platform/dialogs';
import { open, PageScroll, type QueryValues, useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';
import { useRows } from '@/utils/loading/useRows';

import { AnalysisType } from './analysis/AnalysisType';
import { AnalysisButtons, CardGrid } from './reports/cardBlock';
import { isAllRight, readScore } from './reports/score';

/** The answer card of one unit of a mock exam. */
export default function MockExamCardPage() {
  const chapterId = useQuery<'/pages/test-bank/mock-test-card'>().testId || '0';
  const { value: score = readScore(undefined) } = useLoaded(
    () => Api.getTestResult({ chapter_id: Number.parseInt(chapterId, 10) }),
    readScore,
  );
  const cells = useRows(
    () => withLoading(Api.chapterTestStatusList({ chapterId, mode: undefined }), { mask: true }),
    readStatusCell,
    { followsChanges: false },
  );
  const { bottom } = useSafeArea();

  const analyse = (of: QueryValues<'/pages/test-bank/analyze'>, mode = '') =>
    open('/pages/test-bank/analyze', { chapterId, ...of, timeId: score.timeId, mode });

  return (
    <>
      <NavigationBar title="答题卡" />
      <PageScroll contentContainerStyle={{ paddingBottom: bottom }}>
        <CardGrid
          cells={cells}
          margin={18}
          interval={40}
          onCell={({ id }) => analyse({ type: AnalysisType.paper, testId: id }, '0')}
        />
        <AnalysisButtons
          onAll={() => analyse({ type: AnalysisType.paper })}
          onWrong={
            isAllRight(score) ? undefined : () => analyse({ type: AnalysisType.chapter, isFalseTest: 1 })
          }
          wrongKind="outline"
        />
      </PageScroll>
    </>
  );
}
