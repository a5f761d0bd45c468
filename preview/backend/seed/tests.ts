/*
 * Builds the test world: banks, their chapters and questions, and a few hand-ins by the certified
 * account. Banks are written as shelves of nested outlines; `shelve` flattens each into the maps
 * of `tests`, linking chapters by `parentId` and top-level directories by `groupType`. Missing ids
 * are taken from the size of the maps, so the order of shelves and outlines decides the numbering.
 * Hand-ins come last, since they look up chapters and correct answers. `seedHandIn` also serves
 * other seeds that add chapters of their own.
 */
import { accounts } from '../../accounts';
import {
  addChapter,
  type Bank,
  type Chapter,
  chaptersWhere,
  findChapter,
  findQuestion,
  handIn,
  Mode,
  type Question,
  questionIdsIn,
  type Tests,
} from '../world/tests';
import { DAY } from '../world/time';
import { bankIds, chapterIds, circleIds, groupTypes, testQuestionIds } from './ids';
import {
  circulation,
  digestion,
  type QuestionText,
  respiration,
  skills,
  surgery,
} from './texts/testQuestions';

const DAILY_LENGTH = 30;
/**
 * Given to chapters without an id, plus the number of chapters so far; named ids have to stay
 * clear of that range.
 */
const FIRST_UNNAMED_ID = 2001;

/**
 * Turns a compact text into a question of its own. Used for two chapters, the same text gives two
 * questions with separate ids and separate `collectedBy` sets.
 */
export function aQuestion(id: number, chapterId: number, text: QuestionText): Question {
  const [content, options, correct, analysis = '', extras] = text;
  // Options are divided at '|', and 'ACD' becomes the three letters A, C and D.
  const written = { content, options: options.split('|'), correct: correct.split(''), analysis };
  // `extras` comes last and so can replace the defaults, such as the empty `media`.
  return { id, chapterId, ...written, media: [], textbook: '', collectedBy: new Set(), ...extras };
}

const ALL = [...respiration, ...surgery, ...digestion, ...circulation];

/** So many questions of all subjects, starting at `from` and repeating when they run out. */
const mixed = (length: number, from = 0) =>
  Array.from({ length }, (_, position) => ALL[(from + position) % ALL.length] as QuestionText);

/**
 * Without `texts` a chapter is added empty, as with `chapterIds.empty`.
 */
type Outline = { id?: number; name: string; texts?: QuestionText[]; chapters?: Outline[] };
type Group = Bank['groups'][number] & { directories: Outline[] };
/**
 * A bank as written here: groups still hold their directories, and a missing `circleId` falls back
 * to the licence circle.
 */
type Shelf = Omit<Bank, 'groups' | 'circleId'> & { groups: Group[]; circleId?: number };

const bySystem = (type: number, name = '按系统练习'): Group => ({
  type,
  name,
  subject: '跟着大纲一章一章过',
  directories: [
    {
      name: '内科学',
      chapters: [
        { name: '循环系统', texts: circulation },
        { name: '呼吸系统', texts: respiration },
      ],
    },
    { name: '外科学', texts: surgery },
  ],
});

/**
 * A missing `newestId` leaves `id` undefined, which `add` treats like no id at all and replaces
 * with a generated one.
 */
const byYear = (type: number, newestId?: number): Group => ({
  type,
  name: '按年份练习',
  subject: '近三年真题回忆版\n考前三个月开始刷',
  directories: [
    { id: newestId, name: '2025年真题', texts: mixed(45) },
    { name: '2024年真题', texts: mixed(20, 10) },
    { name: '2023年真题', texts: mixed(20, 25) },
  ],
});

// The chapter of `testQuestionIds` comes first, since questions are numbered in this order.
const LICENCE_GROUPS: Group[] = [
  {
    type: groupTypes.systems,
    name: '按系统练习',
    subject: '内科、外科两个学科\n跟着大纲一章一章过',
    directories: [
      {
        id: chapterIds.internalMedicine,
        name: '内科学',
        chapters: [
          { id: chapterIds.circulation, name: '循环系统疾病', texts: circulation },
          { id: chapterIds.begun, name: '呼吸系统疾病', texts: respiration },
          { id: chapterIds.finished, name: '消化系统疾病', texts: digestion },
          { id: chapterIds.empty, name: '理化因素所致疾病' },
          { id: chapterIds.long, name: '内科综合练习', texts: mixed(300) },
        ],
      },
      { id: chapterIds.surgery, name: '外科学', texts: surgery },
    ],
  },
  byYear(groupTypes.years, chapterIds.lastYear),
  { type: 16, name: '实践技能', subject: '病史采集、体格检查与操作', directories: [] },
  {
    type: 81,
    name: '考前密卷',
    subject: '两套冲刺卷\n每题都有解析',
    directories: [
      { name: '密卷（一）', texts: mixed(20, 5) },
      { name: '密卷（二）', texts: mixed(20, 20) },
    ],
  },
];

/**
 * Group types are derived from the bank, ten times its id.
 */
const typedBank = (id: number, testType: number, name: string, shortName = name): Shelf => ({
  id,
  testType,
  name,
  shortName,
  subject: '',
  groups: [bySystem(id * 10, '按学科练习')],
});

/**
 * Borrows the fields of `typedBank` but replaces its groups, so the practice by system does not
 * appear. Bank 12 has one group of type 120.
 */
const skillBank = (id: number, name: string, texts: QuestionText[]): Shelf => ({
  ...typedBank(id, 0, name),
  groups: [
    {
      type: id * 10,
      name,
      subject: '',
      directories: [
        { name: `${name}要点`, texts },
        { name: '历年考站回忆', texts: skills },
      ],
    },
  ],
});

