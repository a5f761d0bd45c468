import type { Post } from '@/models/Post';
import type { ShareOptions } from '@/platform/host';
import { postShareOptions } from '@/utils/postShareOptions';

const LONGEST_TITLE = 30;
const CUT_TITLE = 28;

/** What the post's own page shares: its card, with a short title. */
export function shareCard(post: Post): ShareOptions {
  const title = post.isCircle && post.isExperience ? post.title : post.content;
  const characters = Array.from(title);
  return {
    ...postShareOptions(post),
    title: characters.length > LONGEST_TITLE ? `${characters.slice(0, CUT_TITLE).join('')}...` : title,
  };
}
