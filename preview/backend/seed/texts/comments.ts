/*
 * Holds the hand-written comment threads of particular posts, and a pool of short replies that
 * suit any post. A thread names its post through `postIds` and may carry nested replies, which in
 * turn may answer the first reply instead of the comment. Ages are in minutes here, while the
 * posts give theirs in hours, so the two need converting before they are compared.
 */
import { accounts } from '../../../accounts';
import type { Comment } from '../../world/comments';
import { diseasesNamed } from '../diseases';
import { commentIds, postIds } from '../ids';
import { pictures } from '../media';

/**
 * A reply has no id or post of its own; it belongs to the thread whose `replies` contains it.
 */
export type Reply = {
  by: number;
  minutesAgo: number;
  content: string;
  /** Answers the thread's first reply instead of its comment. */
  toFirstReply?: true;
};

/**
 * A comment takes either plain `content` or an `opinion` on a case, as the entries below do, so
 * both are optional. The fields borrowed from `Comment` keep its types, whereas those added here
 * say where the comment stands, who wrote it and when.
 */
export type Thread = Partial<Pick<Comment, 'id' | 'content' | 'media' | 'opinion' | 'otherLikes'>> & {
  postId: number;
  by: number;
  minutesAgo: number;
  replies?: Reply[];
};

/**
 * Keep ages consistent when editing. A comment must be newer than its post: the structured case is
 * 6 hours old, or 360 minutes, and its oldest comment 130. Replies run from oldest to newest, each
 * newer than the comment. A reply marked `toFirstReply` needs another before it, as in the first
 * thread, where the author's thanks go to the first answer. Opinions store disease ids only, while
 * the cases hold the disease entries themselves.
 */
export const notableThreads: Thread[] = [
  {
    id: commentIds.withReplies,
    postId: postIds.experience,
    by: 11,
    minutesAgo: 12,
    otherLikes: 18,
    content: '肺尖这句太真实，第一天就吃过亏。',
    replies: [
      { by: 2, minutesAgo: 10, content: '都是这么过来的，现在最后专看它。' },
      { by: 9, minutesAgo: 8, content: '锁骨和第一肋重叠的地方，要两边对比着看。' },
      { by: 11, minutesAgo: 5, content: '记住了，谢谢老师。', toFirstReply: true },
    ],
  },
  {
    id: commentIds.own,
    postId: postIds.experience,
    by: accounts.certified.id,
    minutesAgo: 65,
    content: '侧位片有固定顺序吗？',
  },
  {
    id: commentIds.opinion,
    postId: postIds.structuredCase,
    by: 5,
    minutesAgo: 130,
    otherLikes: 12,
    opinion: {
      treatment: '手术前先做供血动脉栓塞，术中出血会少很多',
      supplemental: '供血动脉直径超过1厘米时，栓塞与切除分两次做',
      diseaseIds: diseasesNamed('肺隔离症', '支气管扩张').map(({ id }) => id),
    },
    replies: [
      { by: 2, minutesAgo: 18, content: '这例直径0.6厘米，我们直接在镜下断了。' },
      { by: 3, minutesAgo: 9, content: '镜下怎么确认没有第二支？', toFirstReply: true },
      { by: 9, minutesAgo: 6, content: '术前重建时把腹主动脉上段也扫进去。' },
    ],
  },
  {
    id: commentIds.withPictures,
    postId: postIds.structuredCase,
    by: 2,
    minutesAgo: 120,
    otherLikes: 7,
    content: '补两张图，可以看到从降主动脉发出的供血支。',
    media: [pictures.chestCt, pictures.xray],
  },
  {
    postId: postIds.structuredCase,
    by: 23,
    minutesAgo: 40,
    content: '每次感染都在同一个肺段，回头看线索其实很早就有了。',
  },
  {
    postId: postIds.flatCase,
    by: 1,
    minutesAgo: 200,
    otherLikes: 21,
    opinion: {
      treatment: '加做右胸导联，血压偏低时先补液',
      supplemental: '心率慢，备好临时起搏',
      diseaseIds: diseasesNamed('急性心肌梗死').map(({ id }) => id),
    },
    replies: [{ by: 3, minutesAgo: 30, content: '加做了，V4R 确实抬高。' }],
  },
  { postId: postIds.flatCase, by: 3, minutesAgo: 150, content: '这是术后复查的图。', media: [pictures.ecg] },
  {
    postId: postIds.flatCase,
    by: 16,
    minutesAgo: 60,
    content: '我们消化科现在接诊上腹痛，都先做一张心电图。',
  },
];

/** Words that fit under any post. */
export const responses = [
  '学习了，谢谢分享。',
  '正好这个月在轮转，太及时了。',
  '收藏了，明天早交班讲给同学听。',
  '我们科也是这样做的。',
  '说得很实在，书上不会这么写。',
  '刚工作那年要是看到这条就好了。',
  '同感，上周刚遇到类似的情况。',
  '期待后续。',
  '已经转到科室群里了。',
  '基层也用得上，感谢。',
  '辛苦了！',
  '看一遍觉得懂了，真到自己上手又是另一回事，还是得多练。打算先照着做一个月，再回来汇报。',
  '老师能再展开讲讲吗？',
  '记到小本子上了。',
  '带教老师也反复强调过这一点。',
  '每次看都有新收获。',
  '请问有推荐的入门书吗？',
  '简单好记。',
  '下夜班刷到，一下子不困了。',
  '和我的习惯不太一样，回头试试。',
  '细节见功夫。',
  '给认真的人点赞。',
  '考前复习正需要。',
];
