/*
 * Plays a member's visits to circles and stations in a browser: joining, checking in, asking,
 * publishing, and coming back to a list already read. Tests act by the labels on the screen and
 * then compare what is shown; some also look at the backend's requests or add posts to its world.
 * textOnTop tells which post stands first, and writeAndPublish expects the composer to be open.
 * Several checks for something absent or unmoved wait for app.settled, as they could otherwise
 * pass too early.
 */
import { accounts } from '@preview/accounts';
import { circleIds } from '@preview/backend/seed/ids';
import { addPost } from '@preview/backend/world/posts';

import { type App, expect, test } from './support';
import { addPictures } from './support/composer';

const CIRCLE = '/pages/circle/index';
const WORDS = '今天练了十个外科结，手终于不抖了';
const REWARD = '打卡红包已存入钱包';

const cardsOn = (app: App, path: string) => app.pageAt(path).getByTestId('post').filter({ visible: true });

/** Rows are reused, so the document's order is not the screen's. */
const textOnTop = (app: App, path: string) =>
  cardsOn(app, path).evaluateAll((cards) => {
    // A card counts only if its left edge is within 1 px of the window's, so cards of a panel
    // standing a screen to the side, say at x = 390, drop out.
    const inView = cards.filter((card) => Math.abs(card.getBoundingClientRect().x) < 1);
    return inView.sort((one, other) => one.getBoundingClientRect().y - other.getBoundingClientRect().y)[0]
      ?.textContent;
  });

async function writeAndPublish(app: App, textBox = '发布一个动态') {
  await app.field(textBox).fill(WORDS);
  await addPictures(app, 1);
  await app.tap('确定发布');
}

test.slow();

test('from the feed into a circle: join, check in, the red packet once, the post on top', async ({ app }) => {
  await app.start('/pages/tabbar/home');
  // The block of groups above the feed has the same name, and leads to the group tab.
  const chip = cardsOn(app, '/pages/tabbar/home').getByText('影像读片小课堂').first();
  await expect(chip).toBeVisible();
  await expect(app.labelled('刷新')).toBeHidden();
  await app.settled();
  await app.tap(chip);
  await app.tap('加入小组');
  await app.tap('知道了');
  await app.tap('发布');
  await app.tap('发动态');
  await writeAndPublish(app, '记录学习工作...');

  await expect(app.text('0.88元')).toBeVisible();
  await app.tap('关闭');
  await expect.poll(() => textOnTop(app, CIRCLE)).toContain(WORDS);
  await expect(app.pageAt(CIRCLE).getByText(WORDS)).toHaveCount(1);

  await app.tap('有问有答');
  await expect(app.pageAt('/pages/circle/question-answer')).toBeVisible();
  await app.tap('返回');
  await expect(app.pageAt(CIRCLE)).toBeVisible();
  // toBeHidden passes at once while nothing is there, so without this wait a red packet that came
  // back with the page could be missed.
  await app.settled();
  await expect(app.text(REWARD)).toBeHidden();
});

test('a refused join leaves the member outside', async ({ app, backend }) => {
  await app.start(`${CIRCLE}?topicType=${circleIds.closed}`);
  await app.tap('加入小组');
  // The request must have gone out first; otherwise the join button would still be there merely
  // because nothing had been asked.
  await expect.poll(() => backend.requests.some(({ path }) => path.endsWith('/user-add'))).toBe(true);
  await app.settled();
  await app.tap('有问有答');
  await app.expectToast('请先加入小组');
  await expect(app.text('加入小组')).toBeVisible();
});

test("the circle's QR poster goes into the album", async ({ app }) => {
  await app.start(`${CIRCLE}?topicType=${circleIds.ecg}`);
  await app.text('打卡排行榜').waitFor();
  await app.tap('二维码');
  const poster = await app.saveFile('保存至相册');
  await app.expectToast('保存成功');
  // A PNG holds its width at byte 16 and its height at byte 20, as big-endian 32-bit numbers. Only
  // the proportion is compared, 292 / 389.5 ≈ 0.75 within 0.005, so the poster may have any scale.
  expect(poster.readUInt32BE(16) / poster.readUInt32BE(20)).toBeCloseTo(292 / 389.5, 2);
  await expect(app.text('保存至相册')).toBeHidden();
});

test('the header scrolls away under a solid bar, and stays away in another tab', async ({ app }) => {
  await app.start(`${CIRCLE}?topicType=${circleIds.ecg}`);
  await cardsOn(app, CIRCLE).first().waitFor();
  await app.scroll(1200);
  await expect(app.page.getByTestId('solid-bar')).toHaveCSS('opacity', '1');
  await expect(app.labelled('二维码')).not.toBeInViewport();
  await expect(app.labelled('回到顶部')).toBeVisible();

  await app.tap(app.role('tab', '精选'));
  await expect(app.labelled('回到顶部')).toBeHidden();
  await app.settled();
  await expect(app.text('打卡排行榜')).not.toBeInViewport();
  await expect(app.role('tab', '精选')).toBeInViewport();
});

