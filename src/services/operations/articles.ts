import { get } from '../operation';

export const articlesHomeTabList = get('/api/1.0/article/tab-list');
/** The articles of the tab `id`, narrowed by the search text `value`. */
export const articleList = get('/api/1.0/article/list', {
  page: 'page',
  tab_id: ['id', '1'],
  search_content: ['value', ''],
});
export const articleDetails = get('/api/1.0/article/detail', { id: 'id' });
export const articleRecommend = get('/api/1.0/article/relate', { id: 'id' });
