/*
 * Covers what belongs to one member: chats, notices, the unread badge, own questions and answers,
 * the wallet and the change of account. The tests prepare the backend's world directly, steer the
 * host through its settings, act through the app, and then read the screen or the recorded calls
 * and requests. Several checks want something to be absent; they come after a wait for the page
 * concerned, because an unfinished page would pass them too.
 */
import { accounts, SMS_CODE } from '@preview/accounts';
import { postIds } from '@preview/backend/seed/ids';
import { findMember } from '@preview/backend/world/members';
import { addPost, PostType } from '@preview/backend/world/posts';
import { chatPeers } from '@preview/host/calls/chatSeed';

import { type App, expect, test } from './support';

const MINE = '/pages/tabbar/minefather';
const MESSAGES = '/pages/tabbar/messages';
const CHAT = '/pages/messages/c2c-message';

const messagesTab = (app: App) => app.page.getByRole('tab', { name: /消息/ });
const bubbles = (app: App) => app.shown('bubble');
/**
 * Waits for the message field first: the cover's count is also zero before the chat page exists,
 * so the second check alone could pass too early.
 */
const chatUncovered = async (app: App) => {
  await expect(app.field('消息')).toBeVisible();
  await expect(app.page.getByTestId('chat-cover')).toHaveCount(0);
};

async function say(app: App, text: string) {
  await app.field('消息').fill(text);
  await app.field('消息').press('Enter');
}

test('from a post to its author: follow, and chat with a text, a picture and a refused text', async ({
  app,
  backend,
  host,
}) => {
  // The characters &, =, # and % have a meaning in addresses, so a name put into one unescaped
  // would come out cut or changed.
  const nickname = '苏念&userId=1#100%';
  const author = Object.assign(findMember(backend.world, 6), { nickname });
  Object.assign(backend.world.posts.get(postIds.bare) ?? {}, { authorId: author.id });
  await app.start(`/pages/post/index?postId=${postIds.bare}`);
  await app.tap(`${nickname}的主页`);
  await app.tap(app.pageAt('/pages/person/mineDetails').getByRole('button', { name: '关注', exact: true }));
  await app.expectToast('关注成功');

  await app.tap('私信');
  await expect(app.role('heading', nickname)).toBeVisible();
  await chatUncovered(app);
  await say(app, '剂量减半 & 复查 😀');
  await expect(app.text('收到，我查完房再细看。')).toBeVisible();

  // Set after the peer's answer has arrived, so that no further answer disturbs the count of
  // bubbles below: text, answer, picture and refused text make 4, and taking the refused one back
  // to edit leaves 3.
  await host.set({ peerAnswers: false, chatTextRefused: true });
  await app.tap('发送图片');
  await app.chooseFile('照片', 'preview/backend/files/ecg.jpg');
  await expect(app.button('图片')).toBeVisible();
  await expect(app.text('发送中')).toBeHidden();

  await say(app, '这句发不出去');
  await app.expectToast('消息发送失败80001消息含有不允许发送的内容');
  await expect(app.text('发送失败')).toBeVisible();
  await expect(bubbles(app)).toHaveCount(4);
  await app.tap('重新编辑');
  await expect(app.field('消息')).toHaveValue('这句发不出去');
  await expect(bubbles(app)).toHaveCount(3);
  expect(await host.callsOf('sendC2CMessage')).toMatchObject([
    [{ receiverId: '6', content: '剂量减半 & 复查 😀' }],
    [{ msgType: 'image' }],
    [{ content: '这句发不出去' }],
  ]);
});

test('a short chat starts at the top, a long one at the bottom, and it can be read back to its first message', async ({
  app,
  host,
}) => {
  await app.start(`${CHAT}?userId=${chatPeers.short}`);
  await chatUncovered(app);
  expect((await app.text('谢谢！').boundingBox())?.y).toBeLessThan(300);

  await host.push(`${CHAT}?userId=${chatPeers.long}`);
  await expect(app.text('谢谢周老师')).toBeInViewport();
  await chatUncovered(app);
  // How many steps lead to the first message isn't fixed, so each try scrolls once and looks for
  // 300 ms, within 30 seconds in all.
  await expect(async () => {
    await app.scroll(300);
    await expect(app.text('周老师，12床的心电图想请您看一眼')).toBeInViewport({ timeout: 300 });
  }).toPass({ timeout: 30_000 });
  // Once things are at rest the newest message must still be out of view, so the chat hasn't
  // jumped back to its end.
  await app.settled();
  await expect(app.text('谢谢周老师')).not.toBeInViewport();
});

