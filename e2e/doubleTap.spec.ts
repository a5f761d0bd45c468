/*
 * Checks that the second half of a double tap does no harm where the first half opens, closes or
 * changes what lies under the finger. app.doubleTap is given the pause between the taps, another
 * target for the second one, or something to wait for in between. The outcome is read from
 * requests, host calls, alerts or the form, after app.settled, since an absence checked too soon
 * proves nothing.
 */
import { examIds } from '@preview/backend/seed/ids';

import { expect, test } from './support';
import { addPictures } from './support/composer';

// Each second tap would do harm. Where a page has come or gone meanwhile, it is aimed at the worst that shows by then,
// and is followed by the tap that a member would make next.

test('"确定发布" joins no circle, and a picker’s back arrow leaves the composer open', async ({ app }) => {
  await app.start('/pages/tabbar/home');
  await app.tap('发布');
  await app.tap('发动态');
  await app.field('记录学习工作...').fill('夜班记录');
  await addPictures(app, 1);
  await app.settled();

  const choose = app.labelled('护理技能打卡').getByText('选择');
  // The first tap brings up the choice of a circle, and 340 ms later the second falls on a
  // circle's 选择 button. Were it accepted, the post would be created in a circle that nobody chose.
  await app.doubleTap(app.button('确定发布'), { gap: 340, onto: choose });
  await app.settled();
  expect(app.backend.requestsTo('/post/create')).toEqual([]);

  const composersArrow = app.pageAt('/pages/create/home-create').getByLabel('返回');
  await app.doubleTap(app.button('返回'), { gap: 100, onto: composersArrow });
  await app.settled();
  await expect(app.field('记录学习工作...')).toHaveValue('夜班记录');

  // The same two taps, made one by one, do publish. So the guard stops only the hasty tap and
  // leaves the buttons working.
  await app.tap('确定发布');
  await app.tap(choose);
  await expect.poll(() => app.backend.requestsTo('/post/create')).toHaveLength(1);
});

test('a card’s "···" sends no push', async ({ app }) => {
  await app.start('/pages/tabbar/home', { as: 'admin' });
  await app.settled();
  await app.doubleTap(app.button('管理帖子').first(), { gap: 300, onto: app.text('APP全站推送') });
  await app.settled();
  await app.tap('取消');
  await expect(app.text('APP全站推送')).toBeHidden();
  expect(app.backend.requestsTo('/push-global')).toEqual([]);
});

test('"确定添加" does not go on to publish the case', async ({ app }) => {
  await app.start('/pages/tabbar/home');
  await app.tap('发布');
  await app.tap('记病例');
  await app.tap('添加关键字');
  await app.field(/^添加多个关键字时/).fill('咯血');
  await app.doubleTap(app.button('确定添加'), { gap: 200, onto: app.button('确定发布') });
  await app.settled();
  // The form is empty, so a press of its button would have been answered by a toast.
  expect(await app.role('alert').count()).toBe(0);

  await app.tap('确定发布');
  await app.expectToast('请选择疾病标签');
});

test('"下一步（1/2）" does not go on to send the certification', async ({ app }) => {
  await app.start('/pages/profession/index', { as: 'uncertified' });
  await app.tap('医生');
  await app.doubleTap(app.button('下一步（1/2）'), { gap: 250, onto: app.button('完成（2/2）') });
  await app.settled();
  // count() does not wait, so a toast has to be given its time by the line before. The single tap
  // below shows that a real press is answered by one.
  expect(await app.role('alert').count()).toBe(0);

  await app.tap('完成（2/2）');
  await app.expectToast('请补全信息');
});

test('one department is joined, not the one that takes its place', async ({ app }) => {
  await app.start('/pages/clinic/choose-desk');
  await app.settled();
  // Waiting between the taps lets the list change first, so the second one meets what stands there
  // after the joining. Neither another joining nor a removal may follow.
  await app.doubleTap(app.button('神经内科'), { between: app.settled });
  await app.settled();
  expect(app.sentTo('/check-info/user-add')).toHaveLength(1);
  expect(app.sentTo('/check-info/user-remove')).toEqual([]);
});

test('"再刷一次" clears an exam once, though the response has come before the second tap', async ({
  app,
}) => {
  await app.start(`/pages/test-bank/mock-test-unit?testId=${examIds.partlyAnswered}`);
  await app.settled();
  await app.doubleTap(app.button('再刷一次'), { between: app.settled });
  await app.settled();
  expect(app.sentTo('/test-bank/clear-wrong')).toHaveLength(1);
});

test('the phone is handed over once, also by a slow double tap', async ({ app, host }) => {
  await app.start('/pages/recruit/authentication', { as: 'main' });
  await app.field('请输入姓名').fill('李思齐');
  await app.field('请输入身份证号').fill('990101199003070011');
  await host.set({ alipayVerifies: false });
  await app.doubleTap(app.button('去实名认证'), { gap: 500 });
  await app.settled();
  expect(await host.callsOf('startAlipayVerify')).toHaveLength(1);
});
