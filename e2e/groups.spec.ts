/*
 * Walks through groups, departments and topics: choosing the departments that become tabs,
 * creating and running a group, and publishing posts and cases into topics. Several checks compare
 * a whole list of texts, so a missing, extra or misplaced entry fails them. What was changed on
 * one page is looked for on another or after a reload, which shows that it was stored and not
 * merely displayed. Where a post has gone is also read from the body of its create request.
 */
import { circleIds, topicIds } from '@preview/backend/seed/ids';

import { type App, expect, test } from './support';
import { addPictures, uploadsEnded } from './support/composer';

const PROFILE = `/pages/group/data?topicType=${circleIds.ecg}`;

const tabsOf = (app: App, path: string) => app.pageAt(path).getByRole('tab');

test('the case tab asks for departments at its first use, keeps their tabs and opens a case', async ({
  app,
}) => {
  // The tabs do not follow the order of the taps, which is 心内科 first. Given an array, toHaveText
  // compares the number and order of the tabs as well as their names.
  const TITLES = ['关注', '推荐', '呼吸内科', '心内科'];
  await app.start('/');
  await app.tap(app.role('tab', '病例'));
  await expect(app.text('选择您关心的科室')).toBeVisible();
  await app.tapInTurn('心内科', '呼吸内科', '完成');
  await expect(tabsOf(app, '/pages/tabbar/case')).toHaveText(TITLES);

  await app.reload();
  await expect(tabsOf(app, '/pages/tabbar/case')).toHaveText(TITLES);
  await expect(app.text(/以反复咯血首诊的肺隔离症/)).toBeVisible();
  await expect(app.text(/以上腹痛就诊/)).toHaveCount(0);

  await app.tap(app.role('tab', '心内科'));
  await app.tap(app.role('link').getByText('夜间咳嗽一个月，原来是心衰'));
  await expect(app.pageAt('/pages/post/illness-case')).toContainText('射血分数 35%');
});

test('a group is created with an avatar, found under "我的小组" and renamed', async ({ app }) => {
  test.slow();
  await app.start('/pages/tabbar/group');
  await app.tap('创建小组');
  await app.field(/^设置小组名称/).fill('晨间读片会');
  await app.chooseFile('添加头像', 'preview/backend/files/avatar-cat.jpg');
  await expect(app.labelled('更换头像')).toBeVisible();
  await app.tapInTurn('技能训练', '完成');
  await expect(app.pageAt('/pages/circle/index')).toContainText('晨间读片会');

  await app.tap('返回');
  const tile = app.role('group', '我的小组').getByRole('button', { name: /晨间读片会/ });
  await expect(tile).toContainText('组长');
  await app.tap(tile);
  await app.tapInTurn('打卡排行榜', '编辑');
  await expect(app.field(/^设置小组名称/)).toHaveValue('晨间读片会');
  await app.field(/^设置小组名称/).fill('午间读片会');
  await app.tap('完成');
  await expect(app.pageAt('/pages/group/data')).toContainText(/午间读片会.*分类：技能训练/);
  // The circle's page was opened under the old name and has lain beneath since, so it must take
  // over the new one on the return.
  await app.tap('返回');
  await expect(app.pageAt('/pages/circle/index')).toContainText('午间读片会');
});

test('an administrator is appointed, and withdrawn after one refusal', async ({ app, backend }) => {
  const admin = app.role('group', '小组管理员').getByText('苏念');
  await app.start(PROFILE);
  await app.tap('添加');
  await app.field('搜用户').fill('苏');
  await app.field('搜用户').press('Enter');
  await expect(app.role('listitem')).toHaveText(['苏念']);
  await app.tapInTurn('管理苏念', '添加成管理员');
  await app.expectToast('设置成功');
  await app.tap('返回');
  await expect(admin).toBeVisible();

  // Set only now, so that the appointment goes through undisturbed. It holds for one request: the
  // first withdrawal is refused and leaves 苏念 in the list, the second succeeds.
  backend.troubles.set('refused', { path: '/circle/detach-admin', once: true, message: '请稍后再试' });
  await app.tapInTurn('管理苏念', '取消管理员资格');
  await app.expectToast('请稍后再试');
  await expect(admin).toBeVisible();

  await app.tapInTurn('管理苏念', '取消管理员资格');
  await app.expectToast('取消成功');
  await app.reload();
  await expect(app.role('group', '小组管理员').getByRole('listitem')).toHaveText(['林晓棠', '唐雨桐']);
});

test('an appointed administrator publishes a notice, which is then listed', async ({ app }) => {
  const NOTICE = '本周六晚八点复盘三例夜班胸痛';
  await app.start(`/pages/group/data?topicType=${circleIds.nightShift}`);
  await app.tap('发布');
  await app.field('发布一个公告').fill(NOTICE);
  await app.tap('确定发布');
  await app.tap(app.role('group', '小组公告').getByText(NOTICE));
  // The pattern wants the new notice before the one that the group already had, so the order of
  // the list is checked too.
  await expect(app.pageAt('/pages/group/noticeList')).toContainText(
    new RegExp(`${NOTICE}.*求助请写明生命体征`),
  );
});

