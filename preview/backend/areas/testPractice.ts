/*
 * Runs the practice itself: hands out questions, takes answers and reports progress. Nearly
 * everything depends on a sitting, which is a member, a chapter and a mode; answers given in one
 * mode are therefore counted apart from those in another. Single mode stores each answer at once
 * through `giveAnswer`, while the other way sends a whole card to `handIn`. The current answers
 * and the list of past hand-ins are separate sources: progress comes from the first, results of
 * the last attempt from the second.
 */
import type { Call, Handler, Handlers } from '../frame/handlers';
import { isRecord } from '../frame/input';
import { pageOf } from '../frame/paging';
import { pageOfPosts } from '../records/post';
import { chapterRecord, questionRecord, rateOf, reportRecord, scoreRecord, statusOf } from '../records/tests';
import { answersTo, isQuestion, postsWhere } from '../world/posts';
import {
  answersIn,
  byQuestion,
  type Chapter,
  clearAnswers,
  countRight,
  findChapter,
  findQuestion,
  giveAnswer,
  handIn,
  Mode,
  type Question,
  questionIdsIn,
  type Sitting,
  unitsOf,
} from '../world/tests';

const MODES = [
  { mode: Mode.continuous, name: '连续刷题', tag: '边做边记' },
  { mode: Mode.single, name: '单题练习', tag: '答完即看解析' },
  { mode: Mode.exam, name: '考试模式', tag: '统一交卷' },
  { mode: Mode.analysis, name: '看题模式', tag: '' },
];

/** The `type` of the community questions that still wait for an answer. */
const UNANSWERED = 2;

/**
 * Other requests name the chapter by another key, such as `tag_id`, hence the parameter.
 */
export const chapterAskedFor = ({ input, world }: Call, key = 'chapter_id') =>
  findChapter(world.tests, input.number(key));

/** Without a `mode` it is the continuous one. */
const sittingOf = (call: Call, mode = call.input.number('mode')): Sitting => ({
  memberId: call.me.id,
  chapterId: chapterAskedFor(call).id,
  mode,
});

/**
 * Leaving `mode` out passes undefined on, so `sittingOf` falls back to the mode in the request.
 */
const myAnswers = (call: Call, mode?: number) => answersIn(call.world.tests, sittingOf(call, mode));

const questionIdsAskedFor = (call: Call) => questionIdsIn(call.world.tests, chapterAskedFor(call));

/**
 * Returns a function of the id alone, so that it can be given to `map` and `pageOf` directly; the
 * chapter is looked up once instead of once per question.
 */
const recordIn = (call: Call, chapter: Chapter) => (id: number) =>
  questionRecord(call, findQuestion(call.world.tests, id), { chapter });

/** Stores the call's `user_options`, and gives the report. */
export function handInCard({ input, world }: Call, sitting: Sitting) {
  // Entries that are not objects are dropped. The letters arrive as one text here: "A,C" becomes A
  // and C, while an empty text becomes a list with one empty letter, not an empty list.
  const choices = input
    .list('user_options')
    .filter(isRecord)
    .map((entry) => ({ questionId: Number(entry.test_id), letters: String(entry.user_option).split(',') }));
  return reportRecord(world.tests, handIn(world.tests, sitting, choices));
}

/**
 * Keeps one starting time per member, not per chapter, so beginning anywhere replaces the time of
 * the previous start.
 */
export const beginPractice: Handler = ({ me, world }) => {
  world.tests.beganAt.set(me.id, Date.now());
};

/**
 * A chapter whose parent is not found stands for its own directory, which spares the callers a
 * case without one.
 */
const directoryOf = ({ world }: Call, chapter: Chapter) =>
  world.tests.chapters.get(chapter.parentId) ?? chapter;

/**
 * What `post/detail` gives for a question, by default with the answer of the single mode. Tests and mock exams, which no
 * bank lists, know only the continuous one. Outside a chapter that holds the question, the answer is the newest of all.
 */
export function questionDetail(call: Call, question: Question) {
  const { input, me } = call;
  const { tests } = call.world;
  // Reads the map directly, so that a missing or unknown chapter simply leads to the answer from
  // anywhere.
  const named = tests.chapters.get(input.number('chapter_id'));
  // The named chapter counts only if it holds this question; otherwise its answers would have
  // nothing to say about it.
  const chapter = named && questionIdsIn(tests, named).includes(question.id) ? named : undefined;
  const isListed = chapter && directoryOf(call, chapter).groupType > 0;
  // In a listed chapter a request without `mode` reads the single mode, and one with `mode` reads
  // that mode. In an unlisted one the request's mode is used either way.
  const answers = chapter
    ? myAnswers(call, isListed && !input.has('mode') ? Mode.single : input.number('mode'))
    : byQuestion(tests.answers.filter(({ memberId }) => memberId === me.id));
  // The mere presence of `hide` withholds the answer, whatever its value.
  const answer = input.has('hide') ? undefined : answers.get(question.id);
  return questionRecord(call, question, { chapter, answer });
}

