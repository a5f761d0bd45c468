import type { Post } from '@/models/Post';

const deeds = [
  ['isDebunk', '爆了个料'],
  ['isAnswer', '回答了问题'],
  ['isQuestion', '提了个问题'],
  ['isIllnessCase', '发布了病例'],
  ['isExperience', '发布了经验'],
  ['isSource', '上传了资料'],
  ['isCircleNotice', '发布了公告'],
] as const;

/** What stands under the author's name: "3小时前 发布了动态 小组打卡3天". */
export function actionLine(
  post: Post,
  { withTime, withCheckIn }: { withTime: boolean; withCheckIn: boolean },
) {
  const { days, dakaName } = post.dakaInfo;
  return [
    withTime && post.createTimeFormatted,
    deeds.find(([kind]) => post[kind])?.[1] ?? '发布了动态',
    withCheckIn && days > 0 && dakaName && `小组打卡${days}天`,
  ]
    .filter(Boolean)
    .join(' ');
}
