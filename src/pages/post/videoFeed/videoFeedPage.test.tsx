/*
 * Runs the feed page against the preview backend and checks which captions, players and requests
 * follow each swipe. The tests have no real layout, so `openFeed` reports a size and `swipeTo`
 * sends a scroll event by hand, while `pass` moves the fake clock on. Expected rows rest on the
 * order of the seeded clips. Failures are set up through the backend's `troubles`, before or after
 * opening the feed, depending on which request is to fail.
 */
import { measureItemLayout } from '@shopify/flash-list/dist/recyclerview/utils/measureLayout';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { ScrollView, View } from 'react-native';

import { Article } from '@/models/Article';
import { putIntoAlbum } from '@/platform/album';
import { notice } from '@/platform/dialogs';
import { transfers } from '@/platform/host';
import { currentPage } from '@/platform/navigation';
import { PagingList } from '@/platform/PagingList';
import { BUSY_MESSAGE } from '@preview/backend/frame/troubles';
import { postIds } from '@preview/backend/seed/ids';
import { pictures, videos } from '@preview/backend/seed/media';
import { clips } from '@preview/backend/seed/texts/videos';
import { findPost } from '@preview/backend/world/posts';
import { backend, showPage, signIn } from '@testing/app';
import { pass, sentTo, tap } from '@testing/steps';

const TAPPED = /^皮内缝合/;
/**
 * Captions in seed order, which is also the order of the feed after the tapped video. `OWN`
 * belongs to the signed-in member, which the follow badge test relies on.
 */
const [SECOND = '', OWN = '', FOURTH = '', FIFTH = ''] = clips.map(([, caption]) => caption);

/**
 * The backend's own record, so a test can change the post before the page asks for it.
 */
const tapped = () => findPost(backend().world, postIds.shortVideo);
const pagesAsked = () => sentTo('/post/recommend').map(({ page }) => page);
/**
 * Hidden elements count too; otherwise a player left running in a row out of view would go
 * unnoticed.
 */
const players = () => screen.queryAllByTestId('video', { includeHiddenElements: true });

/** As tall as the list that the tests' set-up measures. */
const SCREEN = { width: 400, height: 900 };

/**
 * The layout event has to follow `showPage`, since the list's outer view must exist to receive it.
 */
async function openFeed(postId: number = postIds.shortVideo) {
  await showPage(`/pages/post/video-feed?postId=${postId}`);
  const [frame] = screen.UNSAFE_getByType(PagingList).findAllByType(View);
  if (frame) fireEvent(frame, 'layout', { nativeEvent: { layout: SCREEN } });
  await pass();
}

/**
 * Row 3 means an offset of 3 * 900 = 2700. The content is given as 100 screens high, so no row
 * used here lies near its end.
 */
async function swipeTo(row: number) {
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
    nativeEvent: {
      contentOffset: { x: 0, y: row * SCREEN.height },
      contentSize: { ...SCREEN, height: 100 * SCREEN.height },
      layoutMeasurement: SCREEN,
    },
  });
  await pass(200);
}

beforeEach(async () => {
  jest.useFakeTimers();
  // Each row measures one full screen, in step with the offsets that `swipeTo` sends.
  jest.mocked(measureItemLayout).mockReturnValue({ x: 0, y: 0, ...SCREEN });
  await signIn();
});

// Also undoes the spy on `downloadFile`, which would otherwise reach into later tests.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('the tapped video comes first and once more before the second page, always with one player', async () => {
  await openFeed();
  expect(screen.getByText(TAPPED)).toBeVisible();
  expect(sentTo('/post/recommend')).toEqual([{ rule: '1', page: '1', post_id: `${postIds.shortVideo}` }]);

  // The first page holds four posts and gets the tapped one again at its end, five rows in all.
  // More is asked for from position 5 - 2 = 3 on, hence the second request at row 3. Row 4 is the
  // repeat and row 5 the first of the second page.
  for (const [row, caption, pages] of [
    [1, SECOND, 1],
    [2, OWN, 1],
    [3, FOURTH, 2],
    [4, TAPPED, 2],
    [5, FIFTH, 2],
  ] as const) {
    await swipeTo(row);
    expect(screen.getByText(caption)).toBeVisible();
    // The visible players equal all players, so the single one is on the screen in view.
    expect(screen.getAllByTestId('video')).toEqual(players());
    expect(players()).toHaveLength(1);
    expect(pagesAsked()).toHaveLength(pages);
  }
});

// Two posts and the repeat make three rows, so row 1 already asks for page 2 and is refused. Row 2
// asks for the same page again and gets an empty one. From there the last two rows repeat: at
// position 5 there are floor(5 / 2) = 2 extra rounds, 3 + 4 = 7 rows, enough for row 6.
test('the end asks again after a refusal, and goes round after an empty page', async () => {
  await openFeed(postIds.shortVideoOfTwo);
  backend().troubles.set('refused', { path: '/post/recommend', once: true });
  for (const row of [1, 2, 3, 4, 5, 6]) {
    await swipeTo(row);
    expect(screen.getByTestId('video')).toBeVisible();
  }
  expect(pagesAsked()).toEqual(['1', '2', '2']);
});

