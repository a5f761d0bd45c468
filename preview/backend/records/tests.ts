/*
 * Turns question banks, chapters, questions and hand-ins into the records of the app's test pages.
 * `questionRecord` builds on `quotedQuestion` and adds what concerns the viewer, such as mistakes,
 * collection and the answer given. `reportRecord` builds on `scoreRecord`, whose figures come from
 * the answers alone. All of it reads the world's tests without changing them.
 */
import {
  type Answer,
  answersIn,
  type Bank,
  bankIdOf,
  type Chapter,
  chaptersIn,
  checkInsOf,
  countRight,
  type HandIn,
  Mode,
  type Question,
  questionIdsIn,
  type Tests,
} from '../world/tests';
import { dayText, timeText } from '../world/time';
import { flag, type Viewer } from './user';

export const bankRecord = (bank: Bank) => ({
  id: bank.id,
  topicType: bank.id,
  name: bank.name,
  subject: bank.subject,
  wrong_book: bank.shortName,
  circle_id: bank.circleId,
  show: flag(!bank.isHidden),
  children: bank.groups,
});

/** Its `answer_count` is that of the continuous mode, in which generated tests are handed in too. */
export function chapterRecord({ me, world: { tests } }: Viewer, chapter: Chapter) {
  // `chapter.more` comes last, so a chapter can replace the counts worked out here.
  return {
    id: chapter.id,
    name: chapter.name,
    pid: chapter.parentId,
    test_count: questionIdsIn(tests, chapter).length,
    answer_count: answersIn(tests, { memberId: me.id, chapterId: chapter.id, mode: Mode.continuous }).size,
    sons_count: chaptersIn(tests, chapter).length,
    ...chapter.more,
  };
}

/**
 * Position 0 gives "A" and 2 gives "C". `correct` holds such letters, so the order of a question's
 * options decides which is right.
 */
const letterAt = (position: number) => String.fromCodePoint('A'.charCodeAt(0) + position);

/** A question as a post quotes it. */
export const quotedQuestion = ({ id, chapterId, content, options, correct }: Question) => ({
  id,
  chapter_id: chapterId,
  content,
  test_correct: correct.join(','),
  test_corrects: correct,
  test_options: options.map((option, position) => ({
    id: position + 1,
    option_name: letterAt(position),
    option,
    is_correct: flag(correct.includes(letterAt(position))),
  })),
});

interface Setting {
  /** The chapter or test that gives the question its number; its own unless given. */
  chapter?: Chapter;
  /**
   * What the member chose; without it `user_option` stays undefined and drops out of the JSON.
   */
  answer?: Answer;
}

export function questionRecord({ me, world: { tests } }: Viewer, question: Question, setting: Setting = {}) {
  const { id, video, analysis } = question;
  // The question's own chapter steps in only when the setting names none.
  const { chapter = tests.chapters.get(question.chapterId), answer } = setting;
  const mistake = tests.mistakes.find((entry) => entry.memberId === me.id && entry.questionId === id);
  // `test_index` counts from 1: the third question of the chapter gets 3. One that the chapter
  // does not hold gets 0, and without any chapter the number is 1.
  return {
    ...quotedQuestion(question),
    relation_id: id,
    test_index_info: { test_index: chapter ? questionIdsIn(tests, chapter).indexOf(id) + 1 : 1 },
    images: question.media.map((content) => ({ id: content.id, content })),
    extend: { teaching_material: question.textbook },
    text_keys: analysis ? [{ id, content: analysis }] : [],
    video_keys: video ? [{ id, content: '', images: [{ id: video.id, content: video }] }] : [],
    tag_check_info_id: tests.banks.get(bankIdOf(tests, question) ?? 0)?.circleId,
    is_collected: flag(question.collectedBy.has(me.id)),
    wrong_count: mistake?.count ?? 0,
    user_option: answer?.letters.join(','),
  };
}

/**
 * Three outcomes: 0 for unanswered, 1 for right, -1 for wrong.
 */
export function statusOf(answer: Answer | undefined) {
  if (!answer) return 0;
  return answer.isRight ? 1 : -1;
}

/**
 * Whole percent, so 2 right of 3 give 67. The divisor 1 for an empty list makes the rate 0 instead
 * of NaN.
 */
export const rateOf = (answers: Answer[]) => Math.round((100 * countRight(answers)) / (answers.length || 1));

/**
 * 59 stays "59秒", 60 becomes "1分0秒" and 125 becomes "2分5秒". Fractions would show as they are,
 * which is why the average per question is rounded up first: 100 seconds over 3 answers give 34.
 */
const durationText = (seconds: number) =>
  seconds < 60 ? `${seconds}秒` : `${Math.floor(seconds / 60)}分${seconds % 60}秒`;

/** The figures of a report on these answers. */
export const scoreRecord = (name: string, answers: Answer[], seconds: number, at: number) => ({
  chapter_time: `${name} ${dayText(at)}`,
  test_count: answers.length,
  correct_count: countRight(answers),
  correct_rate: rateOf(answers),
  time_total: durationText(seconds),
  test_time: durationText(Math.ceil(seconds / (answers.length || 1))),
  time: dayText(at),
  time_message: dayText(at),
  answer_time: timeText(at),
});

/**
 * Counts different days, so two check-ins on one day add 1.
 */
export const checkInDays = (tests: Tests, memberId: number, bankId: number) =>
  new Set(checkInsOf(tests, memberId, bankId).map(({ at }) => dayText(at))).size;

/** What a hand-in is answered with. Its list holds the answered questions, in the chapter's order. */
export function reportRecord(tests: Tests, { id, memberId, chapterId, answers, seconds, at }: HandIn) {
  const chapter = tests.chapters.get(chapterId);
  // Without a chapter every place is 0, and the stable sort keeps the answers in the order handed
  // in. A question that the chapter does not list gets -1 and comes first.
  const placeOf = ({ questionId }: Answer) => chapter?.questionIds.indexOf(questionId) ?? 0;
  return {
    ...scoreRecord(chapter?.name ?? '错题练习', answers, seconds, at),
    test_time_id: id,
    check_in_count_message: chapter?.isDaily
      ? `累计打卡${checkInDays(tests, memberId, chapter.bankId)}天`
      : '',
    list: answers
      .toSorted((one, other) => placeOf(one) - placeOf(other))
      .map((answer) => ({ test_id: answer.questionId, test_status: statusOf(answer) })),
  };
}
