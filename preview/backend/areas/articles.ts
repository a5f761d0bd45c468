/*
 * Answers the article requests from the seeded articles. Detail, list and related articles share
 * one record builder, which joins the fixed seed with the likes and collections kept in the call's
 * world, so the same article reads differently for different members.
 */
import type { Handlers, Call } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { flag } from '../records/user';
import { articleTabs, findArticle, relatedArticles, type Article } from '../seed/articles';
import { likeCount } from '../world/posts';
import { DAY, timeText } from '../world/time';
import { marksOfArticle } from './posts';

/**
 * The date is counted back from the present, so an article with `daysAgo` 3 is three days old
 * whenever it is asked for. In `parse_content` the `type` flag tells plain strings from other
 * content.
 */
function articleRecord(call: Call, article: Article) {
  const { likedBy, collectedBy } = marksOfArticle(call.world, article.id);
  return {
    id: article.id,
    title: article.title,
    create_user: { name: article.source },
    created_at: timeText(Date.now() - article.daysAgo * DAY),
    face: article.face,
    images: article.images ?? [],
    parse_content: article.body.map((content) => ({ type: flag(typeof content !== 'string'), content })),
    views: article.views,
    like_count: likeCount({ otherLikes: article.otherLikes, likedBy }),
    is_liked: flag(likedBy.has(call.me.id)),
    is_collected: flag(collectedBy.has(call.me.id)),
  };
}

export const articles: Handlers = {
  'GET /article/detail': (call) => articleRecord(call, findArticle(call.input.number('id'))),

  'GET /article/tab-list': () => ({
    default_list: articleTabs.map(({ id, name, isDefault = false }) => ({
      id,
      name,
      new_message: '',
      default: flag(isDefault),
    })),
    search_list: [],
  }),

  'GET /article/list': (call) => {
    // An unknown tab leads to an empty page.
    const tab = articleTabs.find(({ id }) => id === call.input.number('tab_id'));
    // An empty search text is contained in every title and so filters nothing out.
    const found = tab?.articles.filter(({ title }) => title.includes(call.input.text('search_content')));
    return pageOf(found ?? [], call.input, (article) => articleRecord(call, article));
  },

  'GET /article/relate': (call) =>
    relatedArticles
      .filter(({ id }) => id !== call.input.number('id'))
      .map((article) => articleRecord(call, article)),
};
