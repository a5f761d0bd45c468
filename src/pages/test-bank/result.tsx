/*
 * Shows the result of a practice with its figures, answer card and ways into the analysis. The
 * reportType of the query decides where things come from: a chapter loads its figures from the
 * server, other types take them from the stored hand-in, and the wrong book and daily types take
 * even their cells from it. The same choice shapes the query handed to the analysis page.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { asNumber } from '@/base/fields';
import { cellsOfReport, readStatusCell } from '@/models/TestCell';
import { withLoading } from '@/platform/dialogs';
import {
  back,
  PageScroll,
  type QueryValues,
  replace,
  open,
  useOneMove,
  useQuery,
} from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { store } from '@/store';
import { Ring } from '@/ui/Ring';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';
import { useRows } from '@/utils/loading/useRows';

import { AnalysisType } from './analysis/AnalysisType';
import { Figures } from './records/Figures';
import { useCurrentBank } from './records/useCurrentBank';
import { AnalysisButtons, CardGrid } from './reports/cardBlock';
import { REPORT_MARGIN, ReportDivider, ReportFrame } from './reports/ReportFrame';
import { ReportType } from './reports/ReportType';
import { isAllRight, readScore, type Score } from './reports/score';

/** The report on the hand-in that has just been stored, or on a whole chapter. */
export default function ReportPage() {
  const query = useQuery<'/pages/test-bank/result'>();
  const chapterId = query.chapterId || '111';
  // A missing reportType counts as a chapter (2); an unknown number such as 9 matches none of the
  // branches and uses the stored figures with cells from the server.
  const type = Number(query.reportType || ReportType.chapter);
  const { mode = '' } = query;
  const isChapter = type === ReportType.chapter;
  const listsItself = type === ReportType.wrongBook || type === ReportType.daily;
  const once = useOneMove();
  const { bottom } = useSafeArea();
  const { bank } = useCurrentBank();

  // Read once: a later hand-in belongs to another report.
  const [stored] = useState(() => store.getState().testBank.answerReport);
  const handIn = readScore(stored);
  // Only a chapter is asked for. Until its figures arrive, readScore(undefined) fills in with
  // empty texts, so nothing below has to check for undefined.
  const { value: chapterScore = readScore(undefined) } = useLoaded(
    () => (isChapter ? Api.getTestResult({ chapter_id: chapterId }) : undefined),
    readScore,
  );
  const score = isChapter ? chapterScore : handIn;

  // Only a report of type handIn asks for its one attempt; for a chapter or an unknown type an
  // empty timeId is sent.
  const asked = { chapterId, timeId: type === ReportType.handIn ? handIn.timeId : '', mode };
  const loadedCells = useRows(
    () => (listsItself ? undefined : withLoading(Api.chapterTestStatusList(asked), { text: '加载中...' })),
    readStatusCell,
    { followsChanges: false },
  );
  const cells = listsItself ? cellsOfReport(stored) : loadedCells;

  // Shared by all ways into the analysis. For example, reportType 4 with attempt 77 and a tap on
  // question 70003 gives type 3, testId 70003 and timeId 77, while a chapter sends its own type 2
  // and an empty timeId.
  const analysis = (of?: Pick<QueryValues<'/pages/test-bank/analyze'>, 'testId' | 'isFalseTest'>) => ({
    chapterId,
    type: listsItself ? AnalysisType.report : type,
    ...of,
    timeId: isChapter ? '' : handIn.timeId,
    mode,
  });

  // The wrong book is reached by going back; for other types the analysis replaces the report, so
  // going back from there does not land on it again.
  function showWrong() {
    if (type === ReportType.wrongBook) once(back);
    else replace('/pages/test-bank/analyze', analysis({ isFalseTest: 1 }));
  }

  return (
    <ReportFrame title={isChapter ? '本章报告' : '本次报告'}>
      <View style={styles.report}>
        <Text variant="title" numberOfLines={1} style={styles.heading}>
          {type === ReportType.daily ? `${bank.name}每日练习` : score.heading}
        </Text>
        {type === ReportType.daily && (
          <Text variant="small" color="meta">{`${score.timeMessage} ${score.checkInMessage}`}</Text>
        )}
        <Counts score={score} scope={isChapter ? '章' : '次'} />
      </View>
      <ReportDivider />
      <PageScroll>
        <CardGrid
          interval={35}
          cells={cells.filter((cell) => cell.isAnswer)}
          onCell={({ id }) => open('/pages/test-bank/analyze', analysis({ testId: id }))}
        />
      </PageScroll>
      <View style={{ paddingBottom: bottom }}>
        <AnalysisButtons
          onAll={() => replace('/pages/test-bank/analyze', analysis())}
          onWrong={isAllRight(handIn) ? undefined : showWrong}
          wrongTitle={type === ReportType.wrongBook ? '返回错题本' : undefined}
        />
      </View>
    </ReportFrame>
  );
}

/**
 * A rate of up to three characters, such as '100', keeps the large type; '66.7' has four and gets
 * the smaller one. The line height of 24 is the same in both, so the caption below does not shift.
 */
function Counts({ score, scope }: { score: Score; scope: string }) {
  return (
    <View style={styles.counts}>
      <View style={styles.lines}>
        <View style={styles.pair}>
          <Figures>{`本${scope}共：${score.testCount}题`}</Figures>
          <Figures>{`正确：${score.correctCount}题`}</Figures>
        </View>
        <Figures>{`用时：${score.totalTime}`}</Figures>
        <Figures>{`平均用时：${score.averageTime}`}</Figures>
      </View>
      <Ring percent={asNumber(score.rate)}>
        <Text
          variant="headline"
          numberOfLines={1}
          style={score.rate.length > 3 ? styles.longRate : styles.rate}
        >
          {`${score.rate}%`}
        </Text>
        <Text color="meta" style={styles.caption}>
          正确率
        </Text>
      </Ring>
    </View>
  );
}

const styles = createStyles({
  report: { paddingTop: 22, paddingHorizontal: REPORT_MARGIN },
  heading: { minHeight: 24, fontSize: 17 },
  counts: { flexDirection: 'row', alignItems: 'center', marginTop: 12 },
  lines: { flex: 1, minWidth: 0, gap: 8 },
  pair: { flexDirection: 'row', gap: 20 },
  rate: { lineHeight: 24 },
  longRate: { fontSize: 16, lineHeight: 24 },
  caption: { fontSize: 10, lineHeight: 14 },
});
