/*
 * Takes medical documents, guidelines, pathways and diseases through their use: unlocking by
 * sharing, buying, downloading, opening, uploading, collecting and mailing. Android and iOS differ
 * in the viewer: the first hands the file to the host's openDocument, the second shows pages as
 * pictures inside the app. callCount counts calls to the host and app.sentTo lists what the server
 * got, so a second payment or a needless download shows up. Clearing the host's files or loading
 * the page anew plays what may happen between two visits.
 */
import { readFileSync } from 'node:fs';

import { documentIds, guidelineIds, REFUSED_EMAIL } from '@preview/backend/seed/ids';

import { type App, expect, test } from './support';

const DOCUMENT = '/pages/clinic/medicalDetails';
const PRICED = `${DOCUMENT}?id=${documentIds.priced}`;
const PRICE_BUTTON = /^下载文档\s+¥6$/;

const callCount = async (app: App, name: string) => (await app.host.callsOf(name)).length;

/**
 * Has to start on the home page. The first tap on 下载文档 only brings up the request to share; once
 * that has been met, the same button downloads.
 */
async function unlockAndDownload(app: App) {
  await app.tap('医学资料');
  await app.tap(app.pageAt('/pages/clinic/medicalData').getByText('急诊抗菌药物使用速查表'));
  await app.tap('下载文档');
  await expect(app.text('分享一下解锁资料')).toBeVisible();
  await app.tap('微信好友');
  await expect(app.text('分享一下解锁资料')).toBeHidden();
  await app.tap('下载文档');
}

const pick = (app: App, opener: string, name: string) =>
  app.chooseFile(opener, {
    name,
    mimeType: 'application/pdf',
    buffer: readFileSync('preview/backend/files/guide.pdf'),
  });

test('on Android a free document is unlocked, downloaded and opened, and again once its file is gone', async ({
  app,
  host,
}) => {
  await app.start();
  await unlockAndDownload(app);
  await expect.poll(() => callCount(app, 'openDocument')).toBe(1);

  await app.reload();
  await app.tap('查看完整文档');
  // A single call is expected although the document was opened before the reload too: the host's
  // record starts over when the page loads. The later counts, two openings and one download,
  // therefore belong to this run alone.
  await expect
    .poll(() => host.callsOf('openDocument'))
    .toEqual([[{ tempFilePath: expect.stringMatching(/^\/cache/), type: '1' }]]);
  // The member closes the phone's viewer.
  await host.leaveApp();
  await host.returnToApp();

  // The app still offers to open the document, but its file is gone, so that tap must lead back to
  // the download button.
  await host.clearFiles();
  await app.tap('打开文档');
  await app.tap('下载文档');
  await expect.poll(() => callCount(app, 'openDocument')).toBe(2);
  expect(await callCount(app, 'downloadFile')).toBe(1);
});

test("on iOS it shows in the page, and the server's copy does once the file is gone", async ({
  app,
  host,
  page,
}) => {
  await app.start('/', { ios: true });
  await unlockAndDownload(app);
  await expect(app.role('img', '第1页')).toBeVisible();
  await app.tap('返回');
  await app.tap(app.pageAt('/pages/clinic/medicalData').getByText('急诊抗菌药物使用速查表'));
  await expect(app.role('img', '第1页')).toBeVisible();
  expect(await app.address()).toContain('localItem=');

  await host.clearFiles();
  // The wait is set up before the reload, as the request could otherwise have passed before anyone
  // listened. It is awaited only afterwards.
  const serversCopy = page.waitForRequest('**/storage/guide.pdf');
  await app.reload();
  await serversCopy;
  await expect(app.role('img', '第1页')).toBeVisible();
  await app.tap('浏览器打开');
  await app.expectToast(`手机将打开 ${app.origin}/storage/guide.pdf`);
});