// prettier-ignore
const SHELVES: Shelf[] = [
  { id: bankIds.licence, testType: 0, name: '临床执业医师', shortName: '执业医师', subject: '章节练习、历年真题与密卷', groups: LICENCE_GROUPS },
  { id: bankIds.assistant, testType: 0, name: '临床助理医师', shortName: '助理医师', subject: '', groups: [bySystem(201)] },
  { id: bankIds.hidden, testType: 0, name: '乡村全科助理', shortName: '乡村全科', subject: '', groups: [], isHidden: true },
  { id: bankIds.postgraduate, testType: 0, name: '考研西医综合', shortName: '考研专硕', subject: '临床医学综合能力', circleId: circleIds.postgraduate, groups: [bySystem(501, '按学科练习'), byYear(502)] },
  skillBank(12, '病史采集', skills.slice(0, 1)),
  skillBank(13, '病例分析', surgery),
  skillBank(14, '体格检查', skills.slice(1)),
  typedBank(bankIds.resident, 11_100, '内科', '内科规培'),
  typedBank(1102, 11_100, '全科', '全科规培'),
  typedBank(bankIds.attending, 11_101, '心血管内科', '心内主治'),
  typedBank(bankIds.thirdYear, 12_000, '本科三年级', '大三'),
  typedBank(1202, 12_000, '本科四年级', '大四'),
];

/**
 * Stores the bank, then its chapters and at the end its daily practice, which is read back from
 * those chapters.
 */
function shelve(tests: Tests, { groups, circleId = circleIds.licence, ...bank }: Shelf) {
  const bankId = bank.id;
  // Leaves the directories out of the stored bank; they live on only as chapters.
  const listed = groups.map(({ name, subject, type }) => ({ name, subject, type }));
  tests.banks.set(bankId, { ...bank, circleId, groups: listed });

  // Adds a chapter before the ones below it, so the count behind generated ids has already grown
  // when a child asks for its own.
  function add(outline: Outline, place: Partial<Chapter>) {
    const { id = FIRST_UNNAMED_ID + tests.chapters.size, name, texts = [], chapters = [] } = outline;
    const questionIds = texts.map((text) => {
      // Question ids are consecutive across all banks, because each question is stored before the
      // next is numbered. The very first gets `testQuestionIds.id`, under which `testQuestion`
      // quotes `circulation[0]`.
      const question = aQuestion(testQuestionIds.id + tests.questions.size, id, text);
      tests.questions.set(question.id, question);
      return question.id;
    });
    addChapter(tests, { id, name, bankId, questionIds, ...place });
    // Nested chapters get a `parentId` and no `groupType`; that difference is how directories are
    // found below.
    for (const chapter of chapters) add(chapter, { parentId: id });
  }
  for (const { type, directories } of groups)
    for (const outline of directories) add(outline, { groupType: type });

  const directories = chaptersWhere(tests, (chapter) => chapter.bankId === bankId && chapter.groupType);
  // The daily practice shares ids with the chapters instead of copying questions. A bank without
  // groups gets an empty one.
  const questionIds = directories
    .flatMap((directory) => questionIdsIn(tests, directory))
    .slice(0, DAILY_LENGTH);
  addChapter(tests, { id: chapterIds.daily(bankId), name: '每日练习', bankId, questionIds, isDaily: true });
}

interface Practice {
  memberId?: number;
  /** How many of the chapter's first questions were answered; all unless given. */
  count?: number;
  /** Every so manyth answer was wrong. */
  wrongEvery: number;
  /**
   * Measured like `now`, as callers pass `now` less some days.
   */
  at: number;
}

/** A hand-in of the past, in the continuous mode; by the certified account unless another member is given. */
export function seedHandIn(tests: Tests, chapterId: number, practice: Practice) {
  const { memberId = accounts.certified.id, count, wrongEvery, at } = practice;
  // An undefined `count` makes `slice` take the whole chapter.
  const answered = findChapter(tests, chapterId).questionIds.slice(0, count);
  const choices = answered.map((questionId, position) => {
    const { correct } = findQuestion(tests, questionId);
    // A lone 'A' is wrong for any answer except exactly 'A', which gets 'B'. Where A and C are
    // correct, 'A' alone still does not match.
    const wrong = [correct.join('') === 'A' ? 'B' : 'A'];
    // Places count from 1, so a step of 4 misses the fourth, eighth and so on; a step longer than
    // the chapter gives no mistakes.
    return { questionId, letters: (position + 1) % wrongEvery === 0 ? wrong : correct };
  });
  return handIn(tests, { memberId, chapterId, mode: Mode.continuous }, choices, at);
}

export function seedTests(now: number) {
  // New maps and lists at each call, so two worlds do not share their answers.
  const tests: Tests = {
    banks: new Map(),
    chapters: new Map(),
    questions: new Map(),
    answers: [],
    handIns: [],
    mistakes: [],
    beganAt: new Map(),
  };
  for (const shelf of SHELVES) shelve(tests, shelf);

  // Gets each even place of the 45 questions wrong, 22 in all. `seedPastTests` depends on this
  // step of 2 for its claim about the wrong-question book.
  seedHandIn(tests, chapterIds.lastYear, { wrongEvery: 2, at: now - 9 * DAY });
  // A second, partial try at the same chapter: of the first twelve questions, the fourth, eighth
  // and twelfth are wrong again.
  seedHandIn(tests, chapterIds.lastYear, { count: 12, wrongEvery: 4, at: now - 6 * DAY });
  seedHandIn(tests, chapterIds.finished, { wrongEvery: 7, at: now - 3 * DAY });
  // Six answers only, with the second, fourth and sixth wrong.
  seedHandIn(tests, chapterIds.begun, { count: 6, wrongEvery: 2, at: now - DAY });
  return tests;
}
