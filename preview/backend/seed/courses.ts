/*
 * Holds three courses with their chapters and lessons, and the purchases and progress that exist
 * from the start. The ids of lessons are not written in the course list but worked out from the
 * chapter and the lesson's place in it. lessonIds names some of the results by hand, so the two
 * have to be kept in step: moving a lesson within its chapter makes those names point to other
 * lessons.
 */
import { accounts } from '../../accounts';
import type { Media } from '../world/media';
import { pictures } from './media';

export const courseIds = { bought: 601, forSale: 602, undated: 603 } as const;

/**
 * The chapters 613 and 631 have no name here and carry their numbers in the course list.
 */
export const chapterIds = {
  /** These two belong to the bought course. */
  heartFailure: 611,
  threePages: 612,
  /** These two belong to the course for sale. */
  bloodGas: 621,
  withoutTabs: 622,
} as const;

/** A lesson's id is its chapter's, followed by two digits for its place there. */
export const lessonIds = {
  learned: 61101,
  begun: 61102,
  unwatched: 61103,
  advance: 61104,
  live: 61105,
  broken: 61106,
  free: 62101,
  secondFree: 62102,
  locked: 62103,
  /** Neither free nor locked. */
  open: 62104,
} as const;

type LessonFacts = {
  title: string;
  /** Without one, the lesson is locked until its course is bought. */
  access?: 'free' | 'open';
  /**
   * Independent of access: one lesson below is both free and live.
   */
  kind?: 'advance' | 'live' | 'broken';
};

/**
 * The facts are written by hand, and chaptersOf adds the three ids.
 */
export type Lesson = LessonFacts & { id: number; chapterId: number; courseId: number };

export type Chapter = { id: number; title: string; subtitleId: number; tabs: string[]; lessons: Lesson[] };

export type Course = {
  id: number;
  title: string;
  content: string;
  cover: Media;
  /**
   * Both forms occur, 199 and 9.9 as numbers and '129.00' as text, so convert it before
   * calculating with it.
   */
  price: number | string;
  /** Buyers besides the members who exist here. */
  otherBuyers: number;
  introduction: Media[];
  /**
   * One course has none. Where it is given, start and end may have a time of day or be bare dates.
   */
  schedule?: { start: string; end: string; lessonCount: number };
  subtitles: { id: number; subtitle: string }[];
  chapters: Chapter[];
};

/**
 * Binds the course first, so that its id reaches each lesson without being repeated. A lesson
 * given as plain text is only a title and therefore locked. The third lesson of chapter 611 gets
 * 611 * 100 + 2 + 1 = 61103. This leaves room for 99 lessons: the 101st would be 61201, the first
 * id of chapter 612.
 */
const chaptersOf =
  (courseId: number) =>
  (id: number, title: string, subtitleId: number, tabs: string[], lessons: (string | LessonFacts)[]) => ({
    id,
    title,
    subtitleId,
    tabs,
    lessons: lessons.map((facts, place) => ({
      ...(typeof facts === 'string' ? { title: facts } : facts),
      id: id * 100 + place + 1,
      chapterId: id,
      courseId,
    })),
  });

/**
 * Each course needs its own maker. A chapter does not record its course, so one built with the
 * wrong maker would look right and differ only in the courseId of its lessons.
 */
const ofHeart = chaptersOf(courseIds.bought);
const ofLungs = chaptersOf(courseIds.forSale);
const ofSuture = chaptersOf(courseIds.undated);

/**
 * Split at any run of white space, line breaks included, so a title here must not contain a space.
 * The 23 titles become the lessons 61201 to 61223.
 */
const ARRHYTHMIAS =
  `心脏的传导系统 窦性心动过速 窦性心动过缓 病态窦房结综合征 房性期前收缩 房性心动过速 心房扑动
  心房颤动的识别 心房颤动的抗凝 阵发性室上速 预激综合征 室性期前收缩 室性心动过速 尖端扭转型室速 心室颤动
  一度房室阻滞 二度房室阻滞 三度房室阻滞 束支阻滞 抗心律失常药 电复律与除颤 起搏器入门 宽QRS心动过速的鉴别`.split(
    /\s+/,
  );

