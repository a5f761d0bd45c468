/*
 * Checks the pages on which members and diseases are picked. The mention test leaves one post open
 * beneath another to see that the picked name reaches the right comment. The other tests work on
 * lists, where scrolling, search and keyboard focus meet.
 */
import { circleIds, postIds } from '@preview/backend/seed/ids';

import { expect, test } from './support';

const COMMENT_BOX = '有爱互动，说点好听的～';
const MEMBER_BOX = '请搜索你想@的人';
const postAt = (id: number) => `/pages/post/index?postId=${id}`;

test('a mention goes into the comment that asked for it, and into no other', async ({
  app,
  backend,
  host,
}) => {
  test.slow();
  // This post stays open under the next one, and its comment box must be found closed and empty at
  // the end.
  await app.start(postAt(postIds.plain));
  await expect(app.text('写评论')).toBeVisible();
  await host.push(postAt(postIds.bare));
  await expect.poll(() => app.address()).toBe(postAt(postIds.bare));
  await app.tap('写评论');
  await app.field(COMMENT_BOX).fill('请看');

  await app.tap('@朋友');
  await expect(app.field(MEMBER_BOX)).toBeFocused();
  // Leaving the picker without a choice must keep the draft as it was.
  await app.tap('返回');
  await expect(app.field(COMMENT_BOX)).toHaveValue('请看');

  await app.tap('@朋友');
  await app.field(MEMBER_BOX).fill('林晓');
  await app.tap(app.pageAt('/pages/create/select-user').getByText('林晓棠'));
  await expect(app.field(COMMENT_BOX)).toHaveValue('请看 @林晓棠');
  await expect(app.field(COMMENT_BOX)).toBeFocused();
  await app.tap('发送');
  await expect(app.button('发送')).toBeHidden();
  await expect(app.text('请看 @林晓棠')).toBeVisible();
  expect(backend.requestsTo('/comment/create')).toMatchObject([
    { body: { post_id: String(postIds.bare), at_users: [2] } },
  ]);

  await app.tap('返回');
  await expect.poll(() => app.address()).toBe(postAt(postIds.plain));
  await app.settled();
  await expect(app.button('发送')).toBeHidden();
  await app.tap('写评论');
  await expect(app.field(COMMENT_BOX)).toHaveValue('');
});

test('scrolling the members takes the keyboard away, and new results do not', async ({ app, backend }) => {
  // With this suffix both search words below occur in every nickname, which gives a list to scroll
  // and then a second set of results.
  for (const member of backend.world.members.values()) member.nickname += '医生';
  await app.start('/pages/create/select-user');
  await app.field(MEMBER_BOX).fill('医生');
  await expect(app.text('方既白医生')).toBeVisible();
  await app.scroll(300);
  await expect(app.field(MEMBER_BOX)).not.toBeFocused();
  await app.settled();

  // Filling focuses the field again, and the results that follow must leave it so, although
  // scrolling took the focus away.
  await app.field(MEMBER_BOX).fill('生');
  await expect(app.text('周明远医生')).toBeInViewport();
  await app.settled();
  await expect(app.field(MEMBER_BOX)).toBeFocused();
});

test('diseases are chosen from the last page and from a search', async ({ app }) => {
  await app.start(`/pages/create/select-illness?id=${circleIds.cardiology}`);
  // One scroll may reach only the end of what has loaded so far, so it is repeated until the
  // closing line is in view.
  await expect(async () => {
    await app.scrollToEnd();
    await expect(app.text('暂无更多数据')).toBeInViewport({ timeout: 1000 });
  }).toPass();
  await app.tap('急性心包炎');

  await app.field('搜索疾病关键字').pressSequentially('肺栓');
  await app.tap('肺栓塞');
  await app.tap('取消');
  await expect(app.text('常用疾病')).toBeVisible();
  await expect(app.role('group', '已选择')).toContainText('急性心包炎肺栓塞');
});
