/*
 * Follows the post pages through reading, liking, commenting, answering and rewarding. The tests
 * start from the feed or straight from a post's address, and several of them go on until the
 * reader is back, to see that the place and the counts were kept. Payment is steered through the
 * host, whose setting decides whether a reward is cancelled, paid or left without an answer.
 */
import { commentIds, postIds } from '@preview/backend/seed/ids';
import { aComment } from '@preview/backend/world/comments';
import { answersTo, findPost } from '@preview/backend/world/posts';

import { expect, test } from './support';

const POST = '/pages/post/index';

test('from the feed into a post, like, comment, reply, delete, and back to the same place', async ({
  app,
}) => {
  await app.start('/');
  const card = app.role('link').filter({ hasText: '读胸片不漏诊' });
  await expect(card.getByLabel('点赞')).toHaveText('328');
  // The refresh row holds the feed down for a second, and the feed is then scrolled to its top.
  await expect(app.labelled('刷新')).toBeHidden();
  await app.settled();
  await card.scrollIntoViewIfNeeded();
  await app.settled();
  // A card that isn't drawn gives NaN, which is close to no number, so the poll at the end goes on
  // until the card is back in its place.
  const top = async () => (await card.boundingBox())?.y ?? Number.NaN;
  const place = await top();
  await app.tap(card.getByText(/^读胸片/));

  const page = app.pageAt(POST);
  // Exact, because the label that the card carries once the post is liked, 取消点赞, contains this
  // one.
  await app.tap(page.getByLabel('点赞', { exact: true }));
  await expect(page.getByLabel('点赞', { exact: true })).toHaveText('329');

  await app.tap('写评论');
  await app.field('有爱互动，说点好听的～').fill('肋膈角也别忘了看');
  await app.tap('发送');
  await expect(app.button('发送')).toBeHidden();
  await app.tap('肋膈角也别忘了看');
  await app.field(/^回复.*:$/).fill('再对一下旧片');
  await app.tap('发送');
  await expect(app.button('发送')).toBeHidden();
  await expect(app.text('再对一下旧片')).toBeVisible();

  await app.tap(page.getByTestId('comment').filter({ hasText: '肋膈角' }).getByLabel('更多').first());
  await app.tap('删除');
  await expect(app.text('肋膈角也别忘了看')).toBeHidden();
  // The reply has to go together with the comment that it answered.
  await expect(app.text('再对一下旧片')).toBeHidden();

  await app.tap('返回');
  await expect(card.getByLabel('取消点赞')).toHaveText('329');
  await expect.poll(top).toBeCloseTo(place, 0);
});

test('hundreds of opened replies have views only while in sight, and the last can be answered', async ({
  app,
  backend,
}) => {
  // The 300 replies added here go into one thread; the button that opens it counts 303, three more
  // than these.
  const thread = { postId: postIds.experience, threadId: commentIds.withReplies, authorId: 1 };
  for (let id = 1; id <= 300; id++) {
    backend.world.comments.set(id, aComment({ ...thread, id, content: `第${id}条` }));
  }
  await app.start(`${POST}?postId=${postIds.experience}`);
  await expect(app.text('写评论')).toBeVisible();
  await app.scroll(500);
  await app.tap('查看303条评论');
  await expect(app.text('第1条')).toBeVisible();
  // Far fewer rows than replies may be in the document, or a long thread would grow heavy with
  // each reply.
  expect(await app.page.getByTestId('reply').count()).toBeLessThan(200);

  await app.scrollToEnd();
  // Rows out of sight have no element to find, so the last reply is looked for by going back in
  // steps of 700, with 100 ms for each look and no pause between tries.
  await expect(async () => {
    await app.scroll(-700);
    await expect(app.text('第300条')).toBeVisible({ timeout: 100 });
  }).toPass({ intervals: [0] });
  await app.tap('第300条');
  await app.field(/^回复.*:$/).fill('看完了');
  await app.tap('发送');
  await expect(app.page.getByTestId('reply').filter({ hasText: '看完了' })).toBeVisible();
});

