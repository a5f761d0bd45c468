import { aPost } from '@testing/records';

import { createPostFeed, postsIn } from './postFeed';

test('a row without an id makes no post', () => {
  expect(postsIn({ data: [{ id: 1 }, {}, null, { content: '文' }] }).map(({ id }) => id)).toEqual(['1']);
});

/** Has read the first two of four pages, two posts to a page. */
async function startReading() {
  let hangs: Promise<void> | undefined;
  const server = {
    ids: [1, 2, 3, 4, 5, 6, 7, 8],
    code: 200,
    /** Holds the next response until the returned function is called. */
    hang() {
      let end = () => {};
      hangs = new Promise((resolve) => (end = resolve));
      return end;
    },
  };
  const feed = createPostFeed(async (page) => {
    const held = hangs;
    hangs = undefined;
    await held;
    const data = server.ids.slice(2 * (page - 1), 2 * page).map((id) => ({ id }));
    return { statusCode: 200, header: {}, data: { code: server.code, message: '', data } };
  });
  await feed.loadFirst();
  await feed.loadNext();
  return { server, feed, ids: () => feed.posts.get().map(({ id }) => Number(id)) };
}

test.each([
  ['a post of the feed', 2, [1, 3, 4, 5, 6, 7, 8]],
  ['the last post', 8, [1, 2, 3, 4, 5, 6, 7]],
])('no post is left out after %s was deleted, even if a page is refused then', async (_, gone, left) => {
  const { server, feed, ids } = await startReading();
  server.ids = server.ids.filter((id) => id !== gone);
  feed.drop(aPost({ id: String(gone) }));
  server.code = 500;
  await feed.loadNext();
  await feed.loadFirst();
  server.code = 200;
  for (let page = 0; page < 4; page++) await feed.loadNext();
  expect(ids()).toEqual(left);
});

test('a post that was only hidden stays away, and the feed goes on at once', async () => {
  const { feed, ids } = await startReading();
  feed.drop(aPost({ id: '4' }));
  expect(await feed.loadNext()).toBe(true);
  expect(ids()).toEqual([1, 2, 3, 5, 6]);
});

test('no post comes twice after another was published', async () => {
  const { server, feed, ids } = await startReading();
  server.ids = [0, ...server.ids];
  feed.putFirst(aPost({ id: '0' }));
  for (let page = 0; page < 3; page++) await feed.loadNext();
  expect(ids()).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8]);
});

test('a refresh overtakes a page that hangs, and no post is left out for it', async () => {
  const { server, feed, ids } = await startReading();
  feed.drop(aPost({ id: '2' }));
  server.ids = [1, 3, 4, 5, 6, 7, 8];
  const answer = server.hang();
  const hanging = feed.loadNext();
  expect(feed.loadNext()).toBeUndefined();
  expect(await feed.refresh()).toBe(true);
  expect(ids()).toEqual([1, 3]);

  answer();
  expect(await hanging).toBe(false);
  await feed.loadNext();
  expect(ids()).toEqual([1, 3, 4, 5]);
});
