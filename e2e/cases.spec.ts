/*
 * Runs the same three tests on both kinds of case page: the order of the discussion with a reply,
 * following and rewarding the author, and sending the PDF by mail. The table supplies each page's
 * path, its case and a phrase from three entries, by which the entries are recognised. The second
 * test also changes the backend's world before the app starts.
 */
import { postIds, REFUSED_EMAIL } from '@preview/backend/seed/ids';
import { findPost } from '@preview/backend/world/posts';

import { expect, test } from './support';

/** Of each case's discussion: the opinion that was answered last, the newest entry, and the author's own. */
const forms = [
  {
    path: '/pages/post/illness-case',
    id: postIds.flatCase,
    answered: '加做右胸导联',
    newest: '我们消化科现在接诊',
    own: '这是术后复查的图',
  },
  {
    path: '/pages/post/illness-case-new',
    id: postIds.structuredCase,
    answered: '手术前先做供血动脉栓塞',
    newest: '每次感染都在同一个肺段',
    own: '补两张图',
  },
] as const;

for (const { path, id, answered, newest, own } of forms) {
  test(`${path}: the discussion in three orders, and a reply`, async ({ app }) => {
    await app.start(`${path}?id=${id}`);

    // The list reuses its views, so only their places tell the order.
    async function entriesFromTop() {
      const found = await Promise.all(
        [answered, newest, own].map(async (words) => {
          // `evaluateAll` doesn't wait for a match, so a phrase that isn't drawn gives no entry,
          // and one drawn twice gives two.
          const boxes = await app
            .text(new RegExp(words))
            .evaluateAll((views) => views.map((view) => view.getBoundingClientRect().top));
          return boxes.map((top) => ({ words, top }));
        }),
      );
      return found
        .flat()
        .sort((one, other) => one.top - other.top)
        .map(({ words }) => words);
    }

    // Scrolling and reading are retried together until the order fits. Equal lists are demanded,
    // so under 看作者 the other two phrases must be gone.
    const expectEntries = (entries: string[]) =>
      expect(async () => {
        await app.scrollToEnd();
        expect(await entriesFromTop()).toEqual(entries);
      }).toPass();

    await expectEntries([answered, newest, own]);
    await app.tap('最新讨论');
    await expectEntries([newest, own, answered]);
    await app.tap('看作者');
    await expectEntries([own]);

    await app.tap(app.text(new RegExp(own)));
    await app.field(/^回复.*:$/).fill('图很清楚');
    await app.tap('发送');
    await expect(app.button('发送')).toBeHidden();
    await expect(app.text('图很清楚')).toBeVisible();
  });

  test(`${path}: the author is followed and rewarded`, async ({ app, backend }) => {
    // Both cases get the same author, that of the structured case; for that case itself the line
    // changes nothing.
    findPost(backend.world, id).authorId = findPost(backend.world, postIds.structuredCase).authorId;
    await app.start(`${path}?id=${id}`);
    await app.tap('+ 关注');
    await expect(app.text('已关注')).toBeVisible();

    await app.tap('赞赏');
    await app.tap('发红包');
    await app.expectToast('支付成功');
    await expect(app.text('赞赏作者')).toBeHidden();
    await app.tap('查看全部');
    await expect(app.text('李思齐')).toBeVisible();

    await app.reload();
    await expect(app.text('已关注')).toBeVisible();
  });

  test(`${path}: the PDF is refused for one address and sent to another`, async ({ app, backend }) => {
    await app.start(`${path}?id=${id}`);
    await app.tap('更多');
    await app.tap('发送PDF');
    const field = app.field('邮箱地址');
    await expect(field).toBeFocused();

    await field.fill(REFUSED_EMAIL);
    await app.tap('发送');
    await app.expectToast('该邮箱无法接收邮件，请换一个试试');
    // A refusal leaves the form open with its text, so the next attempt can be made in the same
    // field.
    await expect(field).toHaveValue(REFUSED_EMAIL);

    await field.fill('lin@example.com');
    await app.tap('发送');
    await app.expectToast('已发送到邮箱');
    await expect(field).toBeHidden();
    // The newest request is taken, so the attempt with the refused address is passed over.
    const sent = backend.requests.findLast((request) => request.path === '/api/case-pdf');
    expect(sent?.query).toEqual({ post_id: `${id}`, email: 'lin@example.com' });
  });
}
