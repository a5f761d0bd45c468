import { isRecord } from '@/base/fields';
import { Article } from '@/models/Article';
import { usePostEvents } from '@/models/postEvents';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';
import { useRows } from '@/utils/loading/useRows';

const readArticle = (data: unknown) => (isRecord(data) ? Article.parseJson(data) : undefined);

/** An article, replaced by every copy that is announced, and those related to it. */
export function useArticle(id: string) {
  const shown = useLoaded(() => Api.articleDetails({ id }), readArticle, { followsChanges: 'all' });
  useLoadingOverlay(shown.isLoading, '');

  const related = useRows(() => Api.articleRecommend({ id }), Article.parseJson);

  usePostEvents(Article, {
    changed: (copy) => shown.update((article) => (article.id === copy.id ? copy : article)),
  });

  return { article: shown.value, related };
}
