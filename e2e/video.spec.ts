/*
 * Tries the two video pages, the feed that is swiped and the long video with its further videos,
 * on a phone-like screen. Playback is read from the video element itself and not from the buttons
 * around it. In the feed, the slide that holds a video element is taken as the current one, so
 * captions and positions are checked against that slide. The broken videos are written into the
 * seeded world before the app starts.
 */
import { postIds } from '@preview/backend/seed/ids';
import { videos } from '@preview/backend/seed/media';
import { clips } from '@preview/backend/seed/texts/videos';
import { findPost } from '@preview/backend/world/posts';

import { expect, test } from './support';

const FEED = `/pages/post/video-feed?postId=${postIds.shortVideo}`;
const LONG_VIDEO = `/pages/post/long-video?postId=${postIds.courseVideo}`;

/**
 * Runs inside the page. A video may be unpaused while it still waits for data, so the time must
 * have moved on too.
 */
const isPlaying = (video: HTMLVideoElement) => !video.paused && video.currentTime > 0;

test('the video feed over three pages, with its comment panel', async ({ app, backend }) => {
  test.slow();
  const tapped = findPost(backend.world, postIds.shortVideo).content;
  const others = clips.map(([, caption]) => caption);
  // Looked up afresh at each use, so after a swipe it means the slide that has the video by then.
  const playing = app.page.getByRole('group').filter({ has: app.page.locator('video') });
  const pagesAsked = () => backend.requests.filter(({ query }) => query.rule === '1').length;

  await app.start(FEED);
  await expect(playing).toContainText(tapped);
  await expect.poll(() => playing.locator('video').evaluate(isPlaying)).toBe(true);
  await expect(playing.getByRole('progressbar')).not.toHaveAttribute('aria-valuenow', '0');

  // The feed opens on the tapped video, then brings three others, the tapped one again, the
  // remaining ones and at last the first of the others once more. The order of the seeded clips
  // therefore matters here.
  const round = [...others.slice(0, 3), tapped, ...others.slice(3), ...others.slice(0, 1)];
  for (const caption of round) {
    // At the end of a page, the next video is drawn below once its page has come.
    await expect(app.text(caption).first()).toBeAttached();
    await app.swipe('up');
    await expect(playing).toContainText(caption);
    await expect(playing).toBeInViewport({ ratio: 0.99 });
  }
  await expect.poll(pagesAsked).toBe(4);
  // However many slides have been passed, a single player is left.
  await expect(app.page.locator('video')).toHaveCount(1);

  await app.tap(playing.getByLabel('评论'));
  await expect(app.text('暂无评论，还不快抢沙发~')).toBeVisible();
  await app.tap('有爱评论，说点儿好听的～');
  await app.field('有趣的灵魂最可爱～').fill('这个角度看得很清楚');
  await app.tap('发送');
  await expect(app.button('发送')).toBeHidden();
  // Tapping a comment opens the field for a reply to it.
  await app.tap('这个角度看得很清楚');
  await expect(app.field(/^回复.*:$/)).toBeVisible();
  // Sent while the reply is still empty, which must fail and leave the field open for the next
  // line to fill.
  await app.tap('发送');
  await app.expectToast('评论失败');
  await app.field(/^回复.*:$/).fill('再看一遍');
  await app.tap('发送');
  await expect(app.button('发送')).toBeHidden();
  await app.tap('关闭');
  await expect(app.text('有爱评论，说点儿好听的～')).toBeHidden();
  // The comment and the one reply that got through make 2; the failed one is not counted.
  await expect(playing.getByLabel('评论')).toHaveText('2');
  await expect.poll(() => playing.locator('video').evaluate(isPlaying)).toBe(true);

  await app.tap(playing);
  await expect(playing.getByLabel('视频')).toBeVisible();
  await expect.poll(() => playing.locator('video').evaluate(isPlaying)).toBe(false);
});

test('a short, slow swipe turns the feed either way, and a nudge does not', async ({ app, backend }) => {
  const playing = app.page.getByRole('group').filter({ has: app.page.locator('video') });
  const tapped = findPost(backend.world, postIds.shortVideo).content;
  await app.start(FEED);
  await expect(playing).toContainText(tapped);

  // The rounds build on each other. From 400, a drag to 360 leaves the tapped video in place, one
  // to 220 turns to the next, and one to 580 comes back.
  for (const [distance, showsTapped] of [
    [-40, true],
    [-180, false],
    [180, true],
  ] as const) {
    await app.drag({ x: 195, y: 400 }, { x: 195, y: 400 + distance });
    await app.settled();
    await expect(playing.filter({ hasText: tapped })).toHaveCount(showsTapped ? 1 : 0);
    await expect(playing).toBeInViewport({ ratio: 0.99 });
  }
});

test('a long video: play, like, comment, and on to a further video', async ({ app }) => {
  await app.start(LONG_VIDEO);
  // Through the bar that floats over the video's upper edge.
  await app.button('播放视频').tap({ position: { x: 360, y: 20 } });
  const first = app.page.locator('video').first();
  await expect.poll(() => first.evaluate(isPlaying)).toBe(true);
  await app.tap('点赞');
  // The same number is expected again after returning from the further video, so the like must
  // outlast that visit.
  await expect(app.button('点赞')).toHaveText('413');

  await app.tap('有爱互动，说点好听的～');
  await app.field('有爱互动，说点好听的～').fill('等第三讲');
  await app.tap('发送');
  await expect(app.button('发送')).toBeHidden();
  await expect(app.button('评论')).toHaveText('7');
  await app.tap(app.button('评论'));
  await expect(app.text('等第三讲')).toBeInViewport();

  await app.tap('不用尺子，十秒钟估出心率。');
  await expect(app.text('心电图入门 第二讲：心率与节律')).toBeVisible();
  await app.tap('播放视频');
  // The earlier video must stop when the further one is played, or both would sound at once.
  await expect.poll(() => first.evaluate(isPlaying)).toBe(false);
  await app.tap('返回');
  await expect(app.button('点赞')).toHaveText('413');
});

test('a broken video says so, and can be swiped past and left', async ({ app, backend }) => {
  // The lost file answers with 404, an error that this test expects.
  app.allowErrors(/404/);
  // Everything but the address is kept from a working video, so the failure can only come from
  // loading the file.
  const broken = [{ ...videos.upright, url: '/storage/lost.mp4' }];
  findPost(backend.world, postIds.shortVideo).media = broken;
  findPost(backend.world, postIds.courseVideo).media = broken;
  const failure = app.text('视频加载失败，点击重试');

  await app.start(FEED);
  await expect(failure).toBeVisible();
  await app.swipe('up');
  // One broken video must not stop the next in the feed from playing.
  await expect.poll(() => app.page.locator('video').evaluate(isPlaying)).toBe(true);
  await app.tap('返回');
  await expect(app.pageAt('/pages/tabbar/home')).toBeVisible();

  await app.start(LONG_VIDEO);
  await app.tap('播放视频');
  await expect(failure).toBeVisible();
  await app.tap('返回');
  await expect(app.pageAt('/pages/tabbar/home')).toBeVisible();
});
