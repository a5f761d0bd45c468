/*
 * Provides the screens for choosing a question bank: the lists of banks, the entries of the home
 * page, the daily practice, and the directories with their chapters. Banks and chapters come from
 * the world's `tests`, get picked by a condition and are turned into records, while headings,
 * banners and menu entries are fixed here. No handler here stores anything; answering and handing
 * in happen elsewhere.
 */
import type { Call, Handlers } from '../frame/handlers';
import { examStanding } from '../records/standings';
import { bankRecord, chapterRecord, checkInDays } from '../records/tests';
import { flag } from '../records/user';
import { bankIds, chapterIds, groupTypes } from '../seed/ids';
import { pictures } from '../seed/media';
import { iconAddress } from '../storage/icons';
import { addressOfKey } from '../world/media';
import { type Bank, chaptersIn, chaptersWhere, checkInsOf, findBank, findChapter } from '../world/tests';
import { dayText } from '../world/time';

/**
 * These ids serve as bank ids in `isSkillBank` and also as list types in `/test-bank/index`.
 */
const SKILL_BANK_IDS = [12, 13, 14];
const UNDERGRADUATE = 12_000;
/** The list type of the bank type 40. */
const POSTGRADUATE_LIST = 19;

/**
 * Copies the banks out of the map before filtering, so the results keep the map's order and the
 * state is untouched.
 */
const banksWhere = ({ world }: Call, fits: (bank: Bank) => boolean) =>
  [...world.tests.banks.values()].filter(fits).map(bankRecord);

const isSkillBank = ({ id }: Bank) => SKILL_BANK_IDS.includes(id);

/**
 * `BANKLESS_ITEMS` and the `home-items` handler pick entries by position, so a new or moved entry
 * changes those menus too.
 */
const HOME_ITEMS = [
  { type: 1, title: '组队答题', subject: '跟战友一起答题', icon: iconAddress('users') },
  { type: 4, title: '闯关答题', subject: '限时赢排名', icon: iconAddress('game-controller') },
  { type: 5, title: '全真模考', subject: '考前测一测', icon: iconAddress('exam') },
];
const SMART_ITEM = { type: 8, title: '智能答题', subject: '自选题目来源', icon: iconAddress('target') };

/** Asked without a bank, type 1 is the daily practice. */
const BANKLESS_ITEMS = [
  { type: 1, title: '每日一练', subject: '每天30题', icon: iconAddress('calendar-check') },
  HOME_ITEMS[1],
];

/**
 * The title is encoded because it travels in a query string, where a raw & or = would cut it. Each
 * of these pages opens on the licence bank.
 */
const unitPage = (type: number, title: string) =>
  `/pages/test-bank/unit?type=${type}&title=${encodeURIComponent(title)}&topicType=${bankIds.licence}`;

/**
 * In `/test-bank/list` the skill banks are kept out of the first group.
 * `/test-bank/test-directory` tests `groupType` for a value first, so that chapters without a
 * group stay out even if the request asks for type 0.
 */
export const testBanks: Handlers = {
  'GET /test-bank/list': (call) => [
    {
      name: '资格考试与考研',
      type: 1,
      list: banksWhere(call, (bank) => bank.testType === 0 && !bank.isHidden && !isSkillBank(bank)),
    },
    {
      name: '规培与职称',
      type: 2,
      list: [
        { id: 11_100, name: '住院医师规培', subject: '按科室选择' },
        { id: 11_101, name: '主治医师', subject: '按专业选择' },
      ],
    },
    {
      name: '本科期末',
      type: 1,
      test_type: UNDERGRADUATE,
      list: banksWhere(call, (bank) => bank.testType === UNDERGRADUATE),
    },
  ],

  'GET /test-bank/index': (call) => {
    const type = call.input.number('type');
    // Has to come before the general comparison: the bank is picked by its id here, because the
    // list type 19 is not the bank's own `testType`.
    if (type === POSTGRADUATE_LIST) return banksWhere(call, ({ id }) => id === bankIds.postgraduate);
    // Any one of 12, 13 and 14 gives all the skill banks together. Other types must equal the
    // bank's `testType`, so 12000 gives the undergraduate banks.
    return banksWhere(call, SKILL_BANK_IDS.includes(type) ? isSkillBank : (bank) => bank.testType === type);
  },

  'GET /test-bank/home-items': ({ input }) => {
    // Asks whether the key was sent, not what it holds.
    if (!input.has('topicType')) return BANKLESS_ITEMS;
    // A `test_type` of 0 gets the three home items; any other gets two, the team entry and the
    // smart test.
    return input.number('test_type') === 0 ? HOME_ITEMS : [HOME_ITEMS[0], SMART_ITEM];
  },

  'GET /test-daily/index': ({ input, me, world: { tests } }) => {
    const bank = findBank(tests, input.number('topicType'));
    const days = checkInDays(tests, me.id, bank.id);
    // Check-ins are compared by calendar day, not by a span of 24 hours: one made at 23:50 no
    // longer counts as today's at 00:10.
    const today = dayText(Date.now());
    return {
      chapter_id: chapterIds.daily(bank.id),
      title: `${bank.shortName}每日练习`,
      message: '每天30题',
      days,
      days_message: `已打卡${days}天`,
      check_in: flag(checkInsOf(tests, me.id, bank.id).some(({ at }) => dayText(at) === today)),
    };
  },

  'GET /test-bank/test-directory': (call) =>
    chaptersWhere(
      call.world.tests,
      ({ groupType }) => groupType && groupType === call.input.number('type'),
    ).map((directory) => chapterRecord(call, directory)),

  'GET /test-bank/test-chapter': (call) => {
    const directory = findChapter(call.world.tests, call.input.number('directory_id'));
    // The standing is spread first, so the `directory` and `chapter` set below win over keys of
    // the same name.
    return {
      ...examStanding(call, directory),
      directory: chapterRecord(call, directory),
      chapter: chaptersIn(call.world.tests, directory).map((chapter) => chapterRecord(call, chapter)),
    };
  },

  'GET /test-bank/most-complete': () => ({
    banners: [
      { url: pictures.banner.url, page: unitPage(81, '考前密卷'), bg_url: pictures.desk.url },
      { url: addressOfKey('banner-skills.jpg'), page: '/pages/circle/skill', bg_url: pictures.suture.url },
    ],
    list: [
      {
        name: '执业医师章节练习',
        desc: '跟着大纲一章一章过',
        page: unitPage(groupTypes.systems, '按系统练习'),
      },
      { name: '执业医师历年真题', desc: '近三年真题回忆版', page: unitPage(groupTypes.years, '按年份练习') },
      {
        name: '规培结业题库',
        desc: '按科室选择',
        page: '/pages/test-bank-new/index?testType=11100&isUnitCircle=true',
      },
      { name: '护士执业题库', desc: '正在整理，先去首页看看', page: '' },
    ],
  }),

  'GET /config/skill-test': () => [
    { url: addressOfKey('banner-skills.jpg'), page: unitPage(81, '考前密卷') },
  ],
};
