/*
 * Creates the seeded members: the colleagues, a few special cases and the accounts that can sign
 * in. Colleagues are numbered by their row, and the accounts take id and mobile from the shared
 * `accounts`. `certified` turns a row into member fields for all of them, and `aMember` receives
 * the result. Each call of `seedMembers` builds new sets of follows, so worlds do not share them.
 */
import { accounts, type AccountKey } from '../../accounts';
import { aMember, type Member } from '../world/members';
import { avatars } from './media';

const CITY = '临江市第一人民医院';
const UNIVERSITY = '云川医科大学附属医院';
const COUNTY = '青禾县人民医院';
const CHILDREN = '南屏市妇幼保健院';

/**
 * `avatar` is a key of `avatars`, not an address. A missing `intro` becomes an empty text.
 */
type Row = [
  nickname: string,
  avatar: keyof typeof avatars,
  gender: number,
  hospital: string,
  department: string,
  job: string,
  intro?: string,
];

/** The community. The first has the id 1, and so on. */
const COLLEAGUES: Row[] = [
  ['周明远', 'hills', 1, CITY, '心内科', '副主任医师', '每天读一张心电图'],
  ['林晓棠', 'tulip', 0, UNIVERSITY, '呼吸内科', '主治医师', '把复杂的事讲明白'],
  ['陈一舟', 'window', 1, CITY, '急诊科', '住院医师', '夜班常驻选手'],
  ['沈知夏', 'orange', 0, CHILDREN, '儿科', '主治医师'],
  ['何嘉树', 'peak', 1, UNIVERSITY, '普外科', '主任医师', '手要稳，心要细'],
  ['苏念', 'leaf', 0, COUNTY, '药剂科', '主管药师', '用药问题欢迎来问'],
  ['顾南星', 'moon', 1, UNIVERSITY, '神经内科', '主治医师'],
  ['唐雨桐', 'cat', 0, CITY, '重症医学科', '主管护师', 'ICU 第八年'],
  ['许望舒', 'whale', 0, UNIVERSITY, '影像科', '副主任医师'],
  ['陆青禾', 'cup', 1, COUNTY, '全科', '主治医师', '扎根基层'],
  ['叶安然', 'bird', 0, CHILDREN, '妇产科', '住院医师'],
  ['方既白', 'whale', 1, CITY, '麻醉科', '主治医师'],
  ['程若溪', 'leaf', 0, UNIVERSITY, '内分泌科', '主治医师'],
  ['韩立冬', 'peak', 1, COUNTY, '骨科', '副主任医师'],
  ['白芷', 'tulip', 0, CITY, '中医科', '主治医师'],
  ['孟书瑶', 'sea', 0, UNIVERSITY, '消化内科', '住院医师'],
  ['江屿', 'whale', 1, CITY, '肾内科', '主治医师'],
  ['宋清和', 'hills', 1, CHILDREN, '超声科', '主治医师'],
  ['夏小满', 'orange', 0, COUNTY, '检验科', '主管技师'],
  ['罗景行', 'moon', 1, UNIVERSITY, '肿瘤科', '主任医师'],
  ['温以宁', 'cup', 0, CITY, '皮肤科', '主治医师'],
  ['秦朗', 'bird', 1, COUNTY, '急诊科', '护师'],
  ['邵云帆', 'window', 1, UNIVERSITY, '感染科', '副主任医师'],
  [
    '正在努力准备执业医师考试的规培生小杜同学',
    'cat',
    0,
    UNIVERSITY,
    '内科住院医师规范化培训基地',
    '住院医师',
  ],
];

/**
 * Keyed by colleague id; whoever is not listed gets 0.
 */
const BADGES: Record<number, number> = { 1: 1, 2: 1, 5: 2, 7: 1, 9: 2 };

export const colleagueIds = COLLEAGUES.map((_, index) => index + 1);

/** The id of some colleague, for any whole number. */
export const colleagueAt = (position: number) => (position % COLLEAGUES.length) + 1;

/** The app knows the official account by this number. */
export const OFFICIAL_ID = 7420;

/**
 * This id and the next lie beyond the 24 colleagues, and must also differ from those of the
 * accounts.
 */
export const STUDENT_ID = 61;
export const AVATARLESS_ID = 62;

/**
 * Gives a partial member to be spread, so that fields written after it can replace its own.
 */
function certified([nickname, avatar, gender, hospital, department, job, intro = '']: Row): Partial<Member> {
  return { nickname, avatar: avatars[avatar], gender, intro, profession: { hospital, department, job } };
}

/** Everybody who can sign in follows the odd ones of the colleagues. */
function account(key: AccountKey, fields: Partial<Member>) {
  const { id, mobile } = accounts[key];
  // `fields` comes last, which lets an account replace the usual follows with an empty set.
  return aMember({ id, mobile, follows: new Set(colleagueIds.filter((other) => other % 2)), ...fields });
}

function colleague(row: Row, index: number) {
  const id = index + 1;
  const others = [...colleagueIds, accounts.certified.id, accounts.admin.id, accounts.main.id];
  // Nobody follows themselves or anyone whose id makes a multiple of three with theirs. Colleague
  // 1 follows 3 and 4, but not 2 or 5. The sum is the same from both sides, so colleagues follow
  // each other mutually or not at all.
  const follows = new Set(others.filter((other) => other !== id && (other + id) % 3 !== 0));
  const anonymousName = `值班室的${id}号床`;
  return aMember({
    id,
    mobile: String(13900000000 + id),
    follows,
    anonymousName,
    badge: BADGES[id] ?? 0,
    ...certified(row),
  });
}

/**
 * The order of keys matters in places: the member without an avatar is a certified one whose
 * `avatar` is set to undefined after the spread. Both sub-accounts point to the main account by
 * `parentId`. The second is no entry of `accounts`; it takes the id after `sub`, which must stay
 * free, and the mobile of the main account.
 */
export const seedMembers = (): Member[] => [
  ...COLLEAGUES.map(colleague),
  aMember({ id: STUDENT_ID, ...certified(['许小禾', 'leaf', 0, '云川医科大学', '临床医学', '硕士']) }),
  aMember({
    id: AVATARLESS_ID,
    ...certified(['杜衡', 'none', 1, COUNTY, '肿瘤科', '主治医师']),
    avatar: undefined,
  }),
  aMember({ id: OFFICIAL_ID, nickname: 'Vesko小助手', avatar: avatars.whale, intro: '社区官方账号' }),
  account('anonymous', { follows: new Set() }),
  account('nameless', { follows: new Set() }),
  account('noMobile', { nickname: '新来的小赵', avatar: avatars.bird, follows: new Set() }),
  account('uncertified', { nickname: '医学生小吴', avatar: avatars.cup, gender: 1, intro: '大五，备考中' }),
  account('certified', certified(['李思齐', 'sea', 0, CITY, '心内科', '主治医师', '认真看病，好好记录'])),
  account('admin', { ...certified(['郑守一', 'peak', 1, UNIVERSITY, '全科', '主任医师']), isAdmin: true }),
  account('main', {
    ...certified(['高维安', 'hills', 1, CITY, '骨科', '主任医师']),
    mayHaveSubAccounts: true,
  }),
  account('sub', {
    ...certified(['骨科科普号', 'leaf', 2, CITY, '骨科', '主任医师']),
    parentId: accounts.main.id,
  }),
  aMember({
    id: accounts.sub.id + 1,
    nickname: '康复随访号',
    avatar: avatars.orange,
    mobile: accounts.main.mobile,
    parentId: accounts.main.id,
  }),
];
