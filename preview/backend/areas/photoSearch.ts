/*
 * Simulates searching the question bank with a photograph, in two calls. The first checks only
 * that the picture is written in base64 characters and answers with fixed words. The client sends
 * those words back as `search_res`, and the second call looks for them in the contents of the
 * questions.
 */
import { type Handlers, refuse } from '../frame/handlers';
import { isRecord } from '../frame/input';
import { defineSwitch } from '../frame/switches';
import { questionRecord } from '../records/tests';
import { bankIds } from '../seed/ids';
import { chaptersWhere, findQuestion, type Question, type Tests } from '../world/tests';

/** No text is recognised here: every picture reads as this. */
const RECOGNISED = '心肌梗死';
const MOST_MATCHES = 3;

const findsNothing = defineSwitch('noPhotoMatch', '拍照搜题：没有相似的题目');

/** The directories and chapters of the licence bank that ask the same question. */
function holdersOf(tests: Tests, { content }: Question) {
  // Questions are compared by content, not by id, so a copy kept under another id is found too. A
  // chapter with neither a group type nor a parent is passed over.
  return chaptersWhere(
    tests,
    ({ bankId, groupType, parentId, questionIds }) =>
      bankId === bankIds.licence &&
      (groupType || parentId) &&
      questionIds.some((id) => findQuestion(tests, id).content === content),
  ).map(({ id, name, parentId }) => {
    // A top-level chapter finds no parent here, and its record then has `parent` undefined.
    const parent = tests.chapters.get(parentId);
    return { id, name, parent: parent && { name: parent.name } };
  });
}

export const photoSearch: Handlers = {
  'POST /test-bank/ocr-res': ({ input }) =>
    /^[\w+/]+=*$/.test(input.text('base64')) ? { words: RECOGNISED } : refuse('图片无法识别'),

  'POST /test-bank/search-with-ocr-res': (call) => {
    const { tests } = call.world;
    const { search_res } = call.input.sent;
    const words = isRecord(search_res) ? String(search_res.words) : refuse('缺少识别结果');
    const found = findsNothing(call.world)
      ? []
      : [...tests.questions.values()].filter(({ content }) => content.includes(words));
    return {
      match_res: found.slice(0, MOST_MATCHES).map((question) => ({
        ...questionRecord(call, question),
        test_bank_info: holdersOf(tests, question),
      })),
    };
  },
};
