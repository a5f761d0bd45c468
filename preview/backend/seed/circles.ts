/*
 * Builds the circles and topics that a world starts with from tables of rows. Each call makes new
 * objects, Maps and Sets, so members or followers added in one world do not turn up in the next.
 * What only a few circles or topics have, such as a creator of their own, stands in small records
 * keyed by id, with a fallback for the others. The position of a row counts as well: it picks a
 * circle's color and tells whether a topic is recommended.
 */
import { accounts } from '../../accounts';
import type { Circle, Topic } from '../world/circles';
import type { Media } from '../world/media';
import { ADMIN_IDS, FURTHER_GROUPS_OF_MAIN, GROUP_TYPE_IDS } from './groups';
import { circleIds as circle, topicIds as topic } from './ids';
import { avatars, pictures, posters } from './media';
import { colleagueIds, OFFICIAL_ID } from './members';

type CircleRow = [id: number, title: string, kind: Circle['kind'], logo: Media, otherMembers: number];

const CIRCLES: CircleRow[] = [
  [circle.ecg, '心电图每日一读', 'group', pictures.ecg, 12_790],
  [circle.nightShift, '急诊夜班互助组', 'group', avatars.moon, 8326],
  [circle.nursing, '护理技能打卡', 'group', avatars.tulip, 6003],
  [circle.imaging, '影像读片小课堂', 'group', pictures.xray, 5561],
  [circle.surgicalSkills, '外科基本功打卡', 'group', pictures.suture, 4210],
  [circle.station, '医学生自习室', 'group', pictures.desk, 20_466],
  [circle.cases, '病例讨论', 'group', pictures.headCt, 15_032],
  [circle.tiny, '青禾县基层全科读书会', 'group', avatars.leaf, 0],
  [circle.closed, '规培带教老师交流组', 'group', avatars.cup, 484],
  [circle.postgraduate, '西医考研', 'exam', avatars.peak, 31_870],
  [circle.licence, '执业医师备考', 'exam', pictures.notes, 27_415],
  [circle.cardiology, '心内科', 'department', pictures.ecg, 9120],
  [circle.respiratory, '呼吸内科', 'department', pictures.chestCt, 7345],
  [circle.emergency, '急诊科', 'department', pictures.hospital, 6890],
  [circle.neurology, '神经内科', 'department', pictures.headCt, 5204],
  [circle.surgery, '普外科', 'department', pictures.suture, 6671],
  [circle.paediatrics, '儿科', 'department', avatars.orange, 4988],
  [circle.gynaecology, '妇产科', 'department', pictures.ultrasound, 5730],
  [circle.endocrinology, '内分泌科', 'department', pictures.pressure, 3416],
  [circle.residents, '规培打卡站', 'group', pictures.hospital, 9874],
  [circle.morningReading, '早起背书站', 'exam', pictures.dawn, 2260],
  [circle.generalPractice, '全科医生之家', 'group', avatars.hills, 3952],
  [circle.english, '考研英语打卡站', 'exam', avatars.bird, 11_408],
  [circle.comingSoon, '主治医师备考', 'exam', avatars.window, 0],
];

/**
 * The colors go round, so the seventh circle has the first one again. A circle inserted in the
 * middle of the table shifts the colors of those after it.
 */
const COLORS = ['#2AB8C3', '#5E93B6', '#E1A33E', '#7BA874', '#DB6F74', '#7D7FC4'];

/**
 * In these circles all the settled accounts below are members, beside the colleagues who fall to
 * the circle anyway.
 */
const JOINED_BY_ACCOUNTS: number[] = [circle.ecg, circle.nightShift, circle.station, circle.cardiology];

const SETTLED_ACCOUNTS = [
  accounts.certified.id,
  accounts.uncertified.id,
  accounts.admin.id,
  accounts.main.id,
];

/** In the station most colleagues share one rank, which so takes more than a page. */
const checkInDays = (member: number, id: number) =>
  id === circle.station && member < 20 ? 21 : (member + id) % 30;

/**
 * The order of the checks matters. The tiny circle has two fixed members and skips the rule for
 * colleagues, and a circle in both lists further down would get the main account alone, without
 * the other settled ones.
 */
function memberIdsOf(id: number) {
  if (id === circle.tiny) return [10, 19];
  // Keeps the colleagues whose id and the circle's add up to an odd number: in a circle with the
  // id 12 these are 3, 5 and 7, in one with the id 13 they are 2, 4 and 6. Neighbouring circles so
  // have different members.
  const colleagues = colleagueIds.filter((member) => (member + id) % 2);
  // The accounts go in front, and as a Map keeps the order of insertion, they also come first
  // among the circle's members.
  if (FURTHER_GROUPS_OF_MAIN.includes(id)) return [accounts.main.id, ...colleagues];
  return JOINED_BY_ACCOUNTS.includes(id) ? [...SETTLED_ACCOUNTS, ...colleagues] : colleagues;
}

