/*
 * Covers what comes after and around practice: check-in history, generated tests, team rankings,
 * mock exams, collected questions and the community's questions about a bank. A generated test is
 * stored as an ordinary chapter, so it can be answered and handed in like any other; its
 * `more.origin` alone marks it as a team test. Histories and rankings are worked out on request
 * from the stored hand-ins.
 */
import { type Call, type Handler, type Handlers, refuse } from '../frame/handlers';
import { isRecord } from '../frame/input';
import { pageOf } from '../frame/paging';
import { pageOfPosts } from '../records/post';
import { ownStanding, standingRecord, standingsIn } from '../records/standings';
import { bankRecord, chapterRecord, questionRecord, rateOf } from '../records/tests';
import { flag, profileRecord } from '../records/user';
import { bankIds } from '../seed/ids';
import { pictures } from '../seed/media';
import { EXAMS, questionIdsOfBank, TEAM_ORIGIN } from '../seed/testRecords';
import { qrAddress } from '../world/media';
import { answersTo, isQuestion, type Post, postsWhere } from '../world/posts';
import {
  addChapter,
  bankIdOf,
  type Chapter,
  checkInsOf,
  countRight,
  findBank,
  findChapter,
  type HandIn,
  questionIdsIn,
} from '../world/tests';
import { DAY, dayText, MINUTE, timeText } from '../world/time';
import { chapterAskedFor } from './testPractice';

const Board = { needsHelp: 2, newlyAnswered: 3 };

const bankAskedFor = ({ input, world }: Call) => findBank(world.tests, input.number('test_bank_id'));

const resultRecord = ({ id, chapterId, memberId, answers, at }: HandIn) => ({
  id,
  tag_id: chapterId,
  user_id: memberId,
  test_count: answers.length,
  correct_count: countRight(answers),
  correct_rate: rateOf(answers),
  created_at: timeText(at),
});

/** The fifth is the test's QR code. */
const sharePictures: Handler = (call) => {
  // The test is named by `tag_id` in this request, and its id goes into the page path behind the
  // code.
  const code = qrAddress(`/pages/tabbar/home?type=testpaper&id=${chapterAskedFor(call, 'tag_id').id}`);
  return { images: [pictures.banner, pictures.desk, pictures.notes, pictures.hospital, { url: code }] };
};

/** Draws from the chosen chapters, else from the chosen systems and years, else from the whole bank. */
function generate(call: Call) {
  const { input, me, world } = call;
  const bank = bankAskedFor(call);
  const chosen = (key: string) => input.ids(key).map((id) => findChapter(world.tests, id));
  const [systems, chapters, years] = [
    chosen('system_id_list'),
    chosen('chapter_id_list'),
    chosen('year_id_list'),
  ];
  // Chosen chapters replace the wider choice instead of adding to it: with one system and two
  // chapters chosen, only the two chapters count. Systems and years are joined.
  const sources = chapters.length > 0 ? chapters : [...systems, ...years];
  const pool =
    sources.length > 0
      ? sources.flatMap((source) => questionIdsIn(world.tests, source))
      : questionIdsOfBank(world.tests, bank.id);
  // Refused before `addChapter`, so that no test without questions is stored.
  if (pool.length === 0) refuse('所选范围内没有题目');

  // An empty choice reads as 全部. The texts name what was chosen, even systems that gave way to
  // chapters.
  const textOf = (list: Chapter[]) => list.map(({ name }) => name).join('、') || '全部';
  const origin = input.number('origin');
  // The questions are the first `count` of the pool in its own order: 30 out of 50 takes the first
  // 30, while a pool of 20 gives a test of only 20. `more.origin` must be stored, since the team
  // list and the team ranking recognise their tests by it.
  return addChapter(world.tests, {
    id: world.nextId(),
    name: `${bank.shortName}${origin === TEAM_ORIGIN ? '组队练习' : '智能练习'}`,
    bankId: bank.id,
    questionIds: pool.slice(0, input.number('count')),
    isDaily: origin !== TEAM_ORIGIN,
    more: {
      origin,
      creator: { profile: profileRecord(me) },
      extra: {
        system_text: textOf(systems),
        chapter_text: textOf(chapters),
        year_text: textOf(years),
        created_at: timeText(Date.now()),
      },
    },
  });
}

/** What `post/collect-list` gives for a question bank. */
export function collectedQuestions(call: Call) {
  const { input, me, world } = call;
  // Without `topicType` the collected questions of all banks are given.
  const collected = [...world.tests.questions.values()].filter(
    (question) =>
      question.collectedBy.has(me.id) &&
      (!input.has('topicType') || bankIdOf(world.tests, question) === input.number('topicType')),
  );
  return pageOf(collected, input, (question) => questionRecord(call, question));
}

