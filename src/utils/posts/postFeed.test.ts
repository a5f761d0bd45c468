import { postsIn } from './postFeed';

test('a row without an id makes no post', () => {
  expect(postsIn({ data: [{ id: 1 }, {}, null, { content: '文' }] }).map(({ id }) => id)).toEqual(['1']);
});
