/*
 * Fixed data about groups, which are circles seen from the group pages: their types, admins,
 * pitches and banners. The tables are keyed by circle id and hold just the groups that differ from
 * the default, so a lookup may find nothing.
 */
import { accounts } from '../../accounts';
import { addressOfKey } from '../world/media';
import { circleIds as circle, topicIds } from './ids';

/**
 * The ids follow the order of the names, from 1, and `GROUP_TYPE_IDS` refers to them by number: 2
 * is 考试备考, 3 is 技能训练, 5 is 护理园地. A name put in the middle would shift those after it.
 */
export const GROUP_TYPES = ['临床交流', '考试备考', '技能训练', '科研写作', '护理园地', '生活兴趣'].map(
  (name, index) => ({ id: index + 1, name }),
);

/** A group that is not named has the first type. */
export const GROUP_TYPE_IDS: Record<number, number> = {
  [circle.ecg]: 3,
  [circle.surgicalSkills]: 3,
  [circle.nursing]: 5,
  [circle.station]: 2,
  [circle.postgraduate]: 2,
  [circle.licence]: 2,
};

/**
 * The bare numbers are places in the list of colleagues in `members.ts`, counted from 1. Moving a
 * row there changes who is admin here.
 */
export const ADMIN_IDS: Record<number, number[]> = {
  [circle.ecg]: [2, 8],
  [circle.nightShift]: [3, accounts.certified.id],
  [circle.imaging]: [9, accounts.main.id],
};

/** With these the main account has more groups than the group tab shows. It has founded the first. */
export const FURTHER_GROUPS_OF_MAIN: number[] = [
  circle.surgicalSkills,
  circle.imaging,
  circle.cases,
  circle.licence,
  circle.surgery,
];

/**
 * Each part may be missing, also within a group that has a pitch.
 */
export type Pitch = { tags?: string[]; reason?: string; documents?: number };

/** What the lists of groups say for each. */
export const PITCHES: Record<number, Pitch> = {
  [circle.ecg]: { tags: ['心内', '读图'], reason: '每天一张图，先自己读，晚上对答案', documents: 148 },
  [circle.nightShift]: { tags: ['急诊'], reason: '凌晨三点拿不准的事，总有同行醒着', documents: 29 },
  [circle.nursing]: { tags: ['护理', '操作'], documents: 30 },
  [circle.imaging]: {
    tags: ['影像'],
    reason: '从胸片到头颅 CT，把容易漏掉的征象一个一个讲清楚',
    documents: 86,
  },
  [circle.surgicalSkills]: { reason: '打结、缝合，每天练十分钟' },
  [circle.station]: { tags: ['自习', '打卡'], reason: '有人一起学，就坐得住' },
  [circle.cases]: { tags: ['病例'], reason: '复盘是为了下一位患者' },
  [circle.closed]: { tags: ['带教'] },
  [circle.postgraduate]: { tags: ['考研'], reason: '真题、笔记和复试经验', documents: 412 },
  [circle.licence]: { tags: ['执医', '技能'], documents: 265 },
  [circle.cardiology]: { tags: ['科室', '心血管'] },
  [circle.respiratory]: { tags: ['科室', '呼吸'] },
};

/**
 * Each name becomes a picture key, so `night` gives `banner-night.svg`. Two banners open the same
 * page and differ by the topic id, 146 or 264.
 */
export const GROUP_BANNERS = [
  ['activity', '/pages/topic/activity'],
  ['discussion', '/pages/case-discussion/index'],
  ['collection', `/pages/topic/case-index?id=${topicIds.caseCollection}`],
  ['clinic', '/pages/clinic/clinic-answer'],
  ['departments', '/pages/case-discussion/choose-firstdesk'],
  ['night', `/pages/topic/case-index?id=${topicIds.nightKit}`],
].map(([name, page]) => ({ url: addressOfKey(`banner-${name}.svg`), page }));