/**
 * The subtitleId of a chapter has to be among the subtitles of its own course. The reverse does
 * not hold: the subtitle 653 has no chapter.
 */
export const seededCourses: Course[] = [
  {
    id: courseIds.bought,
    title: '心血管内科考点精讲，从机制讲到病例',
    content: '每节一个病，先讲机制，再用三道题把考点串起来。',
    cover: pictures.slide,
    price: 199,
    otherBuyers: 1283,
    introduction: [pictures.ecg, pictures.notes],
    schedule: { start: '2026-09-01 00:00:00', end: '2027-01-15 23:59:59', lessonCount: 48 },
    subtitles: [
      { id: 651, subtitle: '基础精讲' },
      { id: 652, subtitle: '强化习题' },
      { id: 653, subtitle: '考前冲刺' },
    ],
    chapters: [
      ofHeart(
        chapterIds.heartFailure,
        '心力衰竭',
        651,
        ['精讲', '答疑'],
        [
          { title: '心衰的病因与诱因', access: 'free' },
          '左心衰与右心衰的表现',
          '利尿剂怎么用',
          { title: '先导课：急性左心衰的抢救', kind: 'advance' },
          { title: '直播答疑：心衰用药', kind: 'live' },
          { title: '洋地黄中毒', kind: 'broken' },
        ],
      ),
      ofHeart(chapterIds.threePages, '心律失常', 651, ['精讲'], ARRHYTHMIAS),
      ofHeart(613, '冠状动脉粥样硬化性心脏病', 652, [], ['心绞痛二十题', '心肌梗死的定位']),
    ],
  },
  {
    id: courseIds.forSale,
    title: '呼吸 & 危重症：血气与读片',
    content: '从一张血气单、一张胸片讲起，把值班时最常遇到的呼吸问题讲清楚，每节课后附一例真实场景的练习。',
    cover: pictures.chestCt,
    price: '129.00',
    otherBuyers: 642,
    introduction: [pictures.xray, pictures.sizeless, pictures.long],
    schedule: { start: '2026-11-01', end: '2027-03-31', lessonCount: 24 },
    subtitles: [{ id: 661, subtitle: '呼吸专题' }],
    chapters: [
      ofLungs(
        chapterIds.bloodGas,
        '血气分析',
        661,
        ['精讲', '习题'],
        [
          { title: '六步读懂一张血气单', access: 'free' },
          { title: '呼吸性酸中毒', access: 'free' },
          '阴离子间隙与混合型失衡',
          { title: '课程导学', access: 'open' },
        ],
      ),
      ofLungs(
        chapterIds.withoutTabs,
        '胸部影像',
        661,
        [],
        [
          { title: '公开直播：一起读胸片', access: 'free', kind: 'live' },
          '肺实变与磨玻璃影',
          '气胸与胸腔积液',
        ],
      ),
    ],
  },
  {
    id: courseIds.undated,
    title: '外科基本功：切开、缝合与打结',
    content: '跟着镜头一针一针练。',
    cover: pictures.suture,
    price: 9.9,
    otherBuyers: 0,
    introduction: [],
    subtitles: [{ id: 671, subtitle: '技能操作' }],
    chapters: [ofSuture(631, '缝合', 671, ['操作'], ['单纯间断缝合', '垂直褥式缝合'])],
  },
];

/** The members who have the bought course from the start, and how far each has watched its lessons. */
export const firstBuyerIds = [accounts.certified.id, accounts.admin.id, accounts.main.id];
/**
 * Pairs of a lesson's id and how much of it is watched. Both lessons belong to the course that the
 * first buyers have.
 */
export const firstProgress = [
  [lessonIds.learned, 100],
  [lessonIds.begun, 40],
] as const;
