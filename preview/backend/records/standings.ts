import { generatedIds } from '../seed/ids';
import { colleagueIds } from '../seed/members';
import { EXAMS, PAST_TESTS } from '../seed/testRecords';
import { answersIn, type Chapter, countRight, Mode, questionIdsIn } from '../world/tests';
import { flag, userRecord, type Viewer } from './user';

/** The account of this colleague is gone from the rankings, which still hold its result. */
const DEPARTED = 6;
const FULL_SCORE = 300;

/** The colleagues took the seeded tests; their results are made up from the ids. */
function colleaguesIn({ id }: Chapter, total: number) {
  const isSeeded =
    EXAMS.some((exam) => exam.id === id) || (id >= generatedIds.team && id < generatedIds.team + PAST_TESTS);
  return isSeeded
    ? colleagueIds.map((memberId) => ({
        memberId,
        right: Math.round(total * (1 - ((memberId * 7 + id) % 24) / 36)),
      }))
    : [];
}

/** Everybody who has answered a test or a mock exam, the best first. */
export function standingsIn({ world: { tests } }: Viewer, chapter: Chapter) {
  const total = questionIdsIn(tests, chapter).length;
  const members = [...new Set(tests.handIns.map(({ memberId }) => memberId))].flatMap((memberId) => {
    const answers = answersIn(tests, { memberId, chapterId: chapter.id, mode: Mode.continuous });
    return answers.size > 0 ? { memberId, right: countRight(answers.values()) } : [];
  });
  const others = colleaguesIn(chapter, total).filter((one) =>
    members.every((own) => own.memberId !== one.memberId),
  );
  return [...members, ...others]
    .toSorted((one, other) => other.right - one.right)
    .map((result, position) => ({
      ...result,
      sort: position + 1,
      score: Math.round((FULL_SCORE * result.right) / total),
    }));
}

type Standing = ReturnType<typeof standingsIn>[number];

export const ownStanding = ({ me }: Viewer, standings: Standing[]) =>
  standings.find(({ memberId }) => memberId === me.id) ?? { sort: 0, score: 0 };

export function standingRecord(viewer: Viewer, { memberId, right, sort, score }: Standing) {
  const member = memberId === DEPARTED ? undefined : viewer.world.members.get(memberId);
  return {
    id: memberId,
    user_id: memberId,
    sort,
    score,
    correct_count: right,
    user: member && userRecord(viewer, member),
  };
}

/** What `test-chapter` adds for a mock exam. */
export function examStanding(viewer: Viewer, directory: Chapter) {
  const exam = EXAMS.find(({ id }) => id === directory.id);
  if (!exam) return {};
  const standings = standingsIn(viewer, directory);
  return {
    user_rank: ownStanding(viewer, standings).sort,
    total_rank: standings.length,
    pay_status: flag(exam.isBought),
  };
}
