/*
 * Walks through several parts of the app in one go, to see that what is done in one shows up in
 * another: certification, groups, the wallet, questions, chats and courses. Helpers tap the tabs,
 * return to them from any depth and change the account on the same device. The account that the
 * host logs in with is set before the login page is used. The last tests check that nothing of the
 * first member is left in view after such a change.
 */
import { accounts, type AccountKey, SMS_CODE } from '@preview/accounts';
import { bankIds, chapterIds } from '@preview/backend/seed/ids';

import { type App, expect, test } from './support';
import { addPictures } from './support/composer';
import { answerWith, TIPS_SEEN } from './support/practice';

/**
 * The keys double as the titles shown on the tabs, so a test can name a tab and look up its page
 * with the same word.
 */
const TABS = {
  首页: '/pages/tabbar/home',
  病例: '/pages/tabbar/case',
  题库: '/pages/test-bank/index',
  消息: '/pages/tabbar/messages',
  我的: '/pages/tabbar/minefather',
};

type TabTitle = keyof typeof TABS;

/** The tab's name may stand beside a badge. */
const tapTab = (app: App, title: TabTitle) =>
  app.tap(app.page.getByRole('tab', { name: new RegExp(`^\\d*\\s*${title}`) }).last());

/**
 * Presses the back key once in each try until the tabs are there, so the caller need not know how
 * many pages lie on top. The short wait lets a page finish leaving before the next press, and a
 * press is made only while the tabs are hidden.
 */
async function backToTabs(app: App) {
  await expect(async () => {
    if (await app.role('tab', /我的$/).isHidden()) await app.host.pressBackKey();
    await expect(app.role('tab', /我的$/)).toBeVisible({ timeout: 1000 });
  }).toPass();
}

/** Once somebody has logged in on this device, the login page offers that account first, and the others behind a tap. */
async function changeAccount(app: App, loginAccount: AccountKey, way = ['微信登录']) {
  // Comes first, because the login below takes whichever account the host holds at that moment.
  await app.host.set({ loginAccount });
  await tapTab(app, '我的');
  await app.tapInTurn('设置', '退出登录', '确定', '登录代表同意', ...way);
  await expect(app.pageAt(TABS.首页)).toBeVisible();
}

// Outside of a test this applies to the whole file, giving each test three times the usual limit.
test.slow();

test('a newcomer agrees, logs in, is certified and finds all five tabs', async ({ app }) => {
  await app.start('/', { as: 'none', host: { loginAccount: 'noMobile' } });
  await app.tapInTurn('同意', '登录代表同意', '微信登录');
  await app.field('请输入11位手机号').fill('13912345678');
  await app.tap('下一步');
  await expect(app.text(/验证码已发送/)).toBeVisible();
  await app.field('验证码').fill(SMS_CODE);
  await app.tap('下一步');
  await app.field('设置您的用户名').fill('赵青');
  await app.tap('完成');
  await expect(app.text('医学资料')).toBeVisible();

  await app.tapInTurn('发布', '发动态', '完成认证', '护士', '下一步（1/2）');
  await app.field('请输入真实姓名').fill('赵青');
  await app.tap('所在医院');
  await app.field('请输入医院全称').fill('青禾');
  await app.tapInTurn('青禾县人民医院', '科室', '医技科室', '超声科', '职称', '护师', '完成（2/2）');
  await expect.poll(app.address).toBe(TABS.首页);

  await tapTab(app, '病例');
  await app.tapInTurn('心内科', '完成');
  await expect(app.pageAt(TABS.病例).getByTestId('post').first()).toBeAttached();
  await tapTab(app, '题库');
  await app.tap('临床执业医师');
  await expect(app.text('已打卡0天')).toBeVisible();
  await tapTab(app, '消息');
  await expect(app.text('医学笔记征集活动开始了')).toBeVisible();
  // This notice belongs to the seeded member, as the last test shows, and must not reach a
  // newcomer.
  await expect(app.text('你上传的资料审核通过')).toBeHidden();
  await tapTab(app, '我的');
  await expect(app.pageAt(TABS.我的)).toContainText(/赵青.*青禾县人民医院·超声科·护师/);
  await expect(app.text('¥0.00').first()).toBeVisible();
});

test('a group is found and joined, and the red packet of a check-in lies in the wallet', async ({ app }) => {
  await app.start();
  await app.tapInTurn('查看全部小组', '搜索');
  await app.field('搜小组').fill('影像');
  await app.field('搜小组').press('Enter');
  const results = app.pageAt('/pages/search/search-group').getByRole('link');
  await expect(results).toHaveCount(1);
  await app.tap(results.getByText('影像读片小课堂'));

  await app.tapInTurn('加入小组', '知道了', '发布', '发动态');
  await app.field('记录学习工作...').fill('今天读了二十张胸片');
  await addPictures(app, 1);
  await app.tap('确定发布');
  await expect(app.text('0.88元')).toBeVisible();
  await app.tap('关闭');

  await backToTabs(app);
  await tapTab(app, '我的');
  // The seeded wallet holds 36.50, and the 0.88 of the check-in makes it 37.38.
  await app.tap('¥37.38');
  await expect(app.text('37.38 元')).toBeVisible();
  await expect(app.text('+0.88元')).toBeVisible();
});