// A page of one post gets no repeat, and 0 >= 1 - 2 holds at once, so page 2 is asked for from the
// first position.
test('a lone video plays, and asks for more without a swipe', async () => {
  tapped().circleId = 999;
  await openFeed();
  expect(players()).toHaveLength(1);
  expect(pagesAsked()).toEqual(['1', '2']);
});

// The hook asks for more only when it has rows, so a failed first page does not set off further
// requests.
test('a feed that does not load is empty and silent', async () => {
  await openFeed(404);
  expect(players()).toEqual([]);
  expect(notice.get()).toBeUndefined();
  expect(screen.getByLabelText('返回')).toBeVisible();
});

// Row 4 is the same clip object as row 0, not a copy, so both share one `isPaused`. Row 2 has its
// own.
test('a pause belongs to its video, and holds where that comes again', async () => {
  await openFeed();
  fireEvent.press(screen.getByText(TAPPED));
  expect(screen.getByTestId('video').props.paused).toBe(true);

  await swipeTo(2);
  expect(screen.getByTestId('video').props.paused).toBe(false);

  await swipeTo(4);
  expect(screen.getByTestId('video').props.paused).toBe(true);
  expect(screen.getByLabelText('视频')).toBeVisible();
});

// 100 / 3 = 33.3 is rounded up to 34. The second case needs the multiplication first: 7 / 100 *
// 100 comes out slightly above 7 in floating point and would be rounded up to 8. The third is the
// end of a clip, where the result must not pass 100.
test.each([
  [1, 3, 34],
  [7, 100, 7],
  [5.94, 5.94, 100],
])('%d of %d seconds are %d percent', async (seconds, length, percent) => {
  await openFeed();
  fireEvent(screen.getByTestId('video'), 'progress', seconds, length);
  expect(screen.getByRole('progressbar')).toHaveAccessibilityValue({ now: percent });
});

test('only a stranger has the follow badge, and a refused follow brings it back', async () => {
  await openFeed();
  expect(screen.queryByLabelText('关注')).toBeNull();
  await swipeTo(2);
  expect(screen.queryByLabelText('关注')).toBeNull();

  await swipeTo(1);
  // Refuses one request only, so the second tap succeeds. That tap also proves that the badge has
  // come back, since it looks for its label.
  backend().troubles.set('refused', { path: '/user/follow', once: true });
  await tap('关注');
  expect(notice.get()).toMatchObject({ kind: 'text', text: BUSY_MESSAGE });
  await tap('关注');
  expect(notice.get()).toMatchObject({ kind: 'success', text: '关注成功' });
  expect(screen.queryByLabelText('关注')).toBeNull();
  expect(hostStandIn.callsOf('getPushPermission')).toEqual([]);
});

// The feed listens for changes of `Post` alone. If it took the article's event by its id, the bare
// article would replace the post, and the like and the collection would vanish from the screen.
test('it likes and collects without a word, and an article of the same id changes nothing', async () => {
  await openFeed();
  await tap('点赞');
  await tap('收藏');
  act(() => Article.NotifyPostChanged(Article.parseJson({ id: postIds.shortVideo })));
  expect(screen.getByLabelText('取消点赞')).toHaveTextContent('1205');
  expect(screen.getByText('已收藏')).toBeVisible();
  expect(notice.get()).toBeUndefined();
});

test('it shares a page of the mini-program, and leads to the group', async () => {
  await openFeed();
  await tap('分享');
  expect(hostStandIn.callsOf('wechatShareMiniApp')).toEqual([
    [
      {
        title: tapped().content,
        thumbImageUrl: expect.stringContaining(pictures.practice.url),
        path: `pages/post/video-list?postId=${postIds.shortVideo}`,
      },
    ],
  ]);
  await tap('外科基本功打卡');
  expect(currentPage()?.path).toMatch(/^\/pages\/(circle|station)\//);
});

// The system is set before the feed opens. The spy answers with a local path, so the step from the
// download to the album runs without a network.
test.each([
  ['android', `practice.mp4?attname=${videos.upright.id}.mp4`],
  ['ios', 'practice.mp4'],
] as const)('on %s it saves the video from "%s"', async (system, file) => {
  hostStandIn.set({ system });
  const download = jest.spyOn(transfers, 'downloadFile').mockResolvedValue({ tempFilePath: '/cache/a.mp4' });
  await openFeed();
  await tap('更多');
  await tap('保存视频');
  await pass(600);
  expect(download.mock.calls).toEqual([
    [`http://localhost/storage/${file}`, { 'content-type': 'video/mp4' }],
  ]);
  expect(putIntoAlbum).toHaveBeenCalledWith('/cache/a.mp4', 'video');
  expect(notice.get()).toMatchObject({ kind: 'text', text: '保存成功' });
});

// Looking for the cancel button first shows that the sheet did open; without that, the missing
// entry would prove nothing.
test.each([
  ['two videos', [videos.upright, videos.lesson]],
  ['a picture', [pictures.ecg]],
  ['no media', []],
])('the menu of a post with %s offers nothing', async (_, media) => {
  tapped().media = media;
  await openFeed();
  await tap('更多');
  expect(screen.getByText('取消')).toBeOnTheScreen();
  expect(screen.queryByText('保存视频')).toBeNull();
});
