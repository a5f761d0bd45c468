/*
 * Checks questions, answers and the other kinds of post that have an entry or an address of their
 * own. The tests go through the choices in front of the form, publish, and then compare the
 * request bodies with what was chosen, because the kinds differ in type, circle and even in the
 * path they are sent to. Drafts are a second theme: going back, a page pushed on top and a pending
 * request must leave the written words in place.
 */
import { circleIds, postIds, testQuestionIds } from '@preview/backend/seed/ids';

import { expect, test } from './support';
import type { App } from './support/app';
import { addPictures } from './support/composer';

const HOME = '/pages/tabbar/home';
const HUB = '/pages/tabbar/issued';
const QUESTION_PAGE = '/pages/post/user-question';
const TITLE = '清晰的描述问题';
const DESCRIPTION = '问题的补充描述';
const QUESTION = '首份心电图正常还要隔多久复查？';
const WORDS = 'V1 & V3 #压低 100% + "后壁" 😀';

/**
 * Pages beneath the current one may hold the same words, so the search is tied to one page and to
 * visible matches.
 */
const shownOn = (app: App, path: string, words: string) =>
  app.pageAt(path).getByText(words).filter({ visible: true });

/**
 * Waits for the dialog to be gone, since it would otherwise lie over the next tap.
 */
async function closeSimilarQuestions(app: App) {
  await app.tap(app.role('dialog').getByLabel('关闭'));
  await expect(app.role('dialog')).toBeHidden();
}

// At the top level this triples the time limit of all tests in the file.
test.slow();

test('a question from the publish sheet goes through its type and the similar questions', async ({ app }) => {
  await app.start(HOME);
  await app.tapInTurn('发布', '提个问题', '考试&升学', '确定');
  await app.field(TITLE).fill(QUESTION);

  // Opens one of the similar questions and comes back: the title must still be there and the
  // dialog must not open again.
  await app.tap(app.role('dialog').getByText(/早复极和心包炎/));
  await expect(shownOn(app, QUESTION_PAGE, '两张图放在一起还是分不清。')).toBeVisible();
  await app.page.goBack();
  await expect(app.field(TITLE)).toHaveValue(QUESTION);
  await expect(app.role('dialog')).toBeHidden();

  await app.field(DESCRIPTION).fill(WORDS);
  await addPictures(app, 1);
  await app.tap('确定发布');
  await expect(app.text('直接提问')).toBeVisible();
  // Going back here closes the similar questions and not the form, so the first tap on the publish
  // button has sent nothing yet.
  await app.page.goBack();
  await expect(app.field(DESCRIPTION)).toHaveValue(WORDS);

  await app.tap('确定发布');
  await app.tap(app.labelled('急诊夜班互助组').first().getByText('选择'));
  await app.tap('返回首页');
  await expect(shownOn(app, HOME, QUESTION).first()).toBeInViewport();
  // One request, although the button was tapped twice. The question type chosen at the start
  // arrives as label_id, and the circle chosen after publishing as check_type.
  expect(app.sentTo('/post/create')).toMatchObject([
    { title: QUESTION, content: WORDS, type: '2', label_id: 105, check_type: '22', images: [{}] },
  ]);
});

test('an answer with a mention stands on its question’s page, also after a reload', async ({ app }) => {
  await app.start(`${QUESTION_PAGE}?postId=${postIds.unansweredQuestion}`);
  await app.tap('写回答');
  await app.field('写一个回答').fill(WORDS);
  await app.tap('@朋友');
  await app.tap('陈一舟');
  await expect(app.field('写一个回答')).toHaveValue(`${WORDS} @陈一舟 `);
  await app.tap('确定发布');

  await expect(shownOn(app, QUESTION_PAGE, WORDS)).toHaveCount(1);
  // No circle was chosen here, yet the answer must go into the nursing circle.
  expect(app.sentTo('/post/create')).toMatchObject([
    { type: 3, question_id: '1011', check_type: circleIds.nursing, at_users: [expect.any(Number)] },
  ]);
  await app.reload();
  await expect(shownOn(app, QUESTION_PAGE, WORDS)).toHaveCount(1);
});

test('a push to another question leaves a half-written answer whole, and one that is being sent open', async ({
  app,
  backend,
  host,
}) => {
  const answer = app.field('写一个回答');
  await app.start(`${QUESTION_PAGE}?postId=${postIds.unansweredQuestion}`);
  await app.tap('写回答');
  await answer.fill(WORDS);

  // Opens the same page for another question while the first answer is half written. The second
  // form must start empty, and the first draft must reappear once this page is left.
  await host.push(`${QUESTION_PAGE}?postId=${postIds.question}`);
  await app.tap('写回答');
  await expect(answer).toHaveValue('');
  await answer.fill('先看节律，再看心率和电轴');
  await app.tap('确定发布');
  await expect(shownOn(app, QUESTION_PAGE, '先看节律，再看心率和电轴')).toHaveCount(1);
  await host.pressBackKey();
  await expect(answer).toHaveValue(WORDS);

  // Holds the request open, so the pushed page and the back keys below all meet an answer that is
  // still being sent.
  const release = backend.troubles.set('silent', { path: '/post/create' });
  await app.tap('确定发布');
  await host.push('/pages/official/index');
  await expect(app.text('保存图片')).toBeVisible();
  await host.pressBackKey();
  await expect(app.text('发布中')).toBeVisible();
  // While sending, the back key must not close the form; the words stay until release lets the
  // request finish.
  await host.pressBackKey();
  await expect(answer).toHaveValue(WORDS);
  release();
  await expect(shownOn(app, QUESTION_PAGE, WORDS)).toHaveCount(1);
  // In the order of sending: the question pushed on top comes first, the one whose draft waited
  // comes second.
  expect(app.sentTo('/post/create')).toMatchObject([{ question_id: '1002' }, { question_id: '1011' }]);
});