const statusList: Handler = (call) => {
  // The member is checked too, so the id of another member's hand-in finds nothing and the
  // caller's own current answers are used.
  const handedIn = call.world.tests.handIns.find(
    ({ id, memberId }) => id === call.input.number('test_time_id') && memberId === call.me.id,
  );
  // A hand-in carries its own answers, so its status list does not depend on the current sitting.
  const answers = handedIn ? byQuestion(handedIn.answers) : myAnswers(call);
  return questionIdsAskedFor(call).map((id, position) => ({
    relation_id: id,
    test_index: position + 1,
    test_status: statusOf(answers.get(id)),
  }));
};

function myHandIns(call: Call, mode: number) {
  // Hand-ins are stored under the chapter that was practised, so for a directory those of all its
  // units have to be gathered.
  const unitIds = unitsOf(call.world.tests, chapterAskedFor(call)).map(({ id }) => id);
  return call.world.tests.handIns.filter(
    (one) => one.memberId === call.me.id && unitIds.includes(one.chapterId) && one.mode === mode,
  );
}

function modeRecord(call: Call, named: (typeof MODES)[number]) {
  // With 50 questions, 20 answered and 15 of them right, the record says 5 wrong and 30 left over.
  const total = questionIdsAskedFor(call).length;
  const answers = myAnswers(call, named.mode);
  // Takes the last entry as the latest, so it relies on hand-ins being appended in order. Without
  // one, an empty list stands in.
  const last = myHandIns(call, named.mode).at(-1)?.answers ?? [];
  return {
    ...named,
    total,
    answer_count: answers.size,
    wrong_count: answers.size - countRight(answers.values()),
    leftover: total - answers.size,
    last_correct_count: countRight(last),
    last_correct_rate: `${rateOf(last)}%`,
  };
}

/**
 * `mode` is read as a list, so one request can clear several modes of the chapter. The
 * wrong-answers route and the redo route do the same.
 */
const clear: Handler = (call) =>
  clearAnswers(call.world.tests, call.me.id, chapterAskedFor(call), call.input.ids('mode'));

export const testPractice: Handlers = {
  // A directory without chapters, and so a generated test, is its own directory.
  'GET /test-bank/chapter-detail': (call) => {
    const asked = chapterAskedFor(call);
    const chapter = chapterRecord(call, asked);
    const { test_count, answer_count } = chapter;
    const directory = chapterRecord(call, directoryOf(call, asked));
    return { directory, chapter, test_count, answer_count, leftover: test_count - answer_count };
  },

  'GET /test-bank/chapter-detail-list': (call) => {
    const chapter = chapterRecord(call, chapterAskedFor(call));
    return { chapter, test_count: chapter.test_count, modes: MODES.map((named) => modeRecord(call, named)) };
  },

  // The practice goes on with the questions that have not been handed in.
  'GET /test-bank/test-list': (call) => {
    const answers = myAnswers(call);
    // The list shrinks as answers are stored: after a hand-in the same page number points at other
    // questions.
    const open = questionIdsAskedFor(call).filter((id) => !answers.has(id));
    return pageOf(open, call.input, recordIn(call, chapterAskedFor(call)));
  },

  'GET /test-daily/list': (call) => questionIdsAskedFor(call).map(recordIn(call, chapterAskedFor(call))),

  'GET /test-bank/redo-wrong': (call) => {
    const answers = myAnswers(call);
    // The strict comparison with false leaves out unanswered questions, for which `isRight` is
    // undefined.
    return questionIdsAskedFor(call)
      .filter((id) => answers.get(id)?.isRight === false)
      .map(recordIn(call, chapterAskedFor(call)));
  },

  'GET /test-bank/chapter-test-status': statusList,
  'GET /test-daily/test-status': statusList,

  'POST /test-bank/store-test-time': beginPractice,

  'POST /test-bank/hand-exam': (call) => handInCard(call, sittingOf(call)),
  'POST /test-daily/hand-exam': (call) => handInCard(call, sittingOf(call)),

  'POST /test-bank/hand-simple-mode': (call) => {
    // Here the letters come as a list, unlike the comma-separated text of a whole card.
    const choice = {
      questionId: call.input.number('test_id'),
      letters: call.input.list('user_options').map(String),
    };
    // The mode is fixed to single, whatever the request says, and the client only learns whether
    // the choice was right.
    return { correct: giveAnswer(call.world.tests, sittingOf(call, Mode.single), choice).isRight };
  },

  'GET /test-bank/user-score': (call) => {
    const handIns = myHandIns(call, Mode.continuous);
    // Time adds up over all continuous hand-ins, so two of 300 and 240 seconds give 540.
    const seconds = handIns.reduce((sum, one) => sum + one.seconds, 0);
    // Before the first hand-in the present moment is shown.
    const at = handIns.at(-1)?.at ?? Date.now();
    return scoreRecord(chapterAskedFor(call).name, [...myAnswers(call).values()], seconds, at);
  },

  'POST /test-bank/clear-wrong': clear,
  'POST /test-bank/redo': clear,

  'GET /test-bank/question-list': (call) => {
    const { input, world } = call;
    // `relation_test` has no fixed shape, so it is checked to be an object before its id is read.
    // Posts that are not questions or quote another test are left out.
    const asked = postsWhere(world, (post) => {
      const quoted = post.more.relation_test;
      return isQuestion(post) && isRecord(quoted) && quoted.id === input.number('test_id');
    });
    const waiting = asked.filter((post) => answersTo(world, post).length === 0);
    return pageOfPosts(call, input.number('type') === UNANSWERED ? waiting : asked);
  },
};
