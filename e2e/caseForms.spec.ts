/*
 * Fills in the forms for cases, discussion entries and opinions as a user would, publishes them,
 * and checks the result on the page that shows it. The two long tests also compare the request
 * that reached the backend. Shared text tables are written by field label and later looked up on
 * the case's page, so one table serves as input and expectation. Pictures must have finished
 * uploading before a form is published, which is why `uploadsEnded` comes before each such tap.
 */
import { circleIds, postIds } from '@preview/backend/seed/ids';

import { expect, test } from './support';
import type { App } from './support/app';
import { addPictures, uploadsEnded } from './support/composer';

const TITLE = '误诊为支气管扩张的肺隔离症一例';

/**
 * The keys are the labels of the form's fields. Several values hold characters that are easily
 * mangled on the way, such as &, #, +, quotes, %, an emoji and a line break.
 */
const STRUCTURED_TEXTS = {
  病例特殊性介绍: '增强 CT 见体循环供血动脉后才确诊',
  症状特征: '反复咯血 & 低热 #冬季',
  诊断方法: '增强 CT + "三维重建"',
  治疗方法: '胸腔镜左下肺叶切除',
  治疗周期: '住院八天',
  患者转归: '咯血 100% 消失 😀',
  一般情况介绍: '两年来每次约10毫升',
  检查: '供血动脉直径0.6厘米',
  诊断与鉴别诊断: '需与肺脓肿鉴别',
  治疗: '先处理异常动脉\n再切除肺叶',
  '治疗结果、随访及转归': '随访半年未再发',
  讨论与启示: '同一肺段反复感染要做增强',
};

const FLAT_TEXTS = {
  '主诉：': '发热五天',
  '现病史：': '抗生素无效',
  '既往病史：': '足月顺产',
  '检查：': '冠状动脉轻度扩张',
  '初步诊断：': '不完全型',
  '治疗方法/用药：': '丙种球蛋白 2 g/kg',
};

async function write(app: App, texts: Record<string, string>) {
  for (const [label, text] of Object.entries(texts)) await app.field(label).fill(text);
}

/** Turns a wheel to one of the rows that it shows, if any is named, and waits until its sheet has sunk. */
async function chooseOnWheel(app: App, opener: string, row?: string) {
  await app.tap(opener);
  if (row) await app.tap(app.text(row));
  await app.tap(app.button('确定'));
  await expect(app.button('确定')).toBeHidden();
}

async function chooseDiseases(app: App, opener: string, ...names: string[]) {
  await app.tap(opener);
  const picker = app.pageAt('/pages/create/select-illness');
  for (const name of names) await app.tap(picker.getByText(name, { exact: true }));
  await app.tap('确定');
  await expect(picker).toBeHidden();
}

test('a structured case goes from the home tab’s sheet to its page, which shows it whole', async ({
  app,
}) => {
  test.slow();
  await app.start('/pages/tabbar/home');
  await app.tap('发布');
  await app.tap('记病例');
  await write(app, { 病例标题: TITLE, ...STRUCTURED_TEXTS });
  await app.tap('患者年龄：');
  await app.page.keyboard.type('34');
  await app.tap('男');
  await chooseOnWheel(app, '就诊时间：');

  await app.tap('选择科室');
  await app.tapInTurn('普外科', '呼吸内科', '完成');
  await chooseDiseases(app, '添加疾病', '肺隔离症', '支气管扩张');
  await app.tap('痊愈');
  // `entries()` gives the tile's index first: two pictures go to tile 0 and one each to tiles 1
  // and 2, which makes the four counted at the end.
  for (const [tile, count] of [2, 1, 1].entries())
    await addPictures(app, count, app.labelled('添加图片').nth(tile));
  await app.tap('添加关键字');
  await app.field(/^添加多个关键字时/).fill('咯血；肺叶切除');
  await app.tap('确定添加');
  await expect(app.text('肺叶切除')).toBeVisible();
  await uploadsEnded(app);

  await app.tap('确定发布');
  await expect(app.text('不选小组')).toBeVisible();
  // Going back from the choice of a group must keep the form's contents, so a field with a line
  // break is compared before publishing again.
  await app.tap('返回');
  await expect(app.field('治疗')).toHaveValue(STRUCTURED_TEXTS.治疗);
  await app.tap('确定发布');
  await app.tap(app.labelled('神经内科').getByText('选择'));
  await app.tap('返回首页');
  // One request is expected, although 确定发布 was tapped twice. The departments stand as respiratory,
  // surgery, while they were tapped the other way round.
  expect(app.backend.requestsTo('/post/create')).toMatchObject([
    {
      body: {
        check_type: String(circleIds.neurology),
        department_list: [circleIds.respiratory, circleIds.surgery],
      },
    },
  ]);

  await app.tap(app.text(new RegExp(TITLE)));
  await app.tap('查看全文');
  const page = app.pageAt('/pages/post/illness-case-new');
  const chosen = ['34岁', '痊愈', '呼吸内科', '普外科', '关键字: 咯血 肺叶切除'];
  for (const words of [TITLE, ...Object.values(STRUCTURED_TEXTS), ...chosen])
    await expect(page).toContainText(words);
  // The title contains both names too, so only an exact match proves that the diseases themselves
  // are shown.
  for (const disease of ['肺隔离症', '支气管扩张'])
    await expect(page.getByText(disease, { exact: true })).toBeVisible();
  await expect(page.getByLabel('查看图片')).toHaveCount(4);
});

