import { type Call, type Handlers, refuse } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { defineState } from '../frame/state';
import { defineSwitch } from '../frame/switches';
import { questionRecord } from '../records/tests';
import { pdf } from '../seed/media';
import { LEVELS } from '../seed/quiz';
import { findChapter, findQuestion, type Mistake, mistakesOf, Mode } from '../world/tests';
import { beginPractice, handInCard } from './testPractice';

const WHOLE_BOOK = 0;
const BY_COUNT = 2;
/** The last class holds all higher counts too. */
const COUNT_CLASSES = ['错1次', '错2次', '错3次及以上'];
const REQUESTS_UNTIL_READY = 3;

const exportsFail = defineSwitch('pdfExportFails', '错题导出失败');
/** How often each export job has been asked for its state. */
const jobsOf = defineState(() => new Map<string, number>());

interface Book {
  mistakes: (call: Call) => Mistake[];
  sourceName: (call: Call, chapterId: number) => string | undefined;
}

const ofBank: Book = {
  mistakes: ({ input, me, world }) => mistakesOf(world.tests, me.id, input.number('topicType')),
  sourceName: ({ world }, chapterId) => findChapter(world.tests, chapterId).name,
};

const sourceOf = ({ world }: Call, { questionId }: Mistake) =>
  findQuestion(world.tests, questionId).chapterId;

const classOf = ({ count }: Mistake) => Math.min(count, COUNT_CLASSES.length);

const ofQuiz: Book = {
  mistakes: (call) => {
    const levels = LEVELS.filter(({ theme }) => theme.topicType === call.input.number('topicType'));
    return call.world.tests.mistakes
      .filter(
        (entry) => entry.memberId === call.me.id && levels.some(({ id }) => id === sourceOf(call, entry)),
      )
      .toReversed();
  },
  sourceName: (_, levelId) => LEVELS.find(({ id }) => id === levelId)?.name,
};

const handlersOf = (path: `/${string}`, book: Book): Handlers => ({
  [`GET ${path}/origin`]: (call: Call) => {
    const sources = book.mistakes(call).map((entry) => sourceOf(call, entry));
    return [
      { id: WHOLE_BOOK, tag_name: '全部来源', count: sources.length },
      ...[...new Set(sources)].map((id) => ({
        id,
        tag_name: book.sourceName(call, id),
        count: sources.filter((source) => source === id).length,
      })),
    ];
  },

  [`GET ${path}/count`]: (call: Call) =>
    COUNT_CLASSES.map((wrong_message, position) => ({
      id: position + 1,
      wrong_message,
      count: book.mistakes(call).filter((entry) => classOf(entry) === position + 1).length,
    })),

  [`GET ${path}/list`]: (call: Call) => {
    const { input, world } = call;
    const id = input.number('id');
    const fits = (entry: Mistake) =>
      input.number('type') === BY_COUNT
        ? classOf(entry) === id
        : id === WHOLE_BOOK || sourceOf(call, entry) === id;
    return pageOf(book.mistakes(call).filter(fits), input, ({ questionId }) =>
      questionRecord(call, findQuestion(world.tests, questionId)),
    );
  },

  [`POST ${path}/start`]: beginPractice,
  [`POST ${path}/hand-exam`]: (call: Call) =>
    handInCard(call, { memberId: call.me.id, chapterId: 0, mode: Mode.continuous }),

  [`POST ${path}/delete`]: ({ input, me, world: { tests } }: Call) => {
    const index = tests.mistakes.findIndex(
      ({ memberId, questionId }) => memberId === me.id && questionId === input.number('test_id'),
    );
    if (index < 0) refuse('错题不存在');
    tests.mistakes.splice(index, 1);
  },
});

export const wrongBooks: Handlers = {
  ...handlersOf('/test-bank/wrong-book', ofBank),
  ...handlersOf('/game-test/wrong-book', ofQuiz),

  'GET /async-generate-pdf': ({ world }) => {
    const uuid = `export-${world.nextId()}`;
    jobsOf(world).set(uuid, 0);
    return { uuid };
  },

  'GET /async-pdf-uuid-status': ({ input, world }) => {
    const uuid = input.text('uuid');
    const asked = (jobsOf(world).get(uuid) ?? refuse('任务不存在')) + 1;
    jobsOf(world).set(uuid, asked);
    if (exportsFail(world)) return { status: -1, url: '' };
    return asked < REQUESTS_UNTIL_READY ? { status: 0, url: '' } : { status: 1, url: pdf.url };
  },
};
