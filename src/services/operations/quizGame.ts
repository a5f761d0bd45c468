import { act, change, get, type Given, post } from '../operation';

/** The themes of the quiz. */
export const queryThemeKing = get('/api/1.0/game-test/game');
/** The levels of a theme. */
export const gameList = get('/api/1.0/game-test/game-list', ({ type }: Given<'type'>) => ({
  type: Number(type),
}));
/** Opens an attempt at a level; its `id` comes back in `gameResult` as `game_time_id`. */
export const gameBeginTime = act('/api/1.0/game-test/store-game-time', { directory_id: 'id' });
export const gameQestion = get('/api/1.0/game-test/game-test-list', { directory_id: 'id' });
/** Hands an attempt in. */
export const gameResult = change('/api/1.0/game-test/store-game-result', {
  directory_id: 'directory_id',
  game_time_id: 'game_time_id',
  user_options: 'user_options',
});
/** Credits the points of an attempt. */
export const gameIntegralSave = post('/api/1.0/game-test/store-game-integral', {
  directory_id: 'directory_id',
  game_test_id: 'game_test_id',
});
export const gameSelfRank = get('/api/1.0/game-test/self-rank', {
  type: 'type',
  cate: 'cate',
  directory_id: 'directory_id',
});
export const gameTop10 = get('/api/1.0/game-test/user-rank', {
  page: 'page',
  type: 'type',
  cate: 'cate',
  directory_id: 'directory_id',
});
export const gameGetSharePng = get('/api/1.0/game-test/share-image', { time_id: 'time_id' });
/** The `image` and `text` of a share card, also for guidelines and pathways. A refusal has neither. */
export const sharImageAndContent = get('/api/1.0/game-test/share-text', {
  type: ['type', ''],
  testbank: ['testbank', ''],
  is_practice: ['is_practice', ''],
});

/** The page of the prize activity. */
export const rimDetail = get('/api/1.0/rim/detail', { type: ['type', ''] });
export const rimShare = get('/api/1.0/rim/share-data');
/** The member's own prizes. */
export const rimUser = get('/api/1.0/rim/user-award-detail', { type: 'type' });
/** The winners. */
export const rimRank = get('/api/1.0/rim/award-list', { page: 'page', type: 'type' });