test('a wrong test question is asked about and answered, and the notice leads on to a chat', async ({
  app,
  host,
}) => {
  // Both texts are also used as patterns further down. Their full-width marks have no special
  // meaning there, while a plain question mark would.
  const [question, answer] = ['低钾和高钾的心电图怎么区分？', '高钾看 T 波高尖，低钾才看 U 波。'];
  const helper = '郑守一';
  await app.start(`/pages/test-bank/chapter?testId=${chapterIds.circulation}&topicType=${bankIds.licence}`, {
    stored: { ...TIPS_SEEN, testBankData: { topicType: bankIds.licence } },
  });
  await app.tapInTurn('开始练习', '第2题 未作答');
  await answerWith(app, '2/25', 'D');
  await app.tap(app.button('提交答案'));
  await expect(app.labelled('D 出现 U 波，选错了')).toBeVisible();
  await app.tap('问大家');
  await expect(app.text('相关题目')).toBeVisible();
  await app.field('清晰的描述问题').fill(question);
  await app.tap(app.role('dialog').getByLabel('关闭'));
  await app.tapInTurn('确定发布', '继续刷题', '返回', '结束');
  await backToTabs(app);

  // The member who asked cannot be the one who answers here, so the account changes twice: to the
  // helper and back.
  await changeAccount(app, 'admin');
  await tapTab(app, '题库');
  await app.tap('帮忙回答');
  await app.tap(app.text(new RegExp(question)).first());
  await app.tap('写回答');
  await app.field('写一个回答').fill(answer);
  await app.tap('确定发布');
  await app.expectToast('发布成功');
  await backToTabs(app);

  // The login page now offers the helper who was here last, so the first member is reached through
  // the other accounts.
  await changeAccount(app, 'certified', ['其他账号', '微信登录']);
  await tapTab(app, '消息');
  await app.tap(`${helper}回答了你的问题`);
  // The first tap opens the group of notices, and this one follows the notice itself to the
  // answer.
  await app.tap(app.role('link', new RegExp(`${helper}回答了你的问题`)));
  await expect(app.text(new RegExp(answer))).toBeVisible();
  await app.tapInTurn(`${helper}的主页`, '私信');
  await expect(app.role('heading', helper)).toBeVisible();
  await expect(app.page.getByTestId('chat-cover')).toHaveCount(0);
  await app.field('消息').fill('谢谢老师');
  await app.field('消息').press('Enter');
  await expect(app.text('收到，我查完房再细看。')).toBeVisible();
  // The chat was opened from the helper's page, so the message must go to the id of that account.
  expect(await host.callsOf('sendC2CMessage')).toMatchObject([[{ receiverId: String(accounts.admin.id) }]]);
});

test('a course that was bought stands on the mine tab, and opens from there', async ({ app }) => {
  const title = '呼吸 & 危重症：血气与读片';
  await app.start(TABS.我的);
  await expect(app.text('我的课程')).toBeVisible();
  // Checked before buying, so that the title seen later can only come from the purchase.
  await expect(app.text(title)).toBeHidden();

  await tapTab(app, '首页');
  await app.tapInTurn('视频课', title, '购买课程¥129.00');
  await expect(app.pageAt('/pages/course/paySuccess')).toBeVisible();
  await backToTabs(app);

  await tapTab(app, '我的');
  await expect(app.text(title)).toBeVisible();
  await app.tap(app.button('进入课程学习').first());
  await expect(app.role('heading', title)).toBeVisible();
  await expect(app.role('link', /^血气分析/)).toContainText('全部课程4节');
});

for (const ios of [false, true]) {
  test(`after a logout on ${ios ? 'iOS' : 'Android'} the next member finds nothing of the first in any tab`, async ({
    app,
    backend,
  }) => {
    // Words that mark each tab as the first member's. They are looked for before the logout as
    // well, since their absence afterwards would prove nothing if they had not been there.
    const firstMembers = {
      首页: [/先保命，再求全/],
      病例: ['以上腹痛就诊的急性下壁心肌梗死'],
      题库: ['已打卡12天'],
      消息: ['谢谢周老师', '你上传的资料审核通过'],
      我的: ['李思齐', '¥36.50'],
    };
    const nextMembers = { 首页: '', 病例: '', 题库: '已打卡0天', 消息: '问答消息', 我的: '医学生小吴' };
    const titles = Object.keys(TABS) as TabTitle[];
    // Without followed members, the next member's feed has no reason to show the posts that the
    // first member sees there.
    backend.world.members.get(accounts.uncertified.id)?.follows.clear();

    /** The feeds of the first two tabs are the member's own under "关注". */
    async function show(title: TabTitle) {
      await tapTab(app, title);
      if (!nextMembers[title]) await app.tap(app.pageAt(TABS[title]).getByRole('tab', { name: '关注' }));
      await app.settled();
    }

    await app.start(TABS.病例, { ios, stored: { testBankData: { topicType: bankIds.licence } } });
    await app.tapInTurn('心内科', '完成');
    for (const title of titles) {
      await show(title);
      // Pages of other tabs may still be in the document, so being in view is what counts, here
      // and after the change.
      for (const words of firstMembers[title]) await expect(app.text(words).first()).toBeInViewport();
    }

    await changeAccount(app, 'uncertified');
    for (const title of titles) {
      await show(title);
      // Waiting for the next member's own words comes first, as a page that is still empty would
      // pass the check below.
      if (nextMembers[title]) await expect(app.text(nextMembers[title])).toBeVisible();
      for (const words of firstMembers[title]) await expect(app.text(words).first()).not.toBeInViewport();
    }
  });
}
