import { isRecord } from '@/base/fields';
import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { userChanged } from '@/models/User';
import { useEvent } from '@/platform/events';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

interface Options {
  showsLoading?: boolean;
  everyShow?: boolean;
}

/**
 * The post of a detail page: loaded when the page opens, unless the id is empty, and from then on replaced by every
 * copy that is announced. A load that fails keeps what is shown.
 */
export function usePostDetail(postId: string, { showsLoading = false, everyShow }: Options = {}) {
  const loaded = useLoaded(
    () => (postId ? Api.postDetails({ postId }) : undefined),
    (data) => (isRecord(data) ? Post.parseJson(data) : undefined),
    { everyShow },
  );
  const { value: post, status, need, replace, update, reload } = loaded;
  useLoadingOverlay(showsLoading && postId !== '' && status === 'loading');

  usePostEvents(Post, {
    changed(copy) {
      if (copy.id === postId && post) replace(copy);
    },
  });

  useEvent(userChanged, (member) => update((shown) => shown.withFollowed(member)));

  const isRefused = !post && (status === 'refused' || status === 'come');
  return { post, needPost: need, setPost: replace, isRefused, reload };
}
