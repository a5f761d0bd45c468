import { settings } from '@/base/settings';
import type { Post } from '@/models/Post';
import { pageAddress } from '@/platform/navigation';

/** A post as a WeChat mini-program card. */
export function postShareOptions({
  id,
  content,
  isCircle,
  topicType,
  circleId,
  isExperience,
  isAnswer,
}: Post) {
  const query = isCircle ? { type: 'circlePost', id, tp: topicType, circleId } : { type: 'post', id };
  return {
    title: content,
    path: pageAddress('/pages/tabbar/home', query),
    thumbImageUrl: settings.shareThumbnails[isExperience ? 'experience' : isAnswer ? 'answer' : 'post'],
  };
}
