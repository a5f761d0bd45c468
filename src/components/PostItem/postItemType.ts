import type { Post } from '@/models/Post';

/**
 * For a list's `getItemType`: cards of one type have the same pictures and buttons, so one is cheaply reused for
 * another. Their texts may differ: with finer types, a list would build and keep many more cards.
 */
export function postItemType({ isSource, isQuestion, medias }: Post) {
  if (isSource) return 'document';
  if (isQuestion) return 'question';
  if (medias.length === 1) return medias[0]?.isVideo ? 'video' : 'picture';
  return { 0: 'text', 2: 'pair', 4: 'quad' }[medias.length] ?? 'grid';
}
