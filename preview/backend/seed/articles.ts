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
  images?: Media[];
  /** Paragraphs and pictures, in their order. */
  body: (string | Media)[];
  views: number;
  /** Likes besides those of the members who exist here. */
  otherLikes: number;
};

export const seededArticles: Article[] = [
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

export const isArticleId = (id: number) => seededArticles.some((article) => article.id === id);

export const findArticle = (id: number) =>
  seededArticles.find((article) => article.id === id) ?? refuse('文章不存在或已被删除');
