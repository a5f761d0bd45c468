import type { Post } from '@/models/Post';

/** Whether a post that has just been published belongs in this circle's lists. An answer stands under its question. */
export const isNewIn = (circleId: string, created: Post) =>
  !created.isAnswer && created.topicType === Number(circleId);
