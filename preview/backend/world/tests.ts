import { refuse } from '../frame/handlers';
import type { Media } from './media';

export const Mode = { continuous: 0, single: 1, exam: 2, analysis: 3 } as const;

export type Bank = {
  /** Also its `topicType`. */
  id: number;
  name: string;
  /** The name of its wrong-question book. */
  shortName: string;
  subject: string;
  /** The bank type; 0 for the ordinary banks. */
  testType: number;
  circleId: number;
  isHidden?: boolean;
  /** `type` is the `groupType` of the group's directories. */
  groups: { name: string; subject: string; type: number }[];
};

/** A directory, a chapter or a generated test. They share their ids: a directory without chapters is answered itself. */
export type Chapter = {
  id: number;
  name: string;
  bankId: number;
  /** Of a directory that a bank lists; otherwise 0. */
  groupType: number;
  /** Of a chapter in a directory; otherwise 0. */
  parentId: number;
  /** Empty for a directory with chapters. */
  questionIds: number[];
  /** Handing it in is the day's check-in. */
  isDaily: boolean;
  /** Goes into the record as it is: `extra`, `creator`, `open_time` and the like. */
  more: Record<string, unknown>;
};

export type Question = {
  id: number;
  /** Where it comes from. Generated tests list it too. */
  chapterId: number;
  content: string;
  options: string[];
  /** The right letters. */
  correct: string[];
  media: Media[];
  textbook: string;
  analysis: string;
  video?: Media;
  collectedBy: Set<number>;
};

/** A member's work in one chapter and mode. `chapterId` is 0 in a wrong-question book. */
export type Sitting = { memberId: number; chapterId: number; mode: number };

export type Choice = { questionId: number; letters: string[] };

export type Answer = Sitting & Choice & { isRight: boolean };

export type HandIn = Sitting & { id: number; at: number; seconds: number; answers: Answer[] };

/** An entry of a member's wrong-question book. */
export type Mistake = { memberId: number; questionId: number; count: number };

export type Tests = {
  banks: Map<number, Bank>;
  chapters: Map<number, Chapter>;
  questions: Map<number, Question>;
  /** Oldest first. Clearing a chapter takes its answers out of here, but not out of their hand-ins. */
  answers: Answer[];
  /** Oldest first. */
  handIns: HandIn[];
  mistakes: Mistake[];
  /** When each member began their last practice. */
  beganAt: Map<number, number>;
};

export const findBank = (tests: Tests, id: number) => tests.banks.get(id) ?? refuse('题库不存在');

export const findChapter = (tests: Tests, id: number) => tests.chapters.get(id) ?? refuse('章节不存在');

export const findQuestion = (tests: Tests, id: number) => tests.questions.get(id) ?? refuse('题目不存在');

export function addChapter(tests: Tests, fields: Partial<Chapter> & Pick<Chapter, 'id' | 'name' | 'bankId'>) {
  const chapter: Chapter = {
    groupType: 0,
    parentId: 0,
    questionIds: [],
    isDaily: false,
    more: {},
    ...fields,
  };
  tests.chapters.set(chapter.id, chapter);
  return chapter;
}

export const chaptersWhere = (tests: Tests, fits: (chapter: Chapter) => unknown) =>
  [...tests.chapters.values()].filter(fits);

export const chaptersIn = (tests: Tests, directory: Chapter) =>
  chaptersWhere(tests, ({ parentId }) => parentId === directory.id);

/** The chapters of a directory, or the directory itself when it has none. */
export function unitsOf(tests: Tests, directory: Chapter) {
  const chapters = chaptersIn(tests, directory);
  return chapters.length > 0 ? chapters : [directory];
}

export const questionIdsIn = (tests: Tests, directory: Chapter) =>
  unitsOf(tests, directory).flatMap(({ questionIds }) => questionIds);

export const bankIdOf = (tests: Tests, question: Question) => tests.chapters.get(question.chapterId)?.bankId;

/** The newest answer to each question, by its id. The analysis mode has none of its own, and sees those of all modes. */
export function answersIn(tests: Tests, { memberId, chapterId, mode }: Sitting) {
  const directory = tests.chapters.get(chapterId);
  const unitIds = directory ? unitsOf(tests, directory).map(({ id }) => id) : [chapterId];
  const given = tests.answers.filter(
    (answer) =>
      answer.memberId === memberId &&
      unitIds.includes(answer.chapterId) &&
      (mode === Mode.analysis || answer.mode === mode),
  );
  return byQuestion(given);
}

export const byQuestion = (answers: Answer[]) =>
  new Map(answers.map((answer) => [answer.questionId, answer]));

export const countRight = (answers: Iterable<Answer>) => [...answers].filter(({ isRight }) => isRight).length;

/** Judges and stores one answer. Several letters are right only as the whole set, in any order. */
export function giveAnswer(tests: Tests, sitting: Sitting, choice: Choice) {
  const { memberId } = sitting;
  const { id: questionId, correct } = findQuestion(tests, choice.questionId);
  const isRight = choice.letters.toSorted().join() === correct.toSorted().join();
  const answer: Answer = { ...sitting, ...choice, isRight };
  tests.answers.push(answer);
  if (isRight) return answer;

  const known = tests.mistakes.find(
    (entry) => entry.memberId === memberId && entry.questionId === questionId,
  );
  if (known) known.count += 1;
  else tests.mistakes.push({ memberId, questionId, count: 1 });
  return answer;
}

const FIRST_HAND_IN_ID = 50_001;
const USUAL_SECONDS_A_QUESTION = 35;

export function handIn(tests: Tests, sitting: Sitting, choices: Choice[], at = Date.now()) {
  if (choices.length === 0) refuse('请先答题');
  // An unknown question refuses the whole card before any of it is stored.
  for (const { questionId } of choices) findQuestion(tests, questionId);

  const beganAt = tests.beganAt.get(sitting.memberId);
  tests.beganAt.delete(sitting.memberId);
  const handedIn: HandIn = {
    ...sitting,
    id: FIRST_HAND_IN_ID + tests.handIns.length,
    at,
    seconds: beganAt ? Math.ceil((at - beganAt) / 1000) : choices.length * USUAL_SECONDS_A_QUESTION,
    answers: choices.map((choice) => giveAnswer(tests, sitting, choice)),
  };
  tests.handIns.push(handedIn);
  return handedIn;
}

/** Forgets a member's answers in these modes, or in all when none is given. The wrong-question book stays. */
export function clearAnswers(tests: Tests, memberId: number, directory: Chapter, modes: number[] = []) {
  const unitIds = unitsOf(tests, directory).map(({ id }) => id);
  const isCleared = (answer: Answer) =>
    answer.memberId === memberId &&
    unitIds.includes(answer.chapterId) &&
    (modes.length === 0 || modes.includes(answer.mode));
  tests.answers = tests.answers.filter((answer) => !isCleared(answer));
}

/** A member's hand-ins of a bank's daily tests, oldest first. */
export const checkInsOf = (tests: Tests, memberId: number, bankId: number) =>
  tests.handIns.filter((handedIn) => {
    const chapter = tests.chapters.get(handedIn.chapterId);
    return handedIn.memberId === memberId && chapter?.isDaily && chapter.bankId === bankId;
  });

/** The entries of a member's book of one bank, the newest first. */
export const mistakesOf = (tests: Tests, memberId: number, bankId: number) =>
  tests.mistakes
    .filter((entry) => entry.memberId === memberId)
    .filter(({ questionId }) => bankIdOf(tests, findQuestion(tests, questionId)) === bankId)
    .toReversed();
