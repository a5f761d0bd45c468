import { shortened } from '@/base/shortened';
import type { Post } from '@/models/Post';
import type { ShareOptions } from '@/platform/host';
import { postShareOptions } from '@/utils/posts/postShareOptions';

const LONGEST_TITLE = 30;
const CUT_TITLE = 28;

/** What the post's own page shares: its card, with a short title. */
export function shareCard(post: Post): ShareOptions {
  const title = post.isCircle && post.isExperience ? post.title : post.content;
  return { ...postShareOptions(post), title: shortened(title, LONGEST_TITLE, CUT_TITLE) };
}
