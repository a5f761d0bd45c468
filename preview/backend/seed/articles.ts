/*
 * Holds the seeded articles and the means to look them up. Five are written out with bodies that
 * may mix text and pictures, and eight more are built from short rows, with their ids, ages and
 * counts worked out from the row's place. Both go into one list with the five in front. The tabs
 * are slices of that list, so its order decides what a tab shows.
 */
import { refuse } from '../frame/handlers';
import type { Media } from '../world/media';
import { articleIds } from './ids';
import { pictures } from './media';

export type Article = {
  id: number;
  title: string;
  source: string;
  daysAgo: number;
  face?: Media;
  /**
   * Independent of face: the articles below include some with a face only, one with both, one with
   * images only and one with neither.
   */
  images?: Media[];
  /** Paragraphs and pictures, in their order. */
  body: (string | Media)[];
  views: number;
  /** Likes besides those of the members who exist here. */
  otherLikes: number;
};

/** Each of these is related to the others. */
export const relatedArticles: Article[] = [
  {
    id: articleIds.bloodPressure,
    title: '在家量血压，错多半出在量之前',
    source: '青澜心血管随访',
    daysAgo: 6,
    face: pictures.pressure,
    body: [
      '门诊里常见的“白大衣高血压”，有一半能被一份规范的家庭记录分辨出来。先坐五分钟，背靠椅子，双脚平放，不说话。',
      { ...pictures.pressure, width: 300, height: 170 },
      '早晚各量两遍，间隔一分钟，连续七天。第一天的数据不用，后六天取平均值带来复诊。',
      { ...pictures.notes, width: 200, height: 150 },
    ],
    views: 3204,
    otherLikes: 285,
  },
  {
    id: articleIds.coverOnly,
    title: '夜班交接的五句话',
    source: '病房手记',
    daysAgo: 11,
    face: pictures.dawn,
    body: ['谁最不稳，今晚可能出什么事，出了事先做什么，找谁，家属知道多少。五句说完，再交其余的。'],
    views: 1877,
    otherLikes: 96,
  },
  {
    id: articleIds.twoImages,
    title: '胸片上看不清的小结节，什么时候该做 CT，又该隔多久复查',
    source: '影像每周谈',
    daysAgo: 19,
    face: pictures.xray,
    images: [pictures.xray, pictures.chestCt],
    body: ['先找旧片。两年没有变化的实性结节，多数可以放心。', pictures.xray, pictures.chestCt],
    views: 5420,
    otherLikes: 1203,
  },
  {
    id: articleIds.fiveImages,
    title: '急诊床旁最常用的五项检查',
    source: '急诊十分钟',
    daysAgo: 27,
    images: [pictures.ecg, pictures.ultrasound, pictures.headCt, pictures.xray, pictures.pressure],
    body: ['能在床旁做的，不让病人多走一步。', pictures.ecg, pictures.ultrasound],
    views: 2761,
    otherLikes: 158,
  },
  {
    id: articleIds.bare,
    title: '出院小结写给谁看',
    source: '病房手记',
    daysAgo: 40,
    body: ['写给三个月后第一次见到这位病人的医生：改了哪些药，为什么改，还有什么没查完。'],
    views: 640,
    otherLikes: 0,
  },
];

/**
 * A row without a third item yields an article without a face. The place of a row sets its id, so
 * a row put in the middle changes the ids, ages and counts of those after it.
 */
const BRIEFS: [title: string, body: string, face?: Media][] = [
  ['低钾先别急着补，先问三件事', '吃进去多少，从哪里丢，有没有转移到细胞里。', pictures.ecg],
  ['术前停抗凝药，一张表算清天数', '先看肾功能，再看手术的出血风险，最后定恢复的时间。', pictures.notes],
  [
    '床旁超声：休克病人先看哪四个切面',
    '心脏、下腔静脉、肺和腹腔，按这个顺序两分钟看完。',
    pictures.ultrasound,
  ],
  ['告知坏消息之前，先坐下来', '问他已经知道多少，想知道多少，然后一次只说一件事。'],
  ['头颅 CT 阴性，就能排除卒中吗', '超早期的缺血灶常常看不见，查体和发病时间更要紧。', pictures.headCt],
  ['抗菌药用到第三天，该停下来想什么', '培养回来没有，能不能降阶梯，能不能改口服。', pictures.desk],
  ['换药时，怎样的伤口该拆线引流', '红肿超出针脚、按压有波动，就不要再等。', pictures.suture],
  ['老年人跌倒，先翻一翻药盒', '安眠药、降压药和降糖药，是最常见的三个原因。', pictures.hospital],
];

/**
 * The fourth brief row has place 3 and so gets the id 14, an age of 54 days, 1590 views and 61
 * other likes. The ids from 11 on must stay clear of articleIds, because a search stops at the
 * first match. Ages grow down the whole list, from 6 days to 66, which is why the tab "最新" can
 * take the first three. With an eleventh row otherLikes would fall below zero.
 */
export const seededArticles: Article[] = [
  ...relatedArticles,
  ...BRIEFS.map(([title, body, face], place) => ({
    id: 11 + place,
    title,
    source: '临床一分钟',
    daysAgo: 45 + 3 * place,
    face,
    body: [body],
    views: 2100 - 170 * place,
    otherLikes: 88 - 9 * place,
  })),
];

/** The tabs of the must-read page. */
export const articleTabs = [
  { id: 1, name: '最新', articles: seededArticles.slice(0, 3) },
  { id: 2, name: '推荐', articles: seededArticles, isDefault: true },
  { id: 3, name: '临床速记', articles: seededArticles.slice(relatedArticles.length) },
  { id: 4, name: '医学人文', articles: [] },
];

/**
 * For callers that want a yes or no; findArticle hands an unknown id to refuse instead.
 */
export const isArticleId = (id: number) => seededArticles.some((article) => article.id === id);

/**
 * Gives the seeded object itself, the same one that the tabs hold, so a change made to it would
 * show there too.
 */
export const findArticle = (id: number) =>
  seededArticles.find((article) => article.id === id) ?? refuse('文章不存在或已被删除');
