/*
 * Follows the recruitment of trial patients from several sides: a member filtering projects, a
 * doctor applying for the permission, an operator approving it, and an assistant sharing a
 * project. Each journey has its own backend, so a state that another journey would have produced
 * is written into the backend's world beforehand.
 */
import { accounts } from '@preview/accounts';
import { recruiters } from '@preview/backend/world/recruiters';

import { type App, expect, test } from './support';

const MINE = '/pages/tabbar/minefather';

/**
 * Needs the identity form in front and ends with the tap that submits it, so callers wait for the
 * next step themselves.
 */
async function verifyIdentity(app: App) {
  await app.field('请输入姓名').fill('李思齐');
  await app.field('请输入身份证号').fill('990101199003070011');
  await app.tap('去实名认证');
}

test("from the mine tab's banner through the filtered list to a project and its places", async ({ app }) => {
  await app.start(MINE);
  await app.tap('临床试验招募');
  await expect(app.text('患者参加试验需要自己付费吗').first()).toBeVisible();
  await app.tapInTurn('查看全部', '全部疾病', '非小细胞肺癌', '全部地区', '青岚省');
  await expect(app.shown('project')).toHaveCount(1);

  await app.tap(app.shown('project'));
  await expect(app.text('开展区域：青岚/云陵/临浦/海屿')).toBeVisible();
  await expect(app.shown('trial-place')).toHaveCount(3);
  await expect(app.button('分享给患者')).toHaveCount(0);
  // Three places show at first, and the fourth appears after this tap.
  await app.tap('查看全部试验地点');
  await expect(app.shown('trial-place')).toHaveCount(4);
});

test('the three steps of the authentication lead to the waiting page', async ({ app, backend }) => {
  await app.start('/pages/recruit/open');
  await app.tap('立即开通招募权限');
  await verifyIdentity(app);
  await app.tap('所在医院');
  await app.field('请输入医院全称').fill('肿瘤');
  await app.tapInTurn('临江市肿瘤医院', '所在科室');

  // The second half lands on the next level's first row, and must not choose it.
  await app.doubleTap(app.button('临床科室'), { gap: 200 });
  await app.tapInTurn('外科', '胸外科', '职称', '主治医师', '完成');
  await app.tapInTurn('点击上传', '第1张照片', '确定(1)');
  await expect(app.labelled('查看证件照片')).toBeVisible();
  await app.tap('添加专属运营人员完成认证');

  await expect(app.text('身份验证中')).toBeVisible();
  // Status 0 is the waiting state, the same value that the approval journey writes for a doctor
  // found under 未认证.
  expect(recruiters(backend.world).get(accounts.certified.id)?.status).toBe(0);
  // Neither the refresh nor a second way in may lead back to the first step while the doctor
  // waits.
  await app.tapInTurn('已完成刷新页面', '临床试验招募', '立即开通招募权限');
  await expect(app.text('身份验证中')).toBeVisible();
});

test('a level of options takes a choice however soon after it was drawn', async ({ app }) => {
  await app.start('/pages/recruit/authentication');
  await verifyIdentity(app);
  await expect(app.text('请填写您的执业信息')).toBeVisible();
  // The levels share one address. With the date standing still, each stays the page that was just opened.
  await app.page.evaluate(() => {
    const now = Date.now();
    Date.now = () => now;
  });
  await app.tapInTurn('所在科室', '临床科室', '外科');
  await expect(app.button('胸外科')).toBeVisible();
});

test('an operator approves a waiting doctor, whose mine tab then has the recruitment card', async ({
  app,
  backend,
}) => {
  const memberId = accounts.certified.id;
  // Written before the start, in place of the three authentication steps. The member's id is both
  // the key and a field of the record.
  recruiters(backend.world).set(memberId, { memberId, status: 0, isOperator: false, certificates: [] });
  await app.start(MINE, { as: 'main' });
  await app.tapInTurn('招募助手', '医生列表');
  await app.tap(app.role('tab', '未认证'));
  await app.tapInTurn('李思齐', '添加专属运营', '确认通过A');
  await app.expectToast('通过成功');
  await expect(app.button('查看认证信息')).toBeVisible();

  // The second start clears the device's store and signs in the doctor, while the backend keeps
  // the approval. Its script has the mark "start 2"; the one for "start 1" runs again on this load
  // but returns at its mark in the session storage.
  await app.start(MINE, { as: 'certified' });
  await expect(app.text('临床试验招募工具')).toBeVisible();
});

test("from the assistant a project is previewed and shared with the doctor's id", async ({
  app,
  host,
  backend,
}) => {
  await app.start(MINE, { as: 'admin' });
  await app.tapInTurn('临床试验招募工具', '全部疾病', '胃癌');
  await app.tap(/双特异性抗体联合化疗/);
  await app.tapInTurn('分享给患者', '朋友圈');

  // Arrays must match in length, so this asks for one call with one argument, whose object may
  // hold more fields.
  await expect
    .poll(() => host.callsOf('wechatShareWebpage'))
    .toMatchObject([
      [
        {
          scene: 1,
          title: '双特异性抗体联合化疗的一线治疗研究',
          webpageUrl: expect.stringMatching(`/#/recruit/detail/508\\?doctor_id=${accounts.admin.id}$`),
        },
      ],
    ]);
  expect(backend.requests.find(({ path }) => path.endsWith('/project-detail'))?.query.code).toBe('DR000106');

  await app.tap('预览');
  // The preview is a document of its own inside an iframe, which the app's finders do not search.
  await expect(app.page.frameLocator('iframe').getByText('报名参加临床试验')).toBeVisible();
});

test("a patient's record opens whole", async ({ app }) => {
  await app.start('/pages/recruit/helper', { as: 'main' });
  await app.tap('患者状态数据');
  await app.tap(app.button('查看患者信息').first());

  // The pattern runs to the closing question mark, so a text cut short at & or # would not match.
  await expect(app.text(/CT & 骨扫描见新发病灶，#2 病灶增大约 30%。还能报名吗\?$/)).toBeVisible();
  await expect(app.text('13700000100')).toBeVisible();
  await expect(app.labelled('查看图片')).toHaveCount(2);
});
