import { accounts } from '@preview/accounts';
import { postIds } from '@preview/backend/seed/ids';
import { addPost, findPost, PostType } from '@preview/backend/world/posts';

import { expect, test } from './support';
import type { App } from './support/app';

const PINNED = '读胸片不漏诊';
const ANSWER = '先保命，再求全';

/** The cards with these words in the current tab, drawn or not in view. */
const card = (app: App, words: string) =>
  app.page.getByRole('link').filter({ hasText: words, visible: true });

async function startAtHome(app: App) {
  await app.start('/', { stored: { isCloseTestBankTips: 'close' } });
  await expect(app.text('学习小组聚集地')).toBeVisible();
  await expect(app.labelled('刷新')).toBeHidden();
  // The other tabs' feeds are asked for at the start too.
  await app.settled();
}

async function turnTo(app: App, tab: string) {
  await app.tap(app.role('tab', tab));
  await expect(app.role('tab', tab)).toHaveAttribute('aria-selected', 'true');
  await app.settled();
}

async function scrollTo(app: App, words: string) {
  await expect(async () => {
    if ((await card(app, words).count()) === 0) await app.scroll(500);
    await expect(card(app, words)).toBeVisible({ timeout: 200 });
  }).toPass({ intervals: [0] });
  await card(app, words).scrollIntoViewIfNeeded();
}

/** Notes whatever can be tapped on the home page and changes its height on the screen by itself. */
const followMoves = (app: App) =>
  app.page.addInitScript(() => {
    const moves: string[] = [];
    let places = new Map<Element, number>();
    Object.assign(globalThis, { moves });

    function look() {
      const views = document.querySelectorAll('[data-testid="page:/pages/tabbar/home"] [tabindex="0"]');
      const before = places;
      places = new Map();
      for (const view of views) {
        const { top, height } = view.getBoundingClientRect();
        if (height === 0) continue;
        places.set(view, top);
        if (Math.abs((before.get(view) ?? top) - top) > 1) moves.push(view.textContent);
      }
      requestAnimationFrame(look);
    }
    requestAnimationFrame(look);
  });

test('on a bad line nothing moves that can be tapped already', async ({ app, backend }) => {
  backend.troubles.set('refused', { path: '/questions/invitation', once: true });
  for (const [path, delay] of [
    ['/config/home-items', 2500],
    ['/home/banner', 900],
    ['/circle/recommend', 600],
    ['/post/recommend-top', 300],
  ] as const) {
    backend.troubles.set('slow', { path, delay, once: true });
  }
  await followMoves(app);
  await app.start('/', { stored: { isCloseTestBankTips: 'close' } });

  await expect(card(app, PINNED)).toBeVisible();
  await expect(app.text('拍照搜题')).toBeVisible();
  await expect(app.text('热门回答')).toBeHidden();
  await app.tap('题库');
  await expect(app.text('拍照搜题')).toBeHidden();
  await app.tap('首页');
  await expect(app.text('热门回答')).toBeVisible();
  await app.settled();
  expect(await app.page.evaluate('moves')).toEqual([]);
});

test('the recommend feed goes on page by page, returns to its top and is pulled anew', async ({
  app,
  backend,
}) => {
  const pagesAsked = () => backend.requestsTo('/post/recommend').map(({ query }) => query.page);
  await startAtHome(app);

  await expect(async () => {
    await app.scrollToEnd();
    expect(pagesAsked().slice(0, 4)).toEqual(['1', '2', '3', '4']);
  }).toPass({ intervals: [100] });
  await app.settled();
  await app.tap('回到顶部');
  await expect(app.text('拍照搜题')).toBeInViewport();
  await expect(app.labelled('回到顶部')).toBeHidden();

  addPost(backend.world, {
    authorId: 1,
    content: '刚刚发出的一条',
    flags: new Set(['institution_recommend']),
  });
  await app.pullDown();
  await expect.poll(() => pagesAsked().at(-1)).toBe('1');
  await scrollTo(app, '刚刚发出的一条');
});

