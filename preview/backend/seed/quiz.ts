/*
 * Lays the same four levels under each of three themes and puts their questions into the test
 * world. `LEVELS` is worked out at load time, with ids derived from the positions of theme and
 * level. `seedQuiz` then adds the questions to the `tests` it is given, and after that plays part
 * of the finished daily levels for the certified account.
 */
import { accounts } from '../../accounts';
import { giveAnswer, Mode, type Tests } from '../world/tests';
import { bankIds, levelIds } from './ids';
import { aQuestion } from './tests';
import { circulation, type QuestionText, respiration } from './texts/testQuestions';

/**
 * Each level needs at least this many texts; a missing one would make `aQuestion` throw on
 * undefined.
 */
const QUESTIONS_A_LEVEL = 5;
/**
 * Ids run in steps of 100 per theme and 10 per level: the third level of the second theme has
 * 90121 to 90125.
 */
const FIRST_QUESTION_ID = 90_001;

const licence = { type: 1, topicType: bankIds.licence, name: '执业医师闯关', slogan: '每天五题，稳过一试' };
const assistant = {
  type: 3,
  topicType: bankIds.assistant,
  name: '助理医师闯关',
  slogan: '高频考点，限时作答',
};
const postgraduate = {
  type: 7,
  topicType: bankIds.postgraduate,
  name: '考研西综闯关',
  slogan: '上榜就有机会得抱枕',
};

export const THEMES = [licence, assistant, postgraduate];

/** Its card advertises the prize activity. */
export const ACTIVITY_THEME = postgraduate;

// prettier-ignore
const emergencies: QuestionText[] = [
  ['成人心肺复苏时，胸外按压的频率是每分钟', '60～80次|80～100次|100～120次|120～140次', 'C', '深度5～6厘米，每次按压后让胸廓完全回弹。'],
  ['男，61岁，候诊时突然倒地，意识丧失，颈动脉搏动消失。同事立即开始胸外按压，两分钟后除颤仪到达，监护示室颤，已完成第一次双相波200焦耳除颤。接下来应当立即', '检查脉搏|继续胸外按压2分钟|再次除颤|静脉推注胺碘酮', 'B', '除颤后不停下来判断心律，先按压五个循环。'],
  ['过敏性休克首选的药物是', '肾上腺素|地塞米松|异丙嗪|多巴胺', 'A', '大腿外侧肌内注射，必要时5～15分钟后重复。'],
  ['女，34岁，剖宫产术后第五天，下床活动时突然感到胸痛、气促，随即晕厥一次。查体：血压88/56mmHg，心率124次/分，呼吸30次/分，颈静脉充盈，双肺呼吸音清，肺动脉瓣区第二心音亢进，左小腿较对侧明显肿胀并有压痛。心电图示窦性心动过速。最可能的诊断是', '急性心肌梗死|自发性气胸|羊水栓塞|肺血栓栓塞症', 'D', '术后卧床、单侧下肢肿胀，加上突发的右心负荷增加。'],
  ['有机磷中毒时，对抗毒蕈碱样症状的药物是', '纳洛酮|阿托品|氟马西尼|亚甲蓝', 'B', '同时尽早使用胆碱酯酶复能剂。'],
];

/**
 * Keeps questions whose answer is a single letter, so 'B' stays and 'ACD' is dropped.
 */
const withOneAnswer = (texts: QuestionText[]) => texts.filter(([, , correct]) => correct.length === 1);

type LevelSeed = {
  id: number;
  name: string;
  texts: QuestionText[];
  /** How many colleagues have played it. */
  players: number;
  /** Played once a day; "done" when every member has had today's turn. */
  daily?: 'open' | 'done';
};

/**
 * The finished level skips the five questions that the open daily one uses, so at least ten
 * single-answer texts on circulation are needed.
 */
const OUTLINE: LevelSeed[] = [
  { id: levelIds.open, name: '急危重症', texts: emergencies, players: 24 },
  { id: levelIds.daily, name: '每日挑战', texts: withOneAnswer(circulation), players: 2, daily: 'open' },
  {
    id: levelIds.done,
    name: '晨间快答',
    texts: withOneAnswer(circulation).slice(5),
    players: 5,
    daily: 'done',
  },
  { id: levelIds.unplayed, name: '呼吸系统', texts: withOneAnswer(respiration), players: 0 },
];

/**
 * Level ids in `OUTLINE` must not lie 10 or 20 apart, or themes would collide. The label has
 * numerals for four levels only.
 */
export const LEVELS = THEMES.flatMap((theme, themePosition) =>
  OUTLINE.map((level, position) => ({
    ...level,
    id: level.id + 10 * themePosition,
    theme,
    label: `第${'一二三四'[position]}关`,
    questionIds: Array.from(
      { length: QUESTIONS_A_LEVEL },
      (_, number) => FIRST_QUESTION_ID + 100 * themePosition + 10 * position + number,
    ),
  })),
);

export type Level = (typeof LEVELS)[number];

/** The quiz's questions lie among the banks', with their level in place of a chapter. */
export function seedQuiz(tests: Tests) {
  // Comes before the answers below, so that their ids are already in the map.
  for (const { id: chapterId, texts, questionIds } of LEVELS) {
    questionIds.forEach((id, position) => {
      tests.questions.set(id, aQuestion(id, chapterId, texts[position] as QuestionText));
    });
  }
  for (const { id: chapterId, questionIds } of LEVELS.filter(({ daily }) => daily === 'done')) {
    const sitting = { memberId: accounts.certified.id, chapterId, mode: Mode.continuous };
    // Three of five questions get a blank answer, in the finished level of each theme.
    for (const questionId of questionIds.slice(0, 3)) giveAnswer(tests, sitting, { questionId, letters: [] });
  }
  return tests;
}
