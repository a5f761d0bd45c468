/*
 * Checks publishing from the composer up to the feed, and what happens when it goes wrong. The
 * tests fill in the form, publish, and compare the bodies sent to /post/create with what the home
 * tab shows. Host and backend troubles are set just before the step they are meant for, since they
 * are used up by it or have to be lifted again.
 */
import { circleIds } from '@preview/backend/seed/ids';

import { expect, test } from './support';
import type { App } from './support/app';
import { addPictures } from './support/composer';

const HOME = '/pages/tabbar/home';
const CHECK_IN = `/pages/create/new-create?circleId=${circleIds.ecg}&circleName=心电图每日一读&dakaDays=12`;
const TEXT_BOX = '记录学习工作...';
const WORDS = 'V1 & V3 #压低 100% + "后壁" 😀';

const published = (app: App) => app.backend.requestsTo('/post/create');
/**
 * Counts visible matches only, so a copy of the words on a hidden tab doesn't disturb the count.
 */
const inFeed = (app: App) => app.pageAt(HOME).getByText(WORDS).filter({ visible: true });

test('a post from the home tab goes into a circle joined on the way, and tops the follow feed', async ({
  app,
}) => {
  test.slow();
  await app.start(HOME);
  await app.tap('发布');
  await app.tap('发动态');
  await app.field(TEXT_BOX).fill(WORDS);
  await addPictures(app, 2);
  await app.tap('更多话题');
  await app.tap('# 读片心得');
  await app.tap('确定');
  await app.tap('@ 提醒谁看');
  await app.tap('陈一舟');
  await expect(app.field(TEXT_BOX)).toHaveValue(`${WORDS} @陈一舟 `);
  await app.tap('确定发布');

  // The circle is chosen after the publish button, and its id must then be in the body as
  // check_type.
  await app.tap(app.labelled('护理技能打卡').getByText('选择'));
  await app.tap('返回首页');
  await expect(inFeed(app)).toHaveCount(1);
  // Empty objects match pictures of any content, but the array's length still demands two of them.
  expect(published(app)).toMatchObject([
    {
      body: {
        check_type: String(circleIds.nursing),
        topics: ['135'],
        images: [{}, {}],
        at_users: [3],
      },
    },
  ]);

  // After a reload the post has to come from the backend, and a count of one shows that it isn't
  // listed twice.
  await app.reload();
  await app.tap(app.role('tab', '关注'));
  await expect(inFeed(app)).toHaveCount(1);
  await expect(inFeed(app)).toBeInViewport();
  await app.tap(inFeed(app));
  await expect(app.pageAt('/pages/post/index').getByText(WORDS)).toBeVisible();
});

test('a check-in with a video is sent once, however often the button is tapped', async ({ app }) => {
  await app.start(CHECK_IN);
  await expect(app.text('小组: 心电图每日一读 打卡第12天')).toBeVisible();
  await app.field(TEXT_BOX).fill(WORDS);
  await app.chooseFile('添加视频', 'preview/backend/files/practice.mp4');
  await expect(app.labelled('视频')).toBeVisible();

  // Holds on to the element itself, so the late click below can still reach it while its page is
  // leaving.
  const button = await app.button('确定发布').elementHandle();
  await app.doubleTap(app.button('确定发布'));
  await app.expectToast('发布成功');
  // Without looking for it anew, since its page leaves in a moment.
  await button?.dispatchEvent('click');
  await expect(app.pageAt(HOME)).toBeVisible();
  expect(published(app)).toMatchObject([
    { body: { check_type: String(circleIds.ecg), images: [{ id: expect.any(Number), type: 'video/mp4' }] } },
  ]);
});

test('a failed upload, a refusal and no answer each say so and lose nothing', async ({
  app,
  backend,
  host,
}) => {
  test.slow();
  // Only the next transfer fails, so the picture added after the deletion goes up normally.
  await app.start(CHECK_IN, { host: { nextTransfer: 'fails' } });
  await app.field(TEXT_BOX).fill(WORDS);
  await addPictures(app, 1);
  await app.tap('确定发布');
  await app.expectToast('上传失败，请删除后重试');
  await expect(app.text('上传失败')).toBeVisible();
  await app.tap('删除第1张图片');
  await addPictures(app, 1);

  backend.troubles.set('refused', { path: '/post/create', once: true });
  await app.tap('确定发布');
  await app.expectToast('系统繁忙，请稍后再试');

  backend.troubles.set('silent', { path: '/post/create', once: true });
  // Shortens the wait for an answer that won't come to 2 seconds. The limit is raised again before
  // the last try, which must have time to succeed.
  await host.setRequestTimeLimit(2000);
  await app.tap('确定发布');
  await app.expectToast('网络异常，内容可能已发布，请稍后重试');
  await host.setRequestTimeLimit(30_000);

  await app.tap('确定发布');
  await expect(app.pageAt(HOME)).toBeVisible();
  const body = { content: WORDS, images: [{ type: 'image/jpeg' }] };
  // Three requests: the refused one, the unanswered one and the one that worked. The failed upload
  // sent none, and equal bodies show that words and picture were kept throughout.
  expect(published(app)).toMatchObject([{ body }, { body }, { body }]);
});

test('leaving during the delay closes no other page, and the post still reaches the feed', async ({
  app,
  host,
}) => {
  test.slow();
  await app.start(HOME);
  await app.tap(app.role('tab', '关注'));
  await app.settled();
  await host.push(`${CHECK_IN}&createType=1`);
  await app.field('经验标题').fill('后壁心梗');
  await app.field(TEXT_BOX).fill(WORDS);
  await app.tap('确定发布');
  await app.expectToast('发布成功');
  // Goes back after the success toast but before the page leaves by itself; its delayed leaving
  // must not close the page pushed next.
  await host.pressBackKey();
  await host.push('/pages/create/home-create');

  // The home tab now lies beneath another page, and toHaveCount finds its post without needing it
  // to be visible.
  await expect(app.page.getByTestId(`page:${HOME}`).getByText(WORDS)).toHaveCount(1);
  expect(await app.address()).toBe('/pages/create/home-create');
});
