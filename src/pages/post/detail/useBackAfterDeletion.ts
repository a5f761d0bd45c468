import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { goBackLater, usePage } from '@/platform/navigation';

const BACK_AFTER_MS = 1500;

/** Leaves the page of a post that has been deleted, by its author or by an administrator. */
export function useBackAfterDeletion(postId: string, ms = BACK_AFTER_MS) {
  const page = usePage();
  usePostEvents(Post, {
    deleted({ id }) {
      if (id === postId) void goBackLater(page, ms);
    },
  });
}
