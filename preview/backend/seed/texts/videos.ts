/*
 * Gives the video and audio posts as drafts, together with the texts for a run of short clips. The
 * recordings fall into course lessons, knowledge videos, one audio post and upright short videos,
 * told apart by their type, their `more` fields and the video they use. A few constants hold the
 * course tag and cover they share. `clips` has only author and text, leaving the remaining fields
 * to its user.
 */
import { accounts } from '../../../accounts';
import { PostType } from '../../world/posts';
import { circleIds, postIds, topicIds } from '../ids';
import { pictures, sound, videos } from '../media';
import type { Draft } from './draft';

/**
 * The one tag used here. Its id and name are repeated in several fields below, so change them in
 * this place only.
 */
const COURSE = { id: 31, name: '心电图入门' };

/**
 * The tag in three forms, as id, as name and as a list. The knowledge videos use just this much.
 */
const tagged = { tag_id: COURSE.id, tag_name: COURSE.name, tags: [COURSE] };

/**
 * Lessons add the video tags and their count. The count is written by hand and must match the
 * length of `video_tags`.
 */
const ofCourse = { ...tagged, video_tags: [COURSE], video_tags_count: 1 };

/**
 * Four recordings refer to this same object, as others do to `tagged` and `ofCourse`. Changing it
 * through one draft would change it for the rest, so spread it first if one needs a cover of its
 * own.
 */
const cover = { image: pictures.slide };

/**
 * Lessons and short videos leave the type out, while knowledge and audio posts state theirs. The
 * short videos also lack a title and put their whole text in `content`. The audio post has no
 * `media`: its sound sits in `more.audio`, with a caption and a cover address.
 */
export const recordings: Draft[] = [
  {
    id: postIds.courseVideo,
    by: 1,
    hoursAgo: 12,
    likes: 412,
    media: [videos.lesson],
    extend: cover,
    more: ofCourse,
    circleId: circleIds.ecg,
    topicIds: [topicIds.ecg],
    title: '心电图入门 第一讲：波形从哪里来',
    content: '从一次心跳的电活动讲起，弄明白 P 波、QRS 波群和 T 波各自代表什么。',
  },
  {
    by: 1,
    hoursAgo: 60,
    likes: 265,
    media: [videos.secondLesson],
    extend: cover,
    more: ofCourse,
    title: '心电图入门 第二讲：心率与节律',
    content: '不用尺子，十秒钟估出心率。',
  },
  {
    id: postIds.knowledgeVideo,
    type: PostType.knowledge,
    by: 12,
    hoursAgo: 46,
    likes: 98,
    media: [videos.secondLesson],
    extend: cover,
    more: tagged,
    title: '监护仪上的干扰波怎么认',
    content: '先看病人，再看波形。',
  },
  {
    id: postIds.featuredKnowledgeVideo,
    type: PostType.knowledge,
    by: 17,
    hoursAgo: 48,
    likes: 356,
    media: [videos.lesson],
    extend: cover,
    more: tagged,
    flags: ['choice_recommend'],
    title: '高钾血症的心电图演变',
    content: '从 T 波高尖到正弦波，每一步都在提醒你还剩多少时间。',
  },
  {
    id: postIds.audio,
    type: PostType.audio,
    by: 13,
    hoursAgo: 50,
    likes: 31,
    content: '录了一段监护仪的提示音，新同学先熟悉一下。',
    more: { audio: [{ content: sound, message: '监护仪提示音', cover: pictures.ecg.url }] },
  },
  {
    id: postIds.shortVideo,
    by: 5,
    hoursAgo: 5,
    likes: 1204,
    media: [videos.upright],
    circleId: circleIds.surgicalSkills,
    content:
      '皮内缝合收尾总是留线结？把最后一针反过来走，线尾埋进深面，外面就干净了。针距5毫米，练十遍手就记住了。',
  },
  {
    id: postIds.shortVideoOfTwo,
    by: 8,
    hoursAgo: 52,
    likes: 86,
    media: [videos.upright],
    circleId: circleIds.nursing,
    content: '拆线时贴着皮肤剪，别让露在外面的线再穿过伤口。',
  },
  {
    by: 22,
    hoursAgo: 54,
    likes: 7,
    media: [videos.upright],
    circleId: circleIds.nursing,
    content: '换药前先看敷料，再看伤口。',
  },
];

/** The other eleven short videos of the surgeons' circle: the author and the text. */
export const clips: [by: number, content: string][] = [
  [14, '持针器夹在针的后三分之一，进针才稳。'],
  [accounts.certified.id, '内科医生的缝合练习，第三天。'],
  [5, '单手打结的慢动作。'],
  [12, '垂直褥式：远进远出，近进近出。'],
  [3, '急诊清创，冲洗比缝合更要紧。'],
  [11, '连续缝合时，每一针的松紧要一样。'],
  [14, '深部打结，手指把线结送到底。'],
  [5, '剪线四个字：靠、滑、斜、剪。'],
  [22, '递器械时，让对方不用抬头。'],
  [24, '练习第30天，和第一天比一比。'],
  [7, '皮缘要对齐，还要微微外翻。'],
];
