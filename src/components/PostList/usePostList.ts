import { type PagedListOptions, usePagedListLoader } from '@/components/PagedList';
import { Post } from '@/models/Post';
import { inList, usePostEvents } from '@/models/postEvents';
import { postsIn } from '@/utils/posts/postFeed';

interface PostListOptions<Params> extends Omit<PagedListOptions<Post, Params>, 'initPage'> {
  /** Whether a post that has just been published goes on top. Without it, none does. */
  takesCreated?: (post: Post) => boolean;
}

/** A loader of posts, from page 1, that replaces the changed ones and drops the deleted. */
export function usePostList<Params>({ takesCreated, ...options }: PostListOptions<Params>) {
  const loader = usePagedListLoader({ handleData: postsIn, ...options });
  usePostEvents(Post, inList(loader.setData, takesCreated));
  return loader;
}
