/*
 * Describes what the home of a circle offers: the page it opens on, if that is a special one, and
 * the entries shown there. One helper shapes the entries. Those whose address carries the circle's
 * id are made for each call, while the rest are made once and shared between circles. The video
 * tags and the skills at the end do not depend on a circle.
 */
import { iconAddress } from '../storage/icons';
import { addressOfKey } from '../world/media';
import { circleIds as circle } from './ids';

/** The circles whose home is not the circle home. */
export const HOME_PATHS: Record<number, string> = {
  [circle.residents]: '/pages/station/index',
  [circle.morningReading]: '/pages/station/index',
  [circle.generalPractice]: '/pages/circle/old-index',
  [circle.english]: '/pages/station/old-index',
};

/**
 * All keys are present in each entry, with an empty string or 0 where nothing is given.
 */
const entry = (title: string, icon: string, page: string, subject = '', type = 0) => ({
  title,
  subject,
  icon: { url: iconAddress(icon) },
  page,
  type,
  url: '',
});

const questionsOf = (id: number) =>
  entry('小组问答', 'question', `/pages/circle/question-answer?id=${id}`, '有问有答');

const classesOf = (id: number) =>
  entry('公开课', 'monitor-play', `/pages/station/open-course?topicType=${id}`, '每周更新');

/**
 * This entry and the next six name no circle in their address, so a single object serves all the
 * circles that list it and must not be changed for one of them.
 */
const skills = entry('实践技能', 'stethoscope', '/pages/circle/skill', '三站练习');
const departments = entry('我的科室', 'hospital', '/pages/circle/doctor-circle', '科室动态');
const board = entry('匿名区', 'mask-happy', '/pages/station/debunk', '说点心里话');
const friends = entry('好友请求', 'user-plus', '/pages/station/friends', '回关同行');
/**
 * An empty page marks an entry that leads nowhere inside the app; the label and the poster below
 * have none either, and differ from it by their type.
 */
const comingSoon = entry('学习搭子', 'users', '');
const label = entry('每日更新', 'calendar-check', '', '', 1);
/**
 * entry sets url to an empty string, so the address has to come after the spread to replace it.
 */
const poster = { ...entry('学习计划', 'list-checks', '', '', 2), url: addressOfKey('study-poster.svg') };

/** The first of a circle's entries is where its card of questions leads. */
export function entriesOf(id: number) {
  // Built anew in each call because some addresses contain the id. All lists are made with the id
  // asked for, but only the one under that id is used.
  const further = {
    [circle.ecg]: [
      classesOf(id),
      entry('小组资料', 'folder', `/pages/group/medicalData?topicType=${id}`, '图谱与讲义'),
    ],
    [circle.station]: [board, friends],
    [circle.licence]: [
      skills,
      entry('打卡站', 'calendar-check', `/pages/station/old-index?topicType=${id}`, '考试倒计时'),
    ],
    [circle.cardiology]: [departments, classesOf(id)],
    [circle.residents]: [skills, classesOf(id), departments, board],
    [circle.generalPractice]: [departments, classesOf(id), comingSoon, label, poster],
    [circle.english]: [classesOf(id), board, friends, comingSoon, label, poster],
  };
  // The tiny circle gets no entries, not even the questions. A circle without a list above gets
  // the questions alone: the lookup is undefined there despite the cast, and the empty array takes
  // its place.
  return id === circle.tiny ? [] : [questionsOf(id), ...(further[id as keyof typeof further] ?? [])];
}

export const VIDEO_TAGS = {
  history: { id: 51, name: '病史采集' },
  examination: { id: 52, name: '体格检查' },
  procedures: { id: 53, name: '基本操作' },
  /** Has no videos. */
  imaging: { id: 54, name: '影像判读' },
};

const skill = (title: string, icon: string, testType?: number) => {
  // The type 12 gives /pages/test-bank/skill?testType=12, and without a type the query is left
  // out. The one address is sent under two keys, so both must change together.
  const page = `/pages/test-bank/skill${testType ? `?testType=${testType}` : ''}`;
  return { title, icon: iconAddress(icon), page, skill_page: page };
};

export const SKILLS = [
  skill('病史采集', 'chats', 12),
  skill('病例分析', 'clipboard-text', 13),
  skill('体格检查', 'stethoscope', 14),
  skill('全部题库', 'exam'),
];