test('a purchase is cancelled, then paid once for a double tap, and the next tap downloads', async ({
  app,
  host,
}) => {
  await app.start(PRICED, { host: { payment: 'cancel' } });
  await app.tap(PRICE_BUTTON);
  await expect.poll(() => callCount(app, 'wechatPay')).toBe(1);
  // The cancellation must have been dealt with before the host is switched to success; otherwise
  // the double tap could fall into the first payment.
  await app.settled();

  await host.set({ payment: 'success' });
  await app.doubleTap(app.text(PRICE_BUTTON), { gap: 120 });
  await app.expectToast('查询支付结果');
  await expect(app.text('下载文档')).toBeVisible();
  await app.expectToast('支付成功');
  expect(await callCount(app, 'wechatPay')).toBe(2);

  await app.tap('下载文档');
  await expect(app.text('打开文档')).toBeVisible();
});

test('a purchase that the server never settles times out, and is not paid again after a restart', async ({
  app,
  backend,
}) => {
  backend.switches.set('ordersNeverSettle');
  await app.start(PRICED);
  await app.tap(PRICE_BUTTON);
  await expect.poll(() => app.sentTo('/order/status').length).toBeGreaterThanOrEqual(5);
  await app.expectToast('查询超时，请您稍后刷新页面查看');

  // The order is still open after the reload, so the price button starts another round of status
  // queries instead of a payment. That is why the host has no WeChat call in this run.
  await app.reload();
  await app.tap(PRICE_BUTTON);
  await expect(app.text('查询支付结果')).toBeVisible();
  await app.expectToast('查询超时，请您稍后刷新页面查看');
  expect(await callCount(app, 'wechatPay')).toBe(0);
});

test('a purchase that WeChat never answers can be tried again by a member who has not paid', async ({
  app,
}) => {
  await app.start(PRICED, { host: { payment: 'silence' } });
  await app.doubleTap(app.text(PRICE_BUTTON), { gap: 120 });
  await expect.poll(() => callCount(app, 'wechatPay')).toBe(1);
  await expect(app.text('支付中')).toBeHidden({ timeout: 20_000 });
  await app.tap(PRICE_BUTTON);
  await app.tap('没有付款，继续');
  await expect.poll(() => callCount(app, 'wechatPay')).toBe(2);
});

test('an upload fails, is picked again, published and edited', async ({ app }) => {
  // In an address a space, "&", "#" and a "%" without two hex digits after it would cut or spoil
  // the name, so it shows whether the name comes through upload, list and edit form whole.
  const name = 'Q&A 100% #1.pdf';
  await app.start('/pages/clinic/medicalData', { host: { nextTransfer: 'fails' } });
  await app.tap('上传资料');
  await pick(app, '本地文档上传', name);
  await app.expectToast('上传失败');
  await app.tap('确定发布');
  await app.expectToast('请上传文件');

  // The failed file's name has taken the place of the upload button's label, so it is now what
  // opens the picker.
  await pick(app, name, name);
  // A progress bar that has not appeared yet counts as hidden too, so the request for the key is
  // awaited first.
  await expect.poll(() => app.sentTo('/upload-key').length).toBe(1);
  await expect(app.role('progressbar', '正在上传')).toBeHidden();
  await app.tap('预览');
  await expect.poll(() => callCount(app, 'openDocument')).toBe(1);
  await app.tap('外科');
  await app.tap('仅自己可见');
  await app.tap('确定发布');
  await app.tap('查看我的上传');
  await expect(app.text(name)).toBeVisible();

  await app.tap('编辑资料');
  await expect(app.field('更改文件标题')).toHaveValue(name);
  await app.field('更改文件标题').fill('../值班问答');
  await app.tap('确定发布');
  await expect(app.pageAt('/pages/clinic/my-source').getByText('../值班问答')).toBeVisible();
  expect(app.sentTo('/datum/update')).toMatchObject([
    { cate_id: 3, security_level: 1, price: '0', ext: 'application/pdf' },
  ]);

  await app.tap('未通过 查看审核意见');
  await expect(app.text(/Q&A 中含有患者姓名，请100%隐去/)).toBeVisible();
});