test('a question with its answers, and on to the next answer', async ({ app, backend }) => {
  const answers = answersTo(backend.world, findPost(backend.world, postIds.question));
  const [beforeLast = '', last = ''] = answers.slice(-2).map(({ content }) => content);
  await app.start(`/pages/post/user-question?postId=${postIds.question}`);
  await expect(app.text('心电图每日一读')).toBeVisible();
  await expect(async () => {
    await app.scrollToEnd();
    await expect(app.text(last)).toBeInViewport({ timeout: 1000 });
  }).toPass();

  await app.tap(beforeLast);
  const page = app.pageAt(POST);
  await expect(page.getByText('轮转心内科前，心电图先补哪几块？')).toBeVisible();
  // Starting from the last answer but one, the first tap shows the last, and the second finds none
  // and says so.
  await app.tap('查看下一个回答');
  await expect(page.getByText(last)).toBeVisible();
  await expect(page.getByText(beforeLast)).toBeHidden();
  await app.tap('查看下一个回答');
  await app.expectToast('暂无更多回答');

  await app.tap('返回');
  await expect(page).toBeHidden();
  await expect(app.text(last)).toBeInViewport();
});

test('a reward is cancelled, and paid at the second try', async ({ app, host }) => {
  await app.start(`${POST}?postId=${postIds.answer}`, { host: { payment: 'cancel' } });
  await expect(app.text('赞赏了作者')).toHaveCount(2);
  await app.tap('赞赏');
  await app.tap('6.6元');
  await expect(app.text('写回答')).toBeHidden();
  await app.tap('发红包');
  // Waiting for the payment call comes first, since the paying note is also hidden before the
  // payment has begun.
  await expect.poll(() => host.callsOf('wechatPay')).toHaveLength(1);
  await expect(app.text('支付中')).toBeHidden();
  // The chosen amount must survive the cancelled payment, because the second try pays without
  // choosing again.
  await expect(app.role('radio', '6.6元')).toBeChecked();

  await host.set({ payment: 'success' });
  await app.tap('发红包');
  await app.expectToast('支付成功');
  await expect(app.text('赞赏作者')).toBeHidden();
  // Two rewards were there at the start and the paid one makes three, so the cancelled try has
  // added nothing.
  await expect(app.text('赞赏了作者')).toHaveCount(3);
  await expect(app.text('查看全部')).toBeHidden();
});

for (const ios of [false, true]) {
  test(`a reward that never answers can be left ${ios ? 'by the close icon' : 'by the back key'}`, async ({
    app,
    host,
  }) => {
    await app.start(`${POST}?postId=${postIds.bare}`, { ios, host: { payment: 'silence' } });
    await app.tap('赞赏');
    await app.tap('发红包');
    await expect(app.text('支付中')).toBeVisible();

    // The close icon gets up to 20 seconds to be there and take the tap; the back key is pressed
    // as soon as the payment is pending.
    if (ios) await app.button('关闭').tap({ timeout: 20_000 });
    else await host.pressBackKey();
    await expect(app.text('赞赏作者')).toBeHidden();
    await expect(app.text('支付中')).toBeHidden();
    // A like that still counts shows that nothing was left lying over the page.
    await app.tap('点赞');
    await expect(app.labelled('点赞')).toHaveText('1');
  });
}

test('in an article the bar leads to the comments, where a new one stands', async ({ app }) => {
  await app.start('/pages/post/article-details', { as: 'uncertified' });
  await expect(app.text('推荐')).toBeVisible();
  await app.tap(app.button('评论'));
  // The test doesn't scroll: the tap on the bar alone must bring the comments into view.
  await expect(app.text('暂无评论')).toBeInViewport();
  await app.tap('写评论');
  await app.field('有爱互动，说点好听的～').fill('已转给病人');
  await app.tap('发送');
  await expect(app.button('发送')).toBeHidden();
  await expect(app.text('已转给病人')).toBeInViewport();
});
