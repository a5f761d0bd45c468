import { change, get } from '../operation';

/** `type` 1 is everything, 2 users, 3 cases, 4 Q&A, 5 experiences, 200 groups. */
export const searchHome = get('/api/1.0/search/home', {
  type: 'type',
  search_content: 'searchContent',
  page: 'page',
});
/** The member's past searches. */
export const homeHistory = get('/api/1.0/search/home-history');
/** Forgets the member's past searches. */
export const homeDelete = change('/api/1.0/search/home-delete');