/**
 * `/simulation-test/index` falls back to the licence bank when no bank is named, and fills in the
 * sharing text and picture only for exams with more than one unit.
 */
export const testRecords: Handlers = {
  'GET /test-daily/history': (call) => {
    const bank = bankAskedFor(call);
    const checkIns = checkInsOf(call.world.tests, call.me.id, bank.id);
    // Counts the distinct days up to and including this check-in, so several on one day count
    // once: check-ins on Monday, Monday and Wednesday show 1, 1 and 2.
    const daysUpTo = ({ at }: HandIn) =>
      new Set(checkIns.filter((one) => one.at <= at).map((one) => dayText(one.at)));
    // `toReversed` makes a copy, newest first, and leaves the order of the original list alone.
    return pageOf(checkIns.toReversed(), call.input, (checkIn) => ({
      ...resultRecord(checkIn),
      days: daysUpTo(checkIn).size,
      test_bank_id: bank.id,
      test_bank: bankRecord(bank),
    }));
  },

  'POST /test-daily/smart-test': (call) => chapterRecord(call, generate(call)),

  'GET /test-team/index': (call) => {
    const { tests } = call.world;
    const bank = bankAskedFor(call);
    // Keeps the caller's hand-ins of this bank's team tests. A hand-in whose chapter is not found
    // is dropped by the optional access, so the lookup below meets only known chapters.
    const taken = tests.handIns.filter(({ memberId, chapterId }) => {
      const test = tests.chapters.get(chapterId);
      return memberId === call.me.id && test?.bankId === bank.id && test.more.origin === TEAM_ORIGIN;
    });
    return pageOf(taken.toReversed(), call.input, (handedIn) => {
      const test = findChapter(tests, handedIn.chapterId);
      // The rank belongs to the test, not to the single hand-in, so two hand-ins of one test show
      // the same `sort`.
      const { sort } = ownStanding(call, standingsIn(call, test));
      return { ...resultRecord(handedIn), sort, tag: chapterRecord(call, test) };
    });
  },

  'GET /test-team/rank': (call) => {
    const test = chapterAskedFor(call);
    // A test that is not a team test gets an empty ranking instead of a refusal.
    const standings = test.more.origin === TEAM_ORIGIN ? standingsIn(call, test) : [];
    return pageOf(standings, call.input, (standing) => standingRecord(call, standing));
  },

  'POST /test-team/share-image': sharePictures,
  'POST /simulation/share-image': sharePictures,

  'GET /simulation-test/index': ({ input }) =>
    EXAMS.filter(({ bankId }) => bankId === (input.number('test_bank_id') || bankIds.licence)).map(
      ({ id, name, units }) => ({
        chapter_id: id,
        share_text: units > 1 ? `【${name}】一起来测一测` : '',
        share_image: units > 1 ? pictures.banner.url : '',
        creator: 'Vesko 教研组',
        time: dayText(Date.now() - 20 * DAY),
      }),
    ),

  'GET /simulation-test/pay-status': ({ input }) => ({
    status: flag(EXAMS.find(({ id }) => id === input.number('chapter_id'))?.isBought),
  }),

  'GET /test-bank/tag-rank': (call) => {
    const standings = standingsIn(call, chapterAskedFor(call));
    // Taken from the whole ranking before it is paged, so the caller's rank is right even when the
    // own row is on another page.
    const { sort, score } = ownStanding(call, standings);
    return {
      user_rank: sort,
      score,
      list: pageOf(standings, call.input, (one) => standingRecord(call, one)),
    };
  },

  'GET /test-bank/question': (call) => {
    const { input, world } = call;
    const bank = bankAskedFor(call);
    // The quoted chapter leads to the bank. A post that quotes nothing, or a chapter that is not
    // found, belongs to no bank and is left out.
    const isAboutBank = ({ more: { relation_test: quoted } }: Post) =>
      isRecord(quoted) && world.tests.chapters.get(Number(quoted.chapter_id))?.bankId === bank.id;
    const asked = postsWhere(world, (post) => {
      if (!isQuestion(post) || !isAboutBank(post)) return false;
      const answers = answersTo(world, post);
      // A question counts as needing help with no answer or just one; from the second answer on it
      // leaves this list.
      if (input.number('type') === Board.needsHelp) return answers.length < 2;
      // Type 3 wants at least one answer younger than 30 minutes, however old the question is; any
      // other type lets every question about the bank through.
      return (
        input.number('type') !== Board.newlyAnswered ||
        answers.some((one) => Date.now() - one.createdAt < 30 * MINUTE)
      );
    });
    return pageOfPosts(call, asked);
  },
};
