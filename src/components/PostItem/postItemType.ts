import type { Post } from '@/models/Post';

function bodyOf(post: Post) {
  if (post.isQuestion) return 'question';
  if (post.isAnswer) return 'answer';
  if (post.isIllnessCase) return 'case';
  return post.isExperience ? 'experience' : 'plain';
}

function mediaOf({ medias }: Post) {
  if (medias.length === 1) return medias[0]?.isVideo ? 'video' : 'picture';
  return { 0: 'text', 2: 'pair', 4: 'quad' }[medias.length] ?? 'grid';
}

/** For a list's `getItemType`: cards of one type have nearly the same views, so one is cheaply reused for another. */
export const postItemType = (post: Post) => (post.isSource ? 'document' : `${bodyOf(post)} ${mediaOf(post)}`);
