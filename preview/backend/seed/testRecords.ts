/*
 * Adds mock exams, past daily and team tests and collected questions to a test world that already
 * holds the banks. They reuse the banks' question ids and create no questions. Most of it builds
 * on the chapter `chapterIds.lastYear`, which must exist before `seedTestRecords` runs. Chapters
 * added here get no `groupType`, so `questionIdsOfBank` does not pick them up as directories.
 */
import { accounts } from '../../accounts';
import { addChapter, chaptersWhere, findChapter, questionIdsIn, type Tests } from '../world/tests';
import { DAY, MINUTE, timeText } from '../world/time';
import { bankIds, chapterIds, examIds, generatedIds } from './ids';
import { seedHandIn } from './tests';

/** The `origin` of a team test. */
export const TEAM_ORIGIN = 2;

export const PAST_TESTS = 12;
const COLLECTED = 13;
const UNIT_LENGTH = 4;
const TEAM_CREATORS = ['周明远', '林晓棠', '陈一舟'];

type ExamSeed = {
  id: number;
  name: string;
  bankId: number;
  /** 0 for an exam that holds its questions itself. */
  units: number;
  /**
   * Counted from the first unit; without it, nothing has been handed in.
   */
  answeredUnits?: number;
  /**
   * Time from now until opening; left out, the exam opened ten days ago.
   */
  opensIn?: number;
  isBought?: boolean;
};

// prettier-ignore
export const EXAMS: ExamSeed[] = [
  { id: examIds.threeUnits, name: '执业医师全真模考一', units: 3 },
  { id: examIds.oneUnit, name: '执业医师考前小测', units: 1 },
  { id: examIds.partlyAnswered, name: '执业医师全真模考二', units: 3, answeredUnits: 1 },
  { id: examIds.answered, name: '执业医师摸底测验', units: 1, answeredUnits: 1 },
  { id: examIds.withoutUnits, name: '心血管专题模考', units: 0 },
  { id: examIds.upcoming, name: '执业医师万人模考', units: 2, opensIn: 2 * MINUTE },
  { id: examIds.bought, name: '执业医师冲刺模考三', units: 2, opensIn: 7 * DAY, isBought: true },
  { id: examIds.scored, name: '西医综合全真模考', bankId: bankIds.postgraduate, units: 1, answeredUnits: 1 },
  { id: examIds.postgraduate, name: '西医综合冲刺模考', bankId: bankIds.postgraduate, units: 2 },
].map((exam) => ({ bankId: bankIds.licence, ...exam }));

/**
 * In the seeded banks only top-level directories have a `groupType`, so the walk starts from
 * those.
 */
export const questionIdsOfBank = (tests: Tests, bankId: number) =>
  chaptersWhere(tests, (chapter) => chapter.bankId === bankId && chapter.groupType).flatMap((directory) =>
    questionIdsIn(tests, directory),
  );

function seedExam(tests: Tests, exam: ExamSeed, now: number) {
  const { id, name, bankId, units, answeredUnits = 0, opensIn = -10 * DAY } = exam;
  const pool =
    bankId === bankIds.licence
      ? findChapter(tests, chapterIds.lastYear).questionIds
      : questionIdsOfBank(tests, bankId);
  // Unit 1 takes questions 4 to 7 of the pool. Exams of one bank all cut from the start of the
  // same pool, so they share questions.
  const questionsOf = (unit: number) => pool.slice(unit * UNIT_LENGTH, (unit + 1) * UNIT_LENGTH);
  const more = { open_time: timeText(now + opensIn), created_at: timeText(now - 20 * DAY) };
  // With units, the exam itself stays empty and its questions lie in the chapters below it.
  addChapter(tests, { id, name, bankId, questionIds: units === 0 ? questionsOf(0) : [], more });

  for (let unit = 0; unit < units; unit++) {
    const unitId = examIds.unitOf(id, unit);
    // There are numerals for three units; a fourth would read "undefined".
    const unitName = `第${'一二三'[unit]}单元`;
    addChapter(tests, { id: unitId, name: unitName, bankId, parentId: id, questionIds: questionsOf(unit) });
    // With four questions to a unit, only the last one is answered wrongly.
    if (unit < answeredUnits) seedHandIn(tests, unitId, { wrongEvery: 4, at: now - 2 * DAY });
  }
}

/** Their wrong answers are to questions that the wrong-question book holds already. */
function seedPastTests(tests: Tests, now: number) {
  const { bankId, questionIds } = findChapter(tests, chapterIds.lastYear);
  // Runs from the oldest test to yesterday's, while the ids fall with age: the newest daily test
  // has `generatedIds.daily` itself.
  for (let age = PAST_TESTS; age > 0; age--) {
    const at = now - age * DAY;
    const shared = { bankId, questionIds: questionIds.slice(0, 10) };
    const daily = addChapter(tests, {
      ...shared,
      id: generatedIds.daily + age - 1,
      name: '每日练习',
      isDaily: true,
    });
    // The step is always even, so only even places go wrong, and `seedTests` has already answered
    // those wrongly in this chapter. Age 12 gives 4 + 2 * 2 = 8, one mistake in ten; age 9 gives
    // 12, and so none.
    seedHandIn(tests, daily.id, { wrongEvery: 4 + 2 * (age % 5), at });

    const system = age % 2 === 0 ? '外科学' : '内科学';
    const more = {
      origin: TEAM_ORIGIN,
      creator: { profile: { nickname: TEAM_CREATORS[age % TEAM_CREATORS.length] } },
      extra: { system_text: system, chapter_text: '全部', year_text: '2025年真题', created_at: timeText(at) },
    };
    const team = addChapter(tests, {
      ...shared,
      id: generatedIds.team + age - 1,
      name: `${system}组队练习`,
      more,
    });
    // Uses `age % 4`, so the team test of a day can differ from its daily one: at age 12 the step
    // is 4, and the fourth and eighth are wrong.
    seedHandIn(tests, team.id, { wrongEvery: 4 + 2 * (age % 4), at });
  }
}

export function seedTestRecords(tests: Tests, now: number) {
  seedPastTests(tests, now);
  for (const exam of EXAMS) seedExam(tests, exam, now);
  // Takes the last 13 of the chapter's questions, out of reach of the past tests, which use the
  // first ten.
  for (const id of findChapter(tests, chapterIds.lastYear).questionIds.slice(-COLLECTED))
    tests.questions.get(id)?.collectedBy.add(accounts.certified.id);
  return tests;
}