test('a link that names a file of the phone uploads and shows nothing', async ({ app, host, page }) => {
  await app.start('/pages/upload-medicalData/upload', { ios: true });
  await pick(app, '本地文档上传', 'private.pdf');
  await expect.poll(() => app.sentTo('/upload-key').length).toBe(1);
  const form = await app.address();
  await app.tap('预览');
  await expect(app.role('img', '第1页')).toBeVisible();
  const preview = await app.address();

  // In a new run the file is still on the phone, but the picker has not given it.
  await page.goto(app.origin + form);
  await app.tap('确定发布');
  await app.expectToast('请上传文件');
  expect(await callCount(app, 'uploadFile')).toBe(0);

  // Both viewers are tried with the same query. The pattern swaps everything up to the question
  // mark, so "/a?x=1" would become "/pages/clinic/IOSLocalDocumentPreview?x=1".
  for (const [title, address] of [
    ['预览', preview],
    ['浏览', preview.replace(/.*\?/, '/pages/clinic/IOSLocalDocumentPreview?')],
  ] as const) {
    await host.push(address);
    await expect(app.role('heading', title)).toBeVisible();
    // A count of 0 holds from the first moment, so the viewer is given time to draw a page before
    // the pictures are counted.
    await app.settled();
    await expect(app.role('img', '第1页')).toHaveCount(0);
  }
});

test('a guideline is filtered, collected and mailed', async ({ app }) => {
  await app.start();
  await app.tap('临床指南');
  await app.tap('按制定者筛选');
  await app.tap('制定者');
  // The wheel acts on what lies under the pointer, so the pointer must be over the menu. Scrolling
  // down brings in page 2 of the creators; the way back is twice as long, to end at the top for
  // certain.
  await app.page.getByRole('menuitem').first().hover();
  await app.page.mouse.wheel(0, 2000);
  await expect.poll(() => app.sentTo('/guide/creators')).toContainEqual({ page: '2' });
  await app.page.mouse.wheel(0, -4000);
  await app.tap('青澜医学会心血管病学分会');
  await app.tap('最新');
  await app.tap('最热');
  await expect
    .poll(() => app.sentTo('/guide/index'))
    .toContainEqual({ rule: '1', cate_id: '', creator_id: '1', page: '1' });

  await app.tap('慢性心力衰竭诊断和治疗指南');
  await app.tap('收藏');
  await expect.poll(() => app.sentTo('/guide/collect')).toEqual([{ id: String(guidelineIds.large) }]);
  await app.tap('发送');
  await app.tap('微信好友');
  await app.expectToast('文件超10M微信不能传送，请选择发送邮件');
  await app.tap('邮箱');
  await app.field('填写邮箱地址').fill(REFUSED_EMAIL);
  await app.tap('发送邮件');
  await app.expectToast('该邮箱无法接收邮件，请换一个试试');
  // The form has stayed open after the refusal, so the address can be replaced and sent again. It
  // closes only with the mail that is accepted.
  await app.field('填写邮箱地址').fill('li@example.com');
  await app.tap('发送邮件');
  await app.expectToast('已发送到邮箱');
  await expect(app.text('发送邮件')).toBeHidden();
});

test('a pathway is found in its category, downloaded and shown on iOS', async ({ app }) => {
  await app.start('/', { ios: true });
  await app.tap('临床路径');
  await app.tap('心血管内科');
  await expect(app.text('进入小组')).toBeVisible();
  await app.tap('心房颤动临床路径');
  await app.tap('下载文档');
  await expect(app.role('heading', '浏览')).toBeVisible();
  await expect(app.role('img', '第1页')).toBeVisible();
  await app.tap('返回');
  await expect(app.text('打开文档')).toBeVisible();
});

test('a disease is searched, read and collected', async ({ app }) => {
  await app.start();
  await app.tap('疾病用药');
  await app.field('疾病查询').fill('心肌梗死');
  await app.field('疾病查询').press('Enter');
  await app.tap('急性心肌梗死');
  await app.tap(/^继续查看：病因/);
  await expect(app.text(/^多因冠状动脉粥样斑块破裂/)).toBeVisible();
  await app.tap('收藏');
  await expect(app.text('已收藏')).toBeVisible();
  await expect.poll(() => app.sentTo('/diseases-collect/store')).toHaveLength(1);

  // The first step leaves the disease, the second the search, and the collection beneath must now
  // list what was collected.
  await app.tap('返回');
  await app.tap('取消');
  await expect(app.role('heading', '我的收藏')).toBeVisible();
  await expect(app.text('急性心肌梗死')).toBeVisible();
});
