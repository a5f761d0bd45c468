/*
 * Takes members through certification, an account switch and the editing of their profile. The
 * certification tests begin at an action that an uncertified member can't complete, fill in the
 * form, and check that the member lands where it began and can now act. The other tests check that
 * the screen and the backend agree on whose data is shown and what was saved.
 */
import { accounts } from '@preview/accounts';
import { postIds } from '@preview/backend/seed/ids';

import { expect, test } from './support';

const HOME = '/pages/tabbar/home';
/**
 * Leading space, address characters and an emoji have to arrive unchanged, so trimming or a lost
 * escape would show.
 */
const AWKWARD = ' A&B=1 100% #心内 🫀';

test('a doctor certifies, adds the work entry and is back where it began', async ({ app, backend, host }) => {
  const post = `/pages/post/index?postId=${postIds.bare}`;
  await app.start(post, { as: 'uncertified' });
  await app.tapInTurn('点赞', '创建名片', '医生', '下一步（1/2）');

  await app.field('请输入真实姓名').fill('吴桐');
  await app.tap('所在医院');
  await app.field('请输入医院全称').fill('医院');
  await expect(app.text('青禾县人民医院')).toBeVisible();
  // The hospital wanted is far down the results, so scrolling is repeated until it turns up.
  await expect(async () => {
    await app.scrollToEnd();
    await expect(app.text('白沙洲市肿瘤医院')).toBeVisible({ timeout: 500 });
  }).toPass();
  // The job title is left out on purpose: the first try must be stopped by the toast, and the
  // single /user-auth request checked at the end shows that it sent nothing.
  await app.tapInTurn('白沙洲市肿瘤医院', '科室', '临床科室', '内科', '肿瘤科', '完成（2/2）');
  await app.expectToast('请补全信息');
  await app.tapInTurn('职称', '住院医师');
  await expect(app.text('添加具体信息')).toBeVisible();
  await app.doubleTap(app.button('完成（2/2）'));

  await expect(app.text('起止时间')).toBeVisible();
  await expect(app.text('白沙洲市肿瘤医院')).toBeVisible();
  await app.field('请输入职位').fill('住院总');
  await app.field('经历描述').fill(AWKWARD);
  await app.tapInTurn('开始时间', '3月', '确定');
  // Both pickers have a button of this name, so the first must be gone before the second is
  // opened, or the next tap could hit the wrong one.
  await expect(app.button('确定')).toBeHidden();
  await app.tapInTurn('结束时间', '确定');
  await expect(app.button('确定')).toBeHidden();
  await app.doubleTap(app.button('保存'));

  await expect.poll(app.address).toBe(post);
  await app.tap('点赞');
  await expect(app.labelled('点赞')).toHaveText('1');

  await host.push('/pages/profession/detail');
  await expect(app.text('肿瘤科住院总')).toBeVisible();
  await expect(app.text(/^\d{4}年3月~至今$/)).toBeVisible();
  // An array must match in length too, so the double taps on both forms may have led to one
  // request each.
  expect(backend.requestsTo('/user-auth')).toMatchObject([{ body: { phone: accounts.uncertified.mobile } }]);
  expect(backend.requestsTo('/experience')).toMatchObject([
    { body: { experience_id: 0, description: AWKWARD } },
  ]);
});

test('certified from the publish sheet, a member is back at home and may publish', async ({ app }) => {
  await app.start(HOME, { as: 'uncertified' });
  await app.tapInTurn('发布', '发动态', '完成认证', '护士', '下一步（1/2）');
  await app.field('请输入真实姓名').fill('吴桐');
  await app.tap('所在医院');
  await app.field('请输入医院全称').fill('青禾');
  await app.tapInTurn('青禾县人民医院', '科室', '医技科室', '超声科', '职称', '护师', '完成（2/2）');

  await expect.poll(app.address).toBe(HOME);
  await app.tapInTurn('发布', '发动态');
  await expect(app.pageAt('/pages/create/home-create')).toBeVisible();
});

for (const ios of [false, true]) {
  test(`after an account switch on ${ios ? 'iOS' : 'Android'} nothing of the former one is shown`, async ({
    app,
    backend,
    host,
  }) => {
    // The id of the account that is switched to, the one after accounts.sub.
    const id = accounts.sub.id + 1;
    const home = app.pageAt(HOME);
    const [formerPost, nextPost] = ['主账号写的随访心得', '随访号写的康复提醒'];
    Object.assign(backend.world.posts.get(postIds.bare) ?? {}, {
      authorId: accounts.main.id,
      content: formerPost,
    });
    Object.assign(backend.world.posts.get(postIds.ownPost) ?? {}, { authorId: id, content: nextPost });
    // With nobody followed, the former account finds its own post in the follow tab, and that post
    // must not appear there for the next account.
    backend.world.members.get(accounts.main.id)?.follows.clear();

    await app.start(HOME, { as: 'main', ios });
    await app.tap(app.role('tab', '关注'));
    await expect(app.text(formerPost)).toBeVisible();
    await host.push('/pages/edit/index');
    await expect(app.text('主任医师')).toBeVisible();
    await app.tapInTurn('多账号管理', '康复随访号', '确定');
    await expect(home).toBeVisible();

    await expect.poll(() => host.callsOf('loginIM')).toMatchObject([[{ id: String(id) }]]);
    await app.tap(app.role('tab', '关注'));
    await expect(app.text(nextPost)).toBeVisible();
    await expect(app.text(formerPost)).toBeHidden();

    await host.push('/pages/edit/index');
    await expect(app.text('康复随访号')).toBeVisible();
    // Late answers could still bring the former account's details, so the page comes to rest
    // before their absence is checked.
    await app.settled();
    await expect(app.pageAt('/pages/edit/index')).not.toContainText(/高维安|职业信息|主任医师/);
    // The latest request must carry the token of the new account, not only the screen its name.
    expect(backend.requests.at(-1)?.headers.authorization).toBe(`Bearer member-${id}`);
  });
}

test('name, signature and avatar are changed, and outlast a restart', async ({ app, backend }) => {
  await app.start('/pages/edit/index');
  const overview = app.pageAt('/pages/edit/index');

  await app.tap('名称');
  await expect(app.field('请输入名称')).toHaveValue('李思齐');
  await app.field('请输入名称').fill(AWKWARD);
  await app.tap('确定');
  await expect(overview).toBeVisible();

  await app.tap('签名');
  await expect(app.field('请输入签名')).toBeFocused();
  // Three characters 50 times make 150; the backend is expected to hold the first 140, which end
  // in the middle of a triple.
  await app.field('请输入签名').fill('%#&'.repeat(50));
  await app.field('请输入签名').press('Enter');
  await expect(overview).toBeVisible();

  await app.tapInTurn('头像', '更换头像');
  await app.chooseFile('从相册选择', 'preview/backend/files/avatar-cat.jpg');
  await app.expectToast('修改成功');
  await expect(overview).toBeVisible();
  // The address follows the page a moment later.
  await expect.poll(app.address).toContain('/pages/edit/index');

  // What is read from here on comes from a fresh start, not from what the pages still held.
  await app.reload();
  await expect(app.button(/^名称/).getByText(AWKWARD)).toBeVisible();
  await expect(overview.locator('img').last()).toHaveAttribute('src', /upload-/);
  expect(backend.world.members.get(accounts.certified.id)).toMatchObject({
    nickname: AWKWARD,
    intro: '%#&'.repeat(50).slice(0, 140),
  });
});