test('an invitation is passed over, and a question asked in the circle tops the newest', async ({ app }) => {
  const PAGE = '/pages/circle/question-answer';
  const QUESTION = '心率很快的时候怎么找到隐藏的P波？';
  await app.start(`${PAGE}?id=${circleIds.ecg}`);
  const invitation = app.role('button', /？$/).first();
  // The locator is resolved anew at each use, so the text is kept now: after the tap the same
  // locator finds whichever question has moved up.
  const passedOver = await invitation.innerText();
  await app.tap('忽略');
  await expect(invitation).not.toHaveText(passedOver);

  await app.tap('提个问题');
  await app.field('问题的补充描述').fill('总是和 T 波叠在一起。');
  await app.field('清晰的描述问题').fill(QUESTION);
  await app.tap(app.role('dialog').getByLabel('关闭'));
  await app.tap('确定发布');
  await expect(app.role('tab', '最新问题')).toHaveAttribute('aria-selected', 'true');
  await expect.poll(() => textOnTop(app, PAGE)).toContain(QUESTION);
});

test('a check-in on the older station home earns its red packet and a speed card', async ({ app }) => {
  await app.start(`/pages/station/old-index?topicType=${circleIds.english}`);
  await app.tapInTurn('加入小组', '打卡领红包', '图文');
  await writeAndPublish(app);

  await expect(app.text(REWARD)).toBeVisible();
  await app.tap('关闭');
  await expect(app.text('使用1张加速卡')).toBeVisible();
  await expect(app.role('tab', '最新')).toHaveAttribute('aria-selected', 'true');
  await expect.poll(() => textOnTop(app, '/pages/station/old-index')).toContain(WORDS);
});

test('an anonymous name is chosen, and the post stands under 新料', async ({ app }) => {
  await app.start('/pages/station/debunk');
  await app.tap('爆大料');
  await app.field('花名最多五个字').fill('夜班猫');
  await app.tap('取好了');
  await app.tap('图文');
  await writeAndPublish(app);

  await expect(app.role('tab', '新料')).toHaveAttribute('aria-selected', 'true');
  // WORDS has no characters that are special in a regular expression, so it goes in unescaped. The
  // pattern also demands the chosen name before the text.
  await expect.poll(() => textOnTop(app, '/pages/station/debunk')).toMatch(new RegExp(`夜班猫.*${WORDS}`));
});

test('whoever has read far down a station comes back to the post that they have published', async ({
  app,
  backend,
}) => {
  for (let number = 1; number <= 40; number++) {
    addPost(backend.world, {
      authorId: accounts.main.id,
      circleId: circleIds.residents,
      content: `第${number}份心电图`,
    });
  }
  await app.start(`/pages/station/index?topicType=${circleIds.residents}`);
  await app.tap(app.role('tab', '最新'));
  await app.text('第40份心电图').waitFor();
  // Three steps of 900 px put the reader 2700 px down, where a new post at the top stays out of
  // sight unless the page returns to it.
  for (let screen = 0; screen < 3; screen++) {
    await app.scroll(900);
    await app.settled();
  }
  await app.tapInTurn('发布', '写经验');
  await app.field('经验标题').fill('打结练习');
  await app.field('详情').fill(WORDS);
  await app.tap('确定发布');
  await expect(app.pageAt('/pages/station/index').getByText(WORDS)).toBeInViewport();
});

test('a return leaves the posts of a circle in their places, however far it has been read', async ({
  app,
  backend,
}) => {
  const post = (number: number) =>
    addPost(backend.world, {
      authorId: accounts.main.id,
      circleId: circleIds.ecg,
      content: `第${number}份心电图`,
    });
  // Gives each card whose top edge is in the window as a string such as "120.5 第17份心电图", from the
  // top down. Positions are not rounded, so equal lists mean that no card has moved.
  const inSight = () =>
    cardsOn(app, CIRCLE).evaluateAll((cards) =>
      cards
        .map((card) => ({ top: card.getBoundingClientRect().top, words: card.textContent }))
        .filter(({ top }) => top > 0 && top < innerHeight)
        .sort((one, other) => one.top - other.top)
        .map(({ top, words }) => `${top} ${words?.match(/第\d+份心电图/)?.[0]}`),
    );
  for (let number = 1; number <= 60; number++) post(number);
  await app.start(`${CIRCLE}?topicType=${circleIds.ecg}`);
  await cardsOn(app, CIRCLE).first().waitFor();
  for (let screen = 0; screen < 8; screen++) {
    await app.scroll(900);
    await app.settled();
  }

  const before = await inSight();
  await app.tap(/^第17份心电图/);
  // These arrive while the circle is covered. If the return put them in above the cards being
  // read, those would be pushed down and the comparison would fail.
  for (let number = 61; number <= 65; number++) post(number);
  await app.tap('收藏');
  const pagesAsked = () => backend.requestsTo('/post-list').length;
  // Counted just before the return, so that pages loaded by scrolling are left out. The return
  // must ask for one to three pages: it refreshes, but does not fetch everything again.
  const askedBefore = pagesAsked();
  await app.tap('返回');
  await app.settled();
  expect(await inSight()).toEqual(before);
  expect(pagesAsked() - askedBefore).toBeGreaterThan(0);
  expect(pagesAsked() - askedBefore).toBeLessThanOrEqual(3);
});
