/*
 * Provides two kinds of group content: notices pinned to a circle, and posts that take part in a
 * topic's activity. Each has a table of texts, and a mapping fills in age, likes and other values
 * from the position in it. The joined list is exported with the notices first.
 */
import { accounts } from '../../../accounts';
import type { Media } from '../../world/media';
import { PostType } from '../../world/posts';
import { circleIds, topicIds } from '../ids';
import { pictures } from '../media';
import type { Draft } from './draft';

const { dawn, desk, ecg, headCt, hospital, notes, pressure, suture, xray } = pictures;

/**
 * Authors are given by hand here, unlike those of the activity posts.
 */
const NOTICES: [circleId: number, by: number, content: string][] = [
  [circleIds.ecg, 2, '上周的七张图已整理成一份讲义，放在组内资料里。有不同读法的，欢迎在原帖下继续讨论。'],
  [
    circleIds.ecg,
    accounts.certified.id,
    '欢迎新同事。读图请按节律、心率、电轴、间期、ST-T 的顺序写，答错不要紧。',
  ],
  [circleIds.nightShift, 3, '求助请写明生命体征。'],
];

/**
 * The picture may be `undefined`, as in the last row, which then becomes a post with text only.
 */
const ACTIVITY_POSTS: [topicId: number, picture: Media | undefined, content: string][] = [
  [topicIds.nightKit, desk, '三支笔、一个小本、一包苏打饼干，笔到天亮总会少两支。'],
  [topicIds.drawnNotes, notes, '臂丛画到第五遍，终于不用翻书了。'],
  [topicIds.wardWindow, dawn, '交班前十分钟，十二楼东窗。'],
  [topicIds.nightKit, pressure, '自己带的血压计，袖带大小各备一条。'],
  [topicIds.drawnNotes, ecg, '把十二导联对应的室壁画在图旁边，定位再没错过。'],
  [topicIds.wardWindow, hospital, '新住院楼封顶了，明年就搬过去。'],
  [topicIds.nightKit, notes, '抢救用药的配法抄成卡片，塞在胸牌后面。'],
  [topicIds.drawnNotes, headCt, '照着片子描脑室和基底节，一层一张。'],
  [topicIds.nightKit, suture, '没病人的后半夜，拿练习皮打两百个结。'],
  [topicIds.drawnNotes, xray, '心影的每一段弓是谁，标一遍就记住了。'],
  [topicIds.nightKit, dawn, '最管用的装备是眼罩，下夜班全靠它。'],
  [topicIds.drawnNotes, desk, '动脉用红，静脉用蓝，神经用黄，三支彩铅用了五年。'],
  [topicIds.nightKit, undefined, '一双不用系鞋带的鞋，铃一响就能跑。'],
];

/**
 * Notices lie 170 hours apart, at 700, 870 and 1040, so the first listed is the newest.
 */
const notices = NOTICES.map(([circleId, by, content], index): Draft => {
  return { type: PostType.notice, circleId, by, content, hoursAgo: 700 + index * 170, likes: 8 - index };
});

/**
 * Authors run through the even numbers 2 to 24 and then start over, so the thirteenth post is by 2
 * again. Ages rise by seven hours from 500. The posts at indexes 0, 3, 6, 9 and 12 go without the
 * recommendation flag.
 */
const activityPosts = ACTIVITY_POSTS.map(([topicId, picture, content], index): Draft => ({
  by: 2 * (index % 12) + 2,
  hoursAgo: 500 + index * 7,
  likes: (index * 7 + 2) % 10,
  flags: index % 3 === 0 ? [] : ['choice_recommend'],
  content,
  media: picture ? [picture] : [],
  topicIds: [topicId],
}));

export const groupPosts = [...notices, ...activityPosts];
