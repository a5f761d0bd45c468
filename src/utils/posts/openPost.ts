import type { Media } from '@/models/Media';
import type { Post } from '@/models/Post';
import { open } from '@/platform/navigation';

export interface OpenPostOptions {
  /** The post was found in a member's own list. */
  inPerson?: boolean;
  lessonId?: string;
  /** Called instead of opening a page, except for documents, questions and videos. */
  onEnterPost?: (post: Post) => void;
}

const leadingVideo = ({ medias: [first] }: Post) => (first?.isVideo ? first : undefined);

const openVideoFeed = (post: Post, video: Media, inPerson: boolean) =>
  open('/pages/post/video-feed', { postId: post.id, inPerson, uri: video.url });

/** Each of the two forms of a case has a page of its own. */
export const casePageOf = (post: Post) =>
  post.symptom_char ? '/pages/post/illness-case-new' : '/pages/post/illness-case';

/** Opens the page that fits the post's kind. */
export function openPost(post: Post, { inPerson = false, lessonId, onEnterPost }: OpenPostOptions = {}) {
  const postId = post.id;
  const video = leadingVideo(post);
  if (post.isAnswer) return onEnterPost ? onEnterPost(post) : open('/pages/post/index', { postId, inPerson });
  if (post.isSource) return open('/pages/clinic/medicalDetails', { id: post.clinic.id, inPerson });
  if (post.isQuestion) return open('/pages/post/user-question', { postId, inPerson });
  if (video && (post.isCourse || post.isKnow)) return open('/pages/post/long-video', { postId, inPerson });
  if (video) return openVideoFeed(post, video, inPerson);
  if (onEnterPost) return onEnterPost(post);
  if (!post.isIllnessCase) return open('/pages/post/index', { postId, lessonId, inPerson });
  return open(casePageOf(post), { id: postId, inPerson });
}

/** A tile tells only questions, videos and the rest apart. */
export function openPostOfTile(post: Post) {
  const video = leadingVideo(post);
  if (post.isQuestion) open('/pages/post/user-question', { postId: post.id });
  else if (video) openVideoFeed(post, video, false);
  else open('/pages/post/index', { postId: post.id });
}