test('reading a notice and a chat brings the badge down', async ({ app, host }) => {
  await app.start('/');
  await app.tap('消息');
  await expect(app.text('周明远')).toBeVisible();
  await host.receiveMessage({ from: chatPeers.short, fromName: '林晓棠', text: '课件发你了' });
  // From 6, opening the likes and favourites takes 2 off and reading the new message takes 1,
  // hence 4 and then 3.
  await expect(messagesTab(app)).toContainText('6');

  await app.tap('赞和收藏');
  await expect(app.text(/^赞了你的笔记/).first()).toBeVisible();
  await app.tap('返回');
  await expect(messagesTab(app)).toContainText('4');

  await app.tap('课件发你了');
  await chatUncovered(app);
  await app.tap('返回');
  await expect(messagesTab(app)).toContainText('3');
});

test('a sub-tab begins at its top, however far down the one before was left', async ({ app, backend }) => {
  const authorId = accounts.certified.id;
  for (let count = 1; count <= 12; count++) {
    addPost(backend.world, { authorId, type: PostType.question, title: `提问${count}` });
    addPost(backend.world, { authorId, type: PostType.answer, content: `回答${count}` });
  }
  await app.start('/pages/person/daka-list');
  await app.settled();
  await app.scrollToEnd();
  await expect(app.text('提问12')).not.toBeInViewport();
  await app.tap('我的回答');
  await expect(app.text('回答12')).toBeInViewport();

  // Also back on a tab whose posts have never left.
  await app.scrollToEnd();
  // Backend answers are held until both taps are done, so going there and back is over before a
  // new list can arrive.
  const release = backend.troubles.set('silent');
  await app.tapInTurn('我的提问', '我的回答');
  release();
  await expect(app.text('回答12')).toBeInViewport();
});

test('verification, SMS code, and a withdrawal that is tapped twice and paid once', async ({
  app,
  backend,
}) => {
  await app.start(MINE);
  await app.tap('钱包');
  await app.tap(app.button('提现'));
  await app.tap('立即认证');
  await app.field('请输入真实姓名').fill('李思齐');
  await app.field('请输入身份证号').fill('11010519491231002X');
  await app.tap('认证信息');

  await expect(app.text('发送验证码至 138****0105')).toBeVisible();
  await app.field('提现金额').fill('30');
  await app.doubleTap(app.button('获取验证码'));
  await app.expectToast('已发送验证码');
  await app.field('输入验证码').fill(SMS_CODE);
  await app.doubleTap(app.button('提现'));

  // A balance of 36.50 less 30 leaves 6.50. Waiting for it also makes sure that the withdrawal has
  // gone through before the requests are counted, one for each pair of taps.
  await expect(app.pageAt('/pages/wallet/index').getByText('6.50 元', { exact: true })).toBeVisible();
  expect([
    backend.requestsTo('/alipay/send-code').length,
    backend.requestsTo('/wallet/withdraw').length,
  ]).toEqual([1, 1]);
});

for (const chatLoginFails of [false, true]) {
  test(`the next member finds nothing of the last in tabs, badge or chat${chatLoginFails ? ', though the chat login fails' : ''}`, async ({
    app,
    backend,
    host,
  }) => {
    // The app starts as the certified member; loginAccount names the one whom the login after the
    // logout brings in.
    await app.start('/', { host: { loginAccount: 'uncertified' } });
    await app.tap('消息');
    await expect(app.text('周明远')).toBeVisible();
    await host.receiveMessage({ from: chatPeers.long, fromName: '周明远', text: '只给李思齐看' });
    await expect(messagesTab(app)).toContainText('6');

    await app.tap('我的');
    await app.tap('设置');
    await expect(app.text(accounts.certified.mobile)).toBeVisible();
    await app.tap('退出登录');
    await app.tap('确定');
    // Set after the logout, so it strikes the chat login of the next member and not that of the
    // first.
    if (chatLoginFails) backend.troubles.set('refused', { path: '/im/sig' });
    await app.tap('登录代表同意');
    await app.tap('微信登录');
    await expect(app.pageAt('/pages/tabbar/home')).toBeVisible();

    await app.tap('我的');
    await expect(app.text('医学生小吴')).toBeVisible();
    await expect(app.text('¥36.50')).toBeHidden();
    await app.tap('消息');
    await expect(app.pageAt(MESSAGES).getByText('问答消息')).toBeVisible();
    await app.settled();
    await expect(messagesTab(app)).toContainText('2');
    await expect(app.text('周明远')).toBeHidden();

    // This peer wrote to the former member, so an empty chat shows that those messages were not
    // kept. The cover must lift even when the chat login failed.
    await host.push(`${CHAT}?userId=${chatPeers.long}`);
    await chatUncovered(app);
    await expect(bubbles(app)).toHaveCount(0);
  });
}
