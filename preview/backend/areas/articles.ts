import type { Handlers, Call } from '../frame/handlers';
import { flag, likeCount } from '../records/user';
import { findArticle, seededArticles, type Article } from '../seed/articles';
import { DAY, timeText } from '../world/time';
import { marksOfArticle } from './posts';

function articleRecord(call: Call, article: Article) {
  const { likedBy, collectedBy } = marksOfArticle(call, article.id);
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

  'GET /article/relate': (call) =>
    seededArticles
      .filter(({ id }) => id !== call.input.number('id'))
      .map((article) => articleRecord(call, article)),
};
