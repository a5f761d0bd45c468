import type { Post } from '@/models/Post';
import { open } from '@/platform/navigation';
import { backend, settle, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';

import { createTopDown } from '../homeSections/createTopDown';
import { createHomeFeeds, type HomeFeeds } from './createHomeFeeds';
import { HomeTab } from './homeTabs';

jest.mock('@/platform/navigation', () => ({
  ...jest.requireActual('@/platform/navigation'),
  open: jest.fn(),
}));

const MINUTE = 60_000;

const pagesAsked = (path: string) => requestsTo(path).map(({ query }) => Number(query.page));

async function started() {
  const feeds = createHomeFeeds(createTopDown());
  feeds.refreshIfStale();
  await feeds.loadTabs();
  await settle();
  return feeds;
}

async function loadMore(feeds: HomeFeeds, times = 1) {
  for (let time = 0; time < times; time++) {
    feeds.loadMore(HomeTab.recommend);
    await settle();
  }
}

function passMinutes(minutes: number) {
  const then = Date.now() + minutes * MINUTE;
  jest.spyOn(Date, 'now').mockReturnValue(then);
}

beforeEach(() => signIn());
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
  jest.mocked(open).mockClear();
});

test('after half an hour the next page takes the place of the recommend feed, and not before', async () => {
  const feeds = await started();
  await loadMore(feeds, 2);
  const seen = feeds.recommendPosts.get();
  feeds.select(HomeTab.follow);

  passMinutes(29);
  expect(feeds.refreshIfStale()).toBe(false);
  passMinutes(2);
  expect(feeds.refreshIfStale()).toBe(true);
  await settle();

  expect(feeds.currentTab.get()).toBe(HomeTab.recommend);
  expect(pagesAsked('/post/recommend')).toEqual([1, 2, 3, 4]);
  expect(feeds.recommendPosts.get()).toHaveLength(10);
  expect(feeds.recommendPosts.get().filter(({ id }) => seen.some((post) => post.id === id))).toEqual([]);
});

test('a pull-down goes back to the first page and starts the half hour anew', async () => {
  const feeds = await started();
  await loadMore(feeds);
  passMinutes(20);
  feeds.pullDown();
  await settle();
  passMinutes(20);

  expect(feeds.refreshIfStale()).toBe(false);
  expect(feeds.recommendPosts.get()).toHaveLength(10);
  await loadMore(feeds);
  expect(pagesAsked('/post/recommend')).toEqual([1, 2, 1, 2]);
});

test('a timed refresh that brings nothing keeps the posts and is due again', async () => {
  const feeds = await started();
  const before = feeds.recommendPosts.get();
  backend().world.posts.clear();
  passMinutes(31);
  feeds.refreshIfStale();
  await settle();

  expect(feeds.recommendPosts.get()).toBe(before);
  expect(feeds.refreshIfStale()).toBe(true);
});

test.each(['refused', 'html'] as const)(
  'a page is asked for once at a time, and again after "%s"',
  async (trouble) => {
    const feeds = await started();
    backend().troubles.set(trouble, { path: '/post/recommend', once: true });
    feeds.loadMore(HomeTab.recommend);
    await loadMore(feeds, 2);

    expect(pagesAsked('/post/recommend')).toEqual([1, 2, 2]);
    expect(feeds.recommendPosts.get()).toHaveLength(20);
  },
);

test('the posts wait a second for the pinned ones, which then come with the next refresh', async () => {
  jest.useFakeTimers();
  const end = backend().troubles.set('silent', { path: '/post/recommend-top', once: true });
  const feeds = await started();
  expect(feeds.recommendPosts.get()).toEqual([]);
  jest.advanceTimersByTime(1000);
  await settle();
  expect(feeds.recommendPosts.get()).toHaveLength(10);
  end();
  await settle();
  expect(feeds.topPosts.get()).toEqual([]);

  feeds.pullDown();
  await settle();
  expect(feeds.topPosts.get()).not.toEqual([]);
});

test.each([
  [{ tabType: '8', postId: '12' }, HomeTab.follow, [['/pages/post/index', { postId: '12' }]]],
  [{ tabType: '0' }, HomeTab.recommend, []],
  [{ tabType: '5' }, HomeTab.recommend, []],
  [{}, HomeTab.questions, []],
])('the push %j waits for the tabs and then selects one', async (query, tab, opened) => {
  backend().troubles.set('refused', { path: '/config/tab', once: true });
  const feeds = await started();
  feeds.followPush(query);
  expect([feeds.currentTab.get(), pagesAsked('/follow-post'), jest.mocked(open).mock.calls]).toEqual([
    1,
    [],
    [],
  ]);

  feeds.pullDown();
  await settle();
  await feeds.loadTabs();
  expect(feeds.currentTab.get()).toBe(tab);
  expect(jest.mocked(open).mock.calls).toEqual(opened);
});

test('a change reaches the posts of every tab, whichever is current', async () => {
  const feeds = await started();
  const [post] = feeds.recommendPosts
    .get()
    .filter(({ id }) => feeds.followPosts.get().some((p) => p.id === id));
  if (!post) throw new Error('The two feeds share no post');
  const isLikedIn = (posts: readonly Post[]) => posts.find(({ id }) => id === post.id)?.isLike;

  feeds.select(HomeTab.questions);
  feeds.replace(post.with({ isLike: true }));
  expect([feeds.followPosts, feeds.recommendPosts].map((posts) => isLikedIn(posts.get()))).toEqual([
    true,
    true,
  ]);
});