test('an experience from the hub reaches the home tab', async ({ app, host }) => {
  // The home tab is opened first, so that it already exists beneath the hub when the new post has
  // to reach it.
  await app.start(HOME);
  await expect(app.role('tab', '关注')).toBeVisible();
  await host.push(HUB);
  await app.tapInTurn('写经验', '临床经验', '请选择', '急诊科', '确定');
  await app.field('经验标题').fill('后壁心梗别漏掉');
  await app.field('详情').fill(WORDS);
  await expect(shownOn(app, '/pages/create/new-index', '急诊科')).toBeVisible();
  await app.tap('学习方法');
  await app.tap('确定发布');

  await expect(shownOn(app, HOME, '后壁心梗别漏掉').first()).toBeInViewport();
  expect(app.sentTo('/post/create')).toMatchObject([{ type: '17', check_type: '10', label_id: 112 }]);
});

test('a video of the day’s work goes from the hub into a chosen circle', async ({ app }) => {
  await app.start(HUB);
  await app.tap('今日工作');
  await app.tap('视频');
  await app.field('发布一个动态').fill(WORDS);
  await app.chooseFile('添加视频', 'preview/backend/files/practice.mp4');
  await expect(app.labelled('视频')).toBeVisible();
  // Unlike the publish sheet, this form has the circle chosen before publishing, so no choice
  // follows the last tap.
  await app.tap('选择小组');
  await app.tap(app.labelled('护理技能打卡').getByText('选我'));
  await app.tap('确定发布');

  await expect.poll(app.address).toBe(HOME);
  expect(app.sentTo('/post/create')).toMatchObject([
    { type: 18, check_type: String(circleIds.nursing), images: [{ type: 'video/mp4' }] },
  ]);
  await app.tap(app.role('tab', '关注'));
  await expect(shownOn(app, HOME, WORDS).first()).toBeInViewport();
});

test('a notice, an anonymous post, a question and a lesson question, each by its address', async ({
  app,
  host,
}) => {
  // Publishes from one address and waits for home. The toast must be gone at the end, or the next
  // round could take the old one for its own.
  async function publishAt(address: string, write: () => Promise<void>) {
    await host.push(address);
    await write();
    await app.tap('确定发布');
    await app.expectToast('发布成功');
    await expect.poll(app.address).toBe(HOME);
    await expect(app.text('发布成功')).toBeHidden();
  }
  await app.start(HOME);
  await expect(app.labelled('发布')).toBeVisible();

  await publishAt('/pages/group/noticeCreate?inCircle=1&isDeskCircle=0&dakaType=21&circleId=21&type=25', () =>
    app.field('发布一个公告').fill(WORDS),
  );
  await publishAt('/pages/create/index?isDebunkType=1', async () => {
    await expect(app.field('发布一个动态')).toHaveValue('');
    await app.field('发布一个动态').fill(WORDS);
    await addPictures(app, 1);
  });
  await publishAt('/pages/create/index?isQuestion=1&topicType=21', () =>
    app.field('输入问题并以问号结尾').fill(QUESTION),
  );
  // The title comes last because filling it brings up the similar questions, which have to be
  // closed before the publish button can be tapped.
  await publishAt('/pages/create/new-index?pageType=2&lessonId=5&lessonType=20', async () => {
    await app.field(DESCRIPTION).fill(WORDS);
    await app.field(TITLE).fill(QUESTION);
    await closeSimilarQuestions(app);
  });

  // Compared in full, so a field too many in the notice would fail as well.
  expect(app.sentTo('/store-notice')).toEqual([{ check_info_id: '21', content: WORDS, images: [] }]);
  // Just two of the four come by this path; the notice and the lesson question have paths of their
  // own.
  expect(app.sentTo('/post/create')).toMatchObject([
    { type: 7, content: WORDS },
    { type: 2, title: QUESTION, check_type: '21' },
  ]);
  expect(app.sentTo('/lesson-qa')).toMatchObject([{ lesson_id: '5', type: '20', title: QUESTION }]);
});

test('a question about a test question is filed in a circle, and leads back to the test', async ({
  app,
  backend,
  host,
}) => {
  const { id, chapterId } = testQuestionIds;
  // This page stays beneath the form, and finishing must lead back to it.
  await app.start('/pages/test-bank/answer');
  await expect(app.pageAt('/pages/test-bank/answer')).toBeVisible();
  await host.push(`/pages/create/new-index?testId=${id}&chapterId=${chapterId}&pageType=3&type=2&id=7`);
  await expect(app.text('【答案】C')).toBeVisible();
  await app.field(TITLE).fill('为什么不选侧壁导联');
  // Leaving the title field comes before the similar questions are closed.
  await app.field(TITLE).blur();
  await closeSimilarQuestions(app);
  await app.tap('确定发布');

  await expect(app.text('提问成功!')).toBeVisible();
  await app.tap(app.labelled('心内科').getByText('选择'));
  // The question exists before it has a circle, so the world is read only after the filing is
  // confirmed.
  await expect(app.text('同步成功')).toBeVisible();
  // Looked up with a question mark at the end, which was not typed: publishing adds it to the
  // title.
  const asked = [...backend.world.posts.values()].filter(({ title }) => title === '为什么不选侧壁导联?');
  expect(asked).toMatchObject([{ circleId: circleIds.cardiology }]);
  await app.tap('完成');
  await expect.poll(app.address).toBe('/pages/test-bank/answer');
});