test('the case discussion, from the first choice to the editor', async ({ app }) => {
  const tabs = tabsOf(app, '/pages/case-discussion/index');
  await app.start('/pages/case-discussion/choose-firstdesk', { as: 'admin' });
  await app.tapInTurn('儿科', '急诊科', '选好了');
  await expect(tabs).toHaveText(['推荐', '急诊科', '儿科']);

  await app.tap('选科室');
  // Tapped among the departments already chosen, 急诊科 is taken out, and 妇产科 then fills the free
  // place. 儿科 stays without being touched.
  await app.tap(app.role('group', '已选科室').getByText('急诊科'));
  await app.tapInTurn('妇产科', '完成');
  await expect(tabs).toHaveText(['推荐', '妇产科', '儿科']);
  await app.tap(app.role('tab', '妇产科'));
  await expect(app.text('哎呦，暂无内容哦～')).toBeInViewport();
  await app.tap(app.role('tab', '儿科'));
  await app.tap(app.role('link', /发热六天的婴儿/));
  await expect(app.pageAt('/pages/post/illness-case')).toContainText('川崎病');
});

test('a post goes into a topic from its detail page, reached through the activity', async ({
  app,
  backend,
}) => {
  test.slow();
  const WORDS = '雨后的住院楼';
  await app.start('/pages/topic/activity');
  await app.tapInTurn('# 科室窗外', '发布');
  await app.field('记录学习工作...').fill(WORDS);
  await addPictures(app, 1);
  // The picture has to be uploaded before 确定发布 is tapped at the end of the next line.
  await uploadsEnded(app);
  await app.tapInTurn(/选择小组/, '心电图每日一读', '确定发布');

  await expect(
    app.pageAt('/pages/topic/detail').getByTestId('post-tile').filter({ hasText: WORDS }),
  ).toBeVisible();
  const created = backend.requests.find(({ path }) => path.endsWith('/post/create'));
  expect(created?.body).toMatchObject({ activity_id: 2 });
  // The address follows the page a moment later.
  await expect.poll(app.address).toContain('/pages/topic/detail');
  // Reloading before the address has changed would bring back another page than the topic's, hence
  // the poll above.
  await app.reload();
  await expect(app.text(WORDS)).toBeVisible();
});

test('a case goes into a collection topic, whose poster holds the rules', async ({ app, backend, host }) => {
  test.slow();
  const TITLE = '反复咯血的支气管扩张';
  await app.start('/pages/topic/case-index');
  await app.tap('活动规则');
  const poster = app.pageAt('/pages/topic/rule').getByRole('img', { name: '活动海报' });
  // A precision of -1 allows a difference of just under 5 px, so heights between 1035 and 1045
  // pass.
  await expect.poll(async () => (await poster.boundingBox())?.height).toBeCloseTo(1040, -1);

  await app.tapInTurn('返回', '发布病例参与征集', '请选择');
  await app.tap(app.button('急诊科').last());
  await app.tap('确定');
  await expect(app.pageAt('/pages/create/add-case2')).toBeVisible();
  await app.field('病例标题').fill(TITLE);
  await app.field('患者年龄').fill('61');
  // all() takes the text areas that are there at this moment and does not wait, so the form must
  // be visible by now. Those that already hold text keep it; the others get the same filler.
  for (const section of await app.page.locator('textarea:visible').all())
    if (!(await section.inputValue())) await section.fill('咳脓痰十年，咯血三天');
  await app.tapInTurn('男', '就诊时间');
  await app.tap(app.button('确定'));
  // The date picker's button must be gone, because a later step taps another 确定 and could meet
  // this one instead.
  await expect(app.button('确定')).toBeHidden();
  await app.tapInTurn('选择科室', '呼吸内科', '完成', '添加疾病');
  // Without exact, longer names that merely contain 支气管扩张 would match as well.
  await app.tap(app.pageAt('/pages/create/select-illness').getByText('支气管扩张', { exact: true }));
  await app.tapInTurn('确定', '痊愈', '添加关键字');
  await app.field(/^添加多个关键字时/).fill('咯血');
  await app.tapInTurn('确定添加', '确定发布');
  await app.expectToast('发布成功');
  await expect(app.pageAt('/pages/create/add-case2')).toBeHidden();
  // The dialog names the circle that the case goes into; the form, the departments that it is meant for.
  expect(backend.requests.find(({ path }) => path.endsWith('/post/create'))?.body).toMatchObject({
    check_type: circleIds.emergency,
    department_list: [circleIds.respiratory],
  });

  await host.push(`/pages/topic/case-index?id=${topicIds.caseCollection}`);
  await app.tap(app.role('tab', '最新'));
  // The title may be found more than once in the document, so the last place is taken.
  await expect(app.text(TITLE).last()).toBeInViewport();
});