test('a flat case, opened by its address, is sent once with the department of its dialog', async ({
  app,
}) => {
  test.slow();
  await app.start('/pages/create/add-case');
  await app.tap('心内科');
  await app.tap(app.button('心内科'));
  await app.tap('儿科');
  await app.tap('确定');
  await write(app, { 病例标题: '婴儿川崎病一例', 患者年龄: '7', ...FLAT_TEXTS });
  // Changing the unit turns the age of 7 into the 7个月 expected below.
  await chooseOnWheel(app, '岁', '月');
  await chooseOnWheel(app, '就诊时间');
  await chooseDiseases(app, '选择疾病', '川崎病');
  await addPictures(app, 1);
  await uploadsEnded(app);

  // The double tap must yield a single request; the comparison below fails if the list holds two.
  await app.doubleTap(app.button('确定发布'));
  await app.tap(app.role('tab', '关注'));
  await app.tap(/婴儿川崎病一例/);
  const page = app.pageAt('/pages/post/illness-case');
  for (const words of ['7个月', ...Object.values(FLAT_TEXTS)]) await expect(page).toContainText(words);
  expect(app.backend.requestsTo('/post/create')).toMatchObject([
    { body: { check_type: circleIds.paediatrics, images: [{}] } },
  ]);
});

test('a case form scrolls to what it lacks', async ({ app }) => {
  await app.start('/pages/create/add-case2');
  await chooseDiseases(app, '添加疾病', '心房颤动');
  // Checked first, because otherwise the field could be in view already and the later check would
  // pass without any scrolling.
  await expect(app.text('痊愈')).not.toBeInViewport();
  await app.tap('确定发布');
  await expect(app.text('痊愈')).toBeInViewport();
  await app.tap('痊愈');
  await expect(app.field('病例标题')).not.toBeInViewport();
  await app.tap('确定发布');
  await expect(app.field('病例标题')).toBeInViewport({ ratio: 1 });
});

test('a discussion entry with a picture stands in its case’s newest discussion', async ({ app }) => {
  test.slow();
  await app.start(`/pages/post/illness-case-new?id=${postIds.structuredCase}`);
  await app.tap('参与讨论');
  await app.field('输入您想讨论的内容...').fill('我们也遇到过一例，见图');
  await addPictures(app, 1);
  await uploadsEnded(app);
  await app.tap('确定发布');

  await expect(app.pageAt('/pages/create/discuss')).toBeHidden();
  await expect(app.button('最新讨论')).toHaveAttribute('aria-pressed', 'true');
  // Each attempt scrolls again, as the end may move while entries load; the short timeout leaves
  // time for more attempts.
  await expect(async () => {
    await app.scrollToEnd();
    await expect(app.text('我们也遇到过一例，见图')).toHaveCount(1, { timeout: 500 });
  }).toPass();
  const entry = app.page.getByTestId('comment').filter({ hasText: '我们也遇到过一例，见图' });
  await expect(entry.getByLabel('查看图片')).toHaveCount(1);
});

test('an opinion, opened by its address, joins the discussion of the case below', async ({ app, host }) => {
  await app.start(`/pages/post/illness-case-new?id=${postIds.structuredCase}`);
  await expect(app.text('病史摘要')).toBeVisible();
  await host.push(`/pages/create/opinion?id=${postIds.structuredCase}`);
  // The author's diagnosis is picked here and another is added, so the entry must list both,
  // joined by 、.
  await app.tap(app.button(/^作者\s*肺隔离症$/));
  await chooseDiseases(app, '选择疾病', '肺栓塞');
  await app.tap('同意作者治疗方法');
  await app.field('补充说明').fill('术后三个月复查');
  await app.tap('确定发布');

  await expect(app.pageAt('/pages/create/opinion')).toBeHidden();
  await expect(async () => {
    await app.scrollToEnd();
    await expect(app.text('诊断：肺隔离症、肺栓塞')).toHaveCount(1, { timeout: 500 });
  }).toPass();
  await expect(app.text('补充说明：术后三个月复查')).toBeVisible();
});
