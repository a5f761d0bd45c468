import { isRecord } from '@/base/fields';
import { commentsCounted } from '@/models/Comment';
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
 * copy that is announced. A load that fails keeps what is shown. Comments and answers that are written or deleted
 * meanwhile are counted for all pages.
 */
export function usePostDetail(postId: string, { showsLoading = false, everyShow }: Options = {}) {
  const loaded = useLoaded(
    () => (postId ? Api.postDetails({ postId }) : undefined),
    (data) => (isRecord(data) ? Post.parseJson(data) : undefined),
    { everyShow, followsChanges: 'all' },
  );
  const { value: post, status, held, need, replace, update, reload } = loaded;
  useLoadingOverlay(showsLoading && postId !== '' && status === 'loading');

  usePostEvents(Post, {
    changed(copy) {
      // A tap that has waited for the post announces its copy before the page is drawn with `post`.
      if (copy.id === postId && held().value) replace(copy);
    },
    created({ question }) {
      if (question?.id === postId && post) {
        Post.NotifyPostChanged(post.with({ answerCount: post.answerCount + 1 }));
      }
    },
  });

  useEvent(commentsCounted, ({ postId: id, by }) => {
    if (id === postId && post) Post.NotifyPostChanged(post.with({ commentCount: post.commentCount + by }));
  });

  useEvent(userChanged, (member) => update((shown) => shown.withFollowed(member)));

  const isRefused = !post && (status === 'refused' || status === 'come');
  return { post, needPost: need, isRefused, reload };
}
