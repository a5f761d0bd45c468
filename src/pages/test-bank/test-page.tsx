/*
 * Shows a paper before it is begun: a card with its facts, an invitation to share and a way to
 * start. The query picks one of two bodies, and both load the same details by the paper's id. The
 * team body adds what the set-up left in the store, while the mock body adds the exam's units, a
 * cached exam and a ranking. Either way, starting goes through begin to the answer page.
 */
import { fields } from '@/base/fields';
import { settings } from '@/base/settings';
import { NavigationBar } from '@/components/NavigationBar';
import { PagedList } from '@/components/PagedList';
import type { TestBank } from '@/models/TestBank';
import { TestChapter } from '@/models/TestChapter';
import { PageScroll, type QueryValues, restart, useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { Api } from '@/services/api';
import { useAppSelector } from '@/store';
import { useLoaded } from '@/utils/loading/useLoaded';

import { cachedExams } from './mock/cache';
import { nextUnit, readExam, sittingOf } from './mock/exam';
import { useExamRanking, useListing } from './mock/examHooks';
import { PaperCard } from './mock/PaperCard';
import { isCollegeYear, ranksByScore } from './records/bankKinds';
import { invitationOf, paperTitle, teamInvitation } from './records/invitation';
import { RankingTitle, UserCell } from './records/ranking';
import { useCurrentBank } from './records/useCurrentBank';

const PATH = '/pages/test-bank/test-page';
const UNNAMED = '试卷题目组合';
/** Papers whose date on the server is not the one to show. */
const FIXED_DATES: Record<string, string> = { 28589: '2021-12-10' };

/** A team test or a mock exam before it is answered. */
export default function TestPaperPage() {
  // Any non-empty isMockTest picks the mock body. Both bodies are declared at module level, so a
  // new render keeps the chosen one mounted along with its state.
  const { chapterId, isMockTest } = useQuery<typeof PATH>();
  const Paper = isMockTest ? MockPaper : TeamPaper;
  return (
    <>
      <NavigationBar title="试卷" />
      <Paper paperId={chapterId || '0'} />
    </>
  );
}

interface PaperProps {
  paperId: string;
}

type Details = ReturnType<typeof readDetails>;

function readDetails(json: unknown) {
  const from = fields(json);
  const paper = TestChapter.parseJson(from.raw('directory'));
  // Everything from the first space on is cut off and the hyphens become dots, so '2022-03-05
  // 08:30:00' gives '2022.03.05'. An entry in FIXED_DATES wins over this and is used as it is
  // written there.
  const created = from.at('directory').at('extra').text('created_at').replace(/ .*/, '').replaceAll('-', '.');
  return { paper, testCount: from.count('test_count'), date: FIXED_DATES[paper.id] ?? created };
}

const useDetails = (paperId: string) =>
  useLoaded(() => Api.testUnit_details({ chapter_id: paperId }), readDetails);

/** In the place of all pages above the tabs. */
const begin = (paper: QueryValues<'/pages/test-bank/answer'>) => restart('/pages/test-bank/answer', paper);

const typeLine = (bank: TestBank) => `类型：${bank.wrongBookName}${isCollegeYear(bank) ? '本科期末' : ''}`;

function TeamPaper({ paperId }: PaperProps) {
  const { bank, bankId } = useCurrentBank();
  const { topicType, isTeam } = useQuery<typeof PATH>();
  const { value: details, isLoading, need: needDetails } = useDetails(paperId);
  const { listing } = useListing(paperId, bankId);
  // What the set-up stored belongs to the paper that it made, not to one that a link names.
  const stored = useAppSelector((state) => state.testBank.infoInSmartTest);
  // The details come in as a parameter because invitationTo also runs on details that were just
  // awaited, before a render has put them into the variable. The empty chapter at the end lets the
  // lines below read its texts while nothing is known.
  const madeOf = (known: Details | undefined) =>
    stored.id === paperId ? stored : (known?.paper ?? new TestChapter());
  const made = madeOf(details);
  // A count of 0 becomes empty text as well, so the card never states zero questions.
  const count = String(details?.testCount || '');

  // Without details the title stays undefined, because a title built then would lack the date and
  // the count. The card's need callback awaits the details and builds the invitation anew.
  function invitationTo(known: Details | undefined) {
    const name = isCollegeYear(bank) ? madeOf(known).systemText : bank.wrongBookName;
    const built = teamInvitation(name, known?.date ?? '', String(known?.testCount || ''));
    return invitationOf(listing, { ...built, title: known && built.title });
  }

  // For the system and the chapter, loaded details win over what was stored; the year and the
  // creator come from made alone. The year entry is false when its text contains 全部. The fixed
  // date at the end waits until loading is over, or it would show briefly before the real one.
  return (
    <PageScroll>
      <PaperCard
        paperId={paperId}
        title={UNNAMED}
        lines={[
          typeLine(bank),
          `${isCollegeYear(bank) ? '学科' : '系统'}：${details?.paper.systemText || made.systemText}`,
          `章节：${details?.paper.chapterText || made.chapterText}`,
          !made.yearText.includes('全部') && `真题年份：${made.yearText}`,
          `题目数量：${count}`,
          `出题人：${made.creatorName || 'Vesko'}`,
          `出题时间：${details?.date || (isLoading ? '' : '2021-11-12')}`,
        ]}
        invitation={invitationTo(details)}
        need={async () => invitationTo(await needDetails())}
        onStart={() => begin({ chapterId: paperId, isDaily: 1, topicType, isTeam })}
      />
    </PageScroll>
  );
}

function MockPaper({ paperId }: PaperProps) {
  const { bank, bankId } = useCurrentBank();
  const { value: exam, need: needExam } = useLoaded(() => Api.testUnit({ directory_id: paperId }), readExam);
  const { value: details, isLoading, need: needDetails } = useDetails(paperId);
  const { listing } = useListing(paperId, bankId);
  const { ranking } = useExamRanking(paperId, { loadsAtOpening: true });
  const { bottom } = useSafeArea();
  // The cached exam is used only when loading has ended without details. While loading lasts,
  // paper stays undefined, so a cached name does not appear first and then change.
  const paper =
    details?.paper ?? (isLoading ? undefined : cachedExams(bank.id)?.find(({ id }) => id === paperId));
  // A count of 0 in the details counts as unknown and gives way to that of the first unit, and
  // then to empty text.
  const count = details?.testCount || (exam?.units[0]?.test_count ?? '');

  // Waits for the exam, so a tap that comes early still finds its units. If nextUnit finds one,
  // the sitting is for that unit within the paper; if not, the paper's id fills both places.
  // Without an exam nothing opens.
  async function start() {
    const known = await needExam();
    const unit = known && nextUnit(known.units);
    if (known) begin(unit ? sittingOf(unit.id, paper?.id || paperId) : sittingOf(paperId, paperId));
  }

  // The title is built only from a known name, so no invitation carries a count without the paper
  // it belongs to.
  const invitationTo = (name: string | undefined, questionCount: string | number) =>
    invitationOf(listing, {
      title: name && paperTitle(name, questionCount),
      thumbImageUrl: settings.testThumbnails.mock,
    });

  // Works on the awaited details and not on paper, which still has the value from the render in
  // which the tap was made. Without details the result is empty, so there is no invitation to
  // share.
  async function needInvitation() {
    const known = await needDetails();
    return known && invitationTo(known.paper.name, known.testCount);
  }

  // The card is the header of the ranking, so both scroll as one. With empty set to null, a paper
  // that has no ranking yet shows no notice below the title, and the padding keeps the last row
  // clear of the bottom inset.
  return (
    <PagedList
      loader={ranking}
      header={
        <>
          <PaperCard
            paperId={paperId}
            title={paper?.name || UNNAMED}
            lines={[
              typeLine(bank),
              `题目数量：${count}`,
              `出题人：${listing?.creator ?? ''}`,
              `出题时间：${listing?.time ?? ''}`,
            ]}
            invitation={invitationTo(paper?.name, count)}
            need={needInvitation}
            onStart={start}
          />
          <RankingTitle margin={0} />
        </>
      }
      empty={null}
      pullDown={false}
      renderItem={(row) => <UserCell item={row} margin={0} isScore={ranksByScore(bank)} />}
      contentContainerStyle={{ paddingBottom: bottom }}
    />
  );
}