test('scrolled away, the banners rest, and the way to the top stands clear of the live room', async ({
  app,
  backend,
}) => {
  const banner = app.role('button', '推荐活动').first().locator('img');
  backend.switches.set('liveStarted');
  await app.page.clock.install();
  await startAtHome(app);
  await app.scroll(900);
  await expect(app.labelled('回到顶部')).toBeVisible();
  await app.settled();

  const resting = await banner.getAttribute('src');
  await app.page.clock.fastForward(3000);
  await app.settled();
  await expect(banner).toHaveAttribute('src', resting ?? '');

  const toTop = await app.labelled('回到顶部').boundingBox();
  const room = await app.labelled('进入直播').boundingBox();
  expect(toTop && room && room.y - toTop.y - toTop.height).toBeGreaterThan(-1);

  await app.tap('回到顶部');
  await expect(banner).not.toHaveAttribute('src', resting ?? '');
});

test('a swipe turns the tabs', async ({ app }) => {
  await startAtHome(app);
  await app.swipe('left');
  await expect(app.role('tab', '问答')).toHaveAttribute('aria-selected', 'true');
  await expect(app.text('个问题被回答')).toBeInViewport();
});

test('a swipe on the banners leaves the tabs alone; a mouse and a trackpad turn them', async ({ app }) => {
  const { mouse } = app.page;
  await startAtHome(app);
  const banner = await app.role('button', '推荐活动').first().boundingBox();
  const y = (banner?.y ?? 0) + 30;
  await app.drag({ x: 330, y }, { x: 60, y });
  await app.settled();
  await expect(app.role('tab', '推荐')).toHaveAttribute('aria-selected', 'true');

  await mouse.move(60, 600);
  await mouse.down();
  await mouse.move(300, 600, { steps: 6 });
  await mouse.up();
  await expect(app.role('tab', '关注')).toHaveAttribute('aria-selected', 'true');
  await mouse.wheel(120, 0);
  await expect(app.role('tab', '推荐')).toHaveAttribute('aria-selected', 'true');
  expect(await app.address()).toBe('/pages/tabbar/home');
});

for (const [server, likesAtLast] of [
  ['accepting', '207'],
  ['refused', '206'],
  ['silent', '206'],
] as const) {
  test(`a like shows in the questions' feed too, with the server ${server}`, async ({ app, backend }) => {
    const like = card(app, ANSWER).getByLabel(/赞/);
    findPost(backend.world, postIds.answer).flags.add('topping');
    if (server !== 'accepting') backend.troubles.set(server, { path: '/post/like' });
    await app.page.clock.install();
    await startAtHome(app);

    await scrollTo(app, ANSWER);
    await app.tap(like);
    if (server === 'refused') await app.expectToast('系统繁忙，请稍后再试');
    else await expect(like).toHaveText('207');
    await app.tap(app.role('tab', '问答'));
    await expect(app.text('邀请回答')).toBeInViewport();
    if (server === 'silent') {
      await expect(like).toHaveText('207');
      await app.page.clock.fastForward(30_000);
    }

    await expect(like).toHaveText(likesAtLast);
    await turnTo(app, '推荐');
    await expect(like).toHaveText(likesAtLast);
  });
}

test("one's own post, once deleted, is gone from every feed", async ({ app, backend }) => {
  const title = '值班时遇到的一个问题';
  const flags = new Set(['institution_recommend'] as const);
  addPost(backend.world, { authorId: accounts.certified.id, type: PostType.question, title, flags });
  await startAtHome(app);
  for (const tab of ['推荐', '问答', '关注']) {
    await turnTo(app, tab);
    await scrollTo(app, title);
  }

  await app.tap(card(app, title).getByLabel('更多操作'));
  await app.tap('删除');
  await app.tap('确定');
  await app.expectToast('删除成功');
  await expect(app.page.getByText(title)).toHaveCount(0);
});

test('the pictures of a card open, and the feed keeps its place under a page', async ({ app }) => {
  await startAtHome(app);
  await app.scroll(700);
  const pinned = card(app, PINNED);

  await app.tap(pinned.getByLabel('查看图片'));
  await expect(app.role('dialog', '大图')).toBeVisible();
  await app.host.pressBackKey();
  await expect(app.role('dialog', '大图')).toBeHidden();

  const place = await pinned.boundingBox();
  await app.tap(pinned.getByLabel('评论'));
  await expect.poll(app.address).toContain(`postId=${postIds.experience}`);
  await app.page.goBack();
  await expect.poll(() => pinned.boundingBox()).toEqual(place);

  await app.tap('题库');
  await expect(pinned).toBeHidden();
  await app.tap('首页');
  await expect.poll(() => pinned.boundingBox()).toEqual(place);
});
