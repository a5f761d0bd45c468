/*
 * Shows the report on a generated test: the score card, a grid of answered questions, buttons to
 * the analyses and, for a team test, a ranking and an invitation bar. The report, the test's
 * details and the ranking are loaded separately for the same chapterId, and the page fills in as
 * they arrive. isTeam and pageType from the query steer the layout and the kind of analysis that
 * opens, and isTeam also picks the code on the poster.
 */
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { TestChapter } from '@/models/TestChapter';
import { useCurrentUser } from '@/models/User';
import { open, pageAddress, type QueryValues, switchTab, useOpen, useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { accepted, fieldsOf, rowsAs } from '@/services/response';
import { BottomBar } from '@/ui/BottomBar';
import { qrLink } from '@/utils/links/handleUrl';
import { useLoaded } from '@/utils/loading/useLoaded';

import { AnalysisType } from './analysis/AnalysisType';
import { isCollegeYear } from './records/bankKinds';
import { InviteButton, teamInvitation } from './records/invitation';
import { RankingTitle, readRankingRow, UserCell } from './records/ranking';
import { useCurrentBank } from './records/useCurrentBank';
import { AnalysisButtons, CardGrid } from './reports/cardBlock';
import { compositionOf, headOf } from './reports/generatedTexts';
import { ReportCard } from './reports/ReportCard';
import { ReportDivider, ReportFrame } from './reports/ReportFrame';
import { EARLIER_REPORT, ReportType } from './reports/ReportType';
import { isAllRight } from './reports/score';
import { useGeneratedReport } from './reports/useGeneratedReport';
import { codeAmongPictures, useReportPoster } from './reports/useReportPoster';

/**
 * The same path types the query and builds the link in the QR code, so a scanned code leads back
 * to this page.
 */
const PATH = '/pages/test-bank/smart-test-result';
const RANKING_MARGIN = 12;
const NO_TEST = new TestChapter();

/** The report on a daily practice, a smart test or a team test. */
export default function GeneratedTestReportPage() {
  const query = useQuery<typeof PATH>();
  const chapterId = query.chapterId || '111';
  // A query without pageType counts as fresh: Number(undefined) is NaN, which differs from any
  // value.
  const isFresh = Number(query.pageType) !== EARLIER_REPORT;
  const isTeam = query.isTeam === '1';
  const myId = useCurrentUser()?.id;
  const { bank } = useCurrentBank();
  const { bottom } = useSafeArea();

  // The QR code of another member's report leads to the test bank.
  useOpen(() => query.userId && query.userId !== myId && switchTab('/pages/test-bank/index'));

  const { report, cells } = useGeneratedReport({ chapterId, isFresh, isTeam });
  // Until the details arrive, NO_TEST lets the texts below read test without a check, and isLate
  // tells compositionOf that they are still on the way.
  const { value: test = NO_TEST, isLoading: isLate } = useLoaded(
    () => Api.testUnit_details({ chapter_id: chapterId }),
    TestChapter.parseJson,
  );
  const ranking = usePagedListLoader({
    requestMethod: Api.teamTestRank,
    requestData: { chapter_id: chapterId },
    handleData: rowsAs(readRankingRow),
  });

  const head = report && headOf(report, { bank, test, isTeam });
  // The code is fetched by a callback, as it differs by kind. A team test takes it from its share
  // images. A personal report asks for a QR code whose link carries this member's id and marks the
  // report as an earlier one; the userId in it is what the redirect above compares when somebody
  // opens the link.
  const [save, poster] = useReportPoster(head, async () => {
    if (isTeam) return codeAmongPictures(await Api.teamTestShareImage({ tagId: chapterId }));
    const info = qrLink(
      pageAddress(PATH, { reportType: ReportType.daily, pageType: EARLIER_REPORT, chapterId, userId: myId }),
    );
    const response = await Api.generateCommonQr({ info });
    // A response that is not accepted gives undefined, so the poster's maker has to cope without
    // an address.
    return accepted(response) ? fieldsOf(response).text('url') : undefined;
  });

  // The spread comes after chapterId and could override it, while timeId and mode come last and
  // win over the same keys in it. Before the report has loaded, timeId is undefined.
  const analyse = (of: QueryValues<'/pages/test-bank/analyze'>, mode = '') =>
    open('/pages/test-bank/analyze', { chapterId, ...of, timeId: report?.timeId, mode });

  // Cells without an answer are left out of the grid. A tapped cell opens at its own question: a
  // fresh personal report uses AnalysisType.report, while team tests and earlier reports use
  // AnalysisType.paper. The action for wrong answers goes away only when a loaded report is all
  // right, so it is there while the report is still loading.
  const header = (
    <>
      {report && head && (
        <>
          <ReportCard
            head={head}
            composition={compositionOf(report, { bank, test, isTeam, isLate })}
            onSave={save}
          />
          <ReportDivider />
        </>
      )}
      <CardGrid
        cells={cells.filter((cell) => cell.isAnswer)}
        onCell={({ id }) =>
          analyse({ type: isFresh && !isTeam ? AnalysisType.report : AnalysisType.paper, testId: id }, '0')
        }
      />
      <AnalysisButtons
        onAll={() => analyse({ type: AnalysisType.paper })}
        onWrong={
          report && isAllRight(report)
            ? undefined
            : () => analyse({ type: isTeam ? AnalysisType.chapter : AnalysisType.paper, isFalseTest: 1 })
        }
        wrongKind={isTeam ? 'outline' : 'main'}
      />
      {isTeam && <RankingTitle margin={RANKING_MARGIN} />}
    </>
  );

  // The list carries the header for a personal report too, where null for empty and loading keeps
  // it from adding notices below. A rank is the position plus one, so the first row gets 1 and any
  // sort in the row is overridden. The bottom inset is added only when no BottomBar stands below
  // the list. The invitation takes the test's time when the report has no date.
  return (
    <ReportFrame title="答题报告" tone="pale">
      <PagedList
        loader={ranking}
        header={header}
        pullDown={false}
        empty={isTeam ? undefined : null}
        loading={isTeam ? undefined : null}
        renderItem={(row, position) => (
          <UserCell item={{ ...row, sort: position + 1 }} margin={RANKING_MARGIN} />
        )}
        contentContainerStyle={{ paddingBottom: isTeam ? 0 : bottom }}
      />
      {isTeam && (
        <BottomBar kind="buttons">
          <InviteButton
            title="邀请好友一起来答"
            kind="main"
            paperId={chapterId}
            invitation={teamInvitation(
              isCollegeYear(bank) ? test.systemText : bank.wrongBookName,
              report?.date || test.time,
              report?.testCount ?? '',
            )}
            style={styles.invite}
          />
        </BottomBar>
      )}
      {poster}
    </ReportFrame>
  );
}

const styles = createStyles({ invite: { flex: 1 } });