/**
 * Circles not named here belong to the official account. Being the creator adds nobody to the
 * members, who come from memberIdsOf alone.
 */
const CREATOR_IDS: Record<number, number> = {
  [circle.ecg]: accounts.certified.id,
  [circle.surgicalSkills]: accounts.main.id,
};

/**
 * A circle without a line in ADMIN_IDS gets an empty set, since a Set made from undefined has no
 * items, and one without a group type gets 1. The days of a member are fixed by the two ids:
 * outside the station, member 25 of a circle with the id 8 has (25 + 8) % 30 = 3 days.
 */
export const seedCircles = (): Circle[] =>
  CIRCLES.map(([id, title, kind, logo, otherMembers], index) => ({
    id,
    title,
    kind,
    logo,
    otherMembers,
    color: COLORS[index % COLORS.length] ?? '',
    creatorId: CREATOR_IDS[id] ?? OFFICIAL_ID,
    adminIds: new Set(ADMIN_IDS[id]),
    groupTypeId: GROUP_TYPE_IDS[id] ?? 1,
    members: new Map(memberIdsOf(id).map((member) => [member, { days: checkInDays(member, id) }])),
  }));

/**
 * The content may be an empty string, as two of the topics show.
 */
type TopicRow = [id: number, title: string, content: string, circleId: number, face: Media];

const RECOMMENDED_TOPICS: TopicRow[] = [
  [topic.caseNotes, '今日病例笔记', '把一个病例讲清楚', circle.cases, pictures.notes],
  [topic.interviews, '考研复试季', '面试真题与经验互助', circle.postgraduate, pictures.desk],
  [topic.supper, '值班室的晚饭', '', circle.nightShift, pictures.dawn],
  [topic.ecg, '一天一张心电图', '先自己读，再看答案', circle.ecg, pictures.ecg],
  [topic.reading, '读片心得', '那些差点漏掉的影子', circle.imaging, pictures.xray],
];

/**
 * To recommend one of these, move its row to the table above; there is no flag to set.
 */
const FURTHER_TOPICS: TopicRow[] = [
  [topic.askTheTeacher, '请教带教老师', '不好意思当面问的，在这里问', circle.ecg, pictures.hospital],
  [topic.rareCases, '少见病例', '见过一次就忘不了', circle.cases, pictures.chestCt],
  [topic.lessonsLearnt, '误诊之后', '复盘是为了下一位患者', circle.cases, pictures.headCt],
  [topic.firstYear, '规培第一年', '从手忙脚乱到心里有底', circle.station, pictures.suture],
  [topic.medication, '用药小提醒', '说明书里容易略过的几行', circle.station, pictures.pressure],
  [topic.caseCollection, '疑难病例征集', '写下让你记到今天的那一例', circle.cases, posters.cases],
  [topic.nightKit, '我的值班装备', '夜班包里少不了的那几样', circle.nightShift, posters.night],
  [topic.drawnNotes, '手绘医学笔记', '画一遍，胜过背十遍', circle.station, pictures.notes],
  [topic.wardWindow, '科室窗外', '', circle.station, pictures.dawn],
  [topic.homeVisits, '上门随访记', '诊室之外看到的事', circle.generalPractice, pictures.hospital],
  [topic.chronicCare, '慢病管理', '把血压和血糖管在平时', circle.generalPractice, pictures.pressure],
];

/**
 * Topics not named here have the template type 0.
 */
const TEMPLATE_TYPES: Record<number, number> = { [topic.caseCollection]: 1, [topic.nightKit]: 2 };

/**
 * A topic not named here has the creator 0, unlike a circle, which falls back to the official
 * account.
 */
const TOPIC_CREATOR_IDS: Record<number, number> = {
  [topic.caseNotes]: 2,
  [topic.ecg]: 1,
  [topic.reading]: 9,
};

/**
 * Given to the topic askTheTeacher alone; the other seeded topics have the type 1.
 */
const QUESTION_BOARD = 3;

/**
 * The recommended rows must come first, because a topic counts as recommended when its index is
 * below the length of that table: with five rows, the indexes 0 to 4.
 */
export const seedTopics = (): Topic[] =>
  [...RECOMMENDED_TOPICS, ...FURTHER_TOPICS].map(([id, title, content, circleId, face], index) => ({
    id,
    title,
    content,
    circleId,
    face,
    type: id === topic.askTheTeacher ? QUESTION_BOARD : 1,
    templateType: TEMPLATE_TYPES[id] ?? 0,
    creatorId: TOPIC_CREATOR_IDS[id] ?? 0,
    isRecommended: index < RECOMMENDED_TOPICS.length,
    followedBy: new Set(),
  }));
