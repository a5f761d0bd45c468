/*
 * Checks when leaving a page with unsaved input asks first, and when it must not. Tests sign in,
 * open one page above the home tab, type or choose something, then leave by a button, the back key
 * or a push. Two pieces of state tell the outcome: the open dialog and the current page. The last
 * group stacks a second page above a half-written answer, to see that the question also covers
 * pages lower in the stack.
 */
import { handleNotification } from '@/app/start/opensFromOutside';
import { User } from '@/models/User';
import { notice, openDialog } from '@/platform/dialogs';
import { currentPage } from '@/platform/navigation';
import { enterApp } from '@/utils/account/enterApp';
import { accounts } from '@preview/accounts';
import { postIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { pickPictures } from '@testing/composer';
import { goBack, happen, pass, tap, tapAndWait, type } from '@testing/steps';

// The home tab lies below every page here and is not what is tested.
jest.mock('@/pages/tabbar/home', () => ({ __esModule: true, default: () => null }));

const HOME = '/pages/tabbar/home';

/**
 * The keys double as the words in the table below, which is split at spaces to pick the functions
 * to run.
 */
const ways = {
  cancel: () => tap('取消'),
  arrow: () => tap('返回'),
  key: () => happen(hostStandIn.pressBackKey),
  push: () => happen(() => handleNotification({ path: HOME })),
};

/**
 * The 600 ms run on fake timers, so `beforeEach` must have switched to them before a test calls
 * this.
 */
async function start(address: string) {
  await showPage(address);
  await pass(600);
}

beforeEach(async () => {
  await signIn();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

// The columns are address, text box, the ways that must ask, and the way that must leave at once.
// An empty last column means that the text is erased first and the back key is used.
test.each([
  ['/pages/create/index', '发布一个动态', 'cancel push', 'key'],
  ['/pages/create/new-create', '记录学习工作...', 'cancel arrow key push', ''],
  ['/pages/create/home-create', '记录学习工作...', 'cancel arrow key push', ''],
  ['/pages/create/new-index?pageType=2', '问题的补充描述', 'cancel arrow key push', ''],
  ['/pages/create/opinion?id=1', '补充说明', 'cancel arrow key push', ''],
  ['/pages/create/discuss?id=1', '输入您想讨论的内容...', 'cancel arrow key push', ''],
  ['/pages/create/add-case', '主诉：', 'arrow key push', 'cancel'],
  ['/pages/create/add-case2', '症状特征', 'arrow key push', 'cancel'],
  ['/pages/create/add-keyword', /^添加多个关键字时/, 'push', 'cancel'],
  ['/pages/create/add-keyword', /^添加多个关键字时/, 'push', 'key'],
  ['/pages/feedback/index?userId=12', '请输入补充说明文字', 'arrow key push', ''],
  ['/pages/edit/edit-desc/index', '请输入简介', 'arrow key push', ''],
  ['/pages/profession/add-edu', '经历描述', 'arrow key push', ''],
  ['/pages/group/edit', '设置小组名称 10字以内', 'arrow key push', ''],
  ['/pages/upload-medicalData/uploadSetting', '更改文件标题', 'arrow key push', ''],
  ['/pages/wallet/certification', '请输入真实姓名', 'arrow key push', ''],
  ['/pages/recruit/authentication', '请输入姓名', 'arrow key push', ''],
  ['/pages/login/set-user-info', '填写您的昵称', 'key push', ''],
])('%s with "%s" asks at %s', async (address, box, asking, leaving) => {
  // `currentPage().path` holds no query, so `/pages/create/opinion?id=1` is compared as
  // `/pages/create/opinion`.
  const path = address.split('?')[0];
  await start(address);
  await type(box, '写了一半');
  for (const way of asking.split(' ') as (keyof typeof ways)[]) {
    await ways[way]();
    // Comparing `way` with itself puts its name into the failure output, which tells which turn of
    // the loop broke.
    expect([way, openDialog.get()]).toEqual([way, expect.objectContaining({ title: '提示' })]);
    // Refusing to leave must close the dialog and keep page and text, or the next way in the loop
    // would have nothing to ask about.
    await tapAndWait('取消');
    expect(currentPage().path).toBe(path);
  }

  // With a way given in `leaving`, the text stays, which proves that this way does not ask even
  // about unsaved input.
  if (!leaving) await type(box, '');
  await ways[(leaving || 'key') as keyof typeof ways]();
  await pass(600);
  expect([openDialog.get(), currentPage().path]).toEqual([undefined, HOME]);
});

test.each([
  '/pages/case-discussion/choose-likedesk',
  '/pages/case-discussion/choose-firstdesk',
  '/pages/tabbar/add-case-choose-desk',
])('on %s only a push asks, and only for a changed choice', async (address) => {
  await start(address);
  await tap('急诊科');
  await ways.push();
  expect(openDialog.get()).toMatchObject({ title: '提示' });
  await tapAndWait('取消');
  // A second tap on the same desk takes the choice back, so nothing differs from the start and the
  // push passes without a question.
  await tap('急诊科');
  await ways.push();
  expect([openDialog.get(), currentPage().path]).toEqual([undefined, HOME]);
});

test('a published post can be left at once, while its toast still shows', async () => {
  await start(`/pages/create/discuss?id=${postIds.question}`);
  await type('输入您想讨论的内容...', '同意先做冠脉造影');
  await tap('确定发布');
  expect(notice.get()?.text).toBe('发布成功');
  await ways.key();
  expect([openDialog.get(), currentPage().path]).toEqual([undefined, HOME]);
});

test.each([
  ['is accepted', undefined],
  ['is refused', { title: '提示', content: '放弃发布并退出吗？' }],
])('a push during the publishing waits until that %s', async (_, question) => {
  // Holds back the answer to the first such request until `release` is called, which keeps the
  // publishing pending while the push arrives.
  const release = backend().troubles.set('silent', { path: '/post/comment/create', once: true });
  // The seeded question accepts the comment; id 1 makes the publishing fail in the case that
  // expects a question.
  await start(`/pages/create/discuss?id=${question ? 1 : postIds.question}`);
  await type('输入您想讨论的内容...', '同意先做冠脉造影');
  await tap('确定发布');
  await ways.push();
  await pass(1000);
  // While the request is pending, the push neither asks nor moves.
  expect([openDialog.get(), currentPage().path]).toEqual([undefined, '/pages/create/discuss']);

  await happen(release, 600);
  // For the accepted case `question` is undefined, so the expression is undefined too and demands
  // that no dialog is open.
  expect(openDialog.get()).toEqual(question && expect.objectContaining(question));
  expect(currentPage().path).toBe(question ? '/pages/create/discuss' : HOME);
});

describe('above a half-written answer', () => {
  const ANSWER = '/pages/create/discuss';

  async function publishAbove(address: string, texts: Record<string, string>) {
    await start(`${ANSWER}?id=${postIds.question}`);
    await type('输入您想讨论的内容...', '同意先做冠脉造影');
    // Opens the second page by a push, which leaves the half-written answer mounted below it.
    await happen(() => handleNotification({ path: address }), 600);
    for (const [box, text] of Object.entries(texts)) await type(box, text);
    await pickPictures('/a.jpg');
    await tap('确定发布');
    await pass(1000);
  }

  test.each([
    ['/pages/create/index?isNewToDayWorkType=1&inHome=1', { 发布一个动态: '今天的图' }],
    [
      '/pages/create/new-index?pageType=2',
      { 清晰的描述问题: '左束支阻滞还能判断心梗吗', 问题的补充描述: '图在下面' },
    ],
  ])('a post from %s asks before it ends on the home tab, or closes alone', async (address, texts) => {
    await publishAbove(address, texts);
    expect([notice.get()?.text, openDialog.get()]).toEqual(['发布成功', undefined]);
    // The first publishing stopped at a choice without asking; this second tap starts the move to
    // the home tab, which would drop the answer.
    await tap('确定发布');
    await pass(1000);
    expect(openDialog.get()).toMatchObject({ content: '“参与讨论”尚未发布，放弃并退出吗？' });
    await tapAndWait('取消');
    expect(currentPage().path).toBe(ANSWER);
  });

  test('a logout asks, and the next member is asked nothing', async () => {
    await start(`${ANSWER}?id=${postIds.question}`);
    await type('输入您想讨论的内容...', '同意先做冠脉造影');
    await happen(() => handleNotification({ path: '/pages/person/settings' }), 600);
    await tapAndWait('退出登录');
    await tapAndWait('确定');
    expect(openDialog.get()).toMatchObject({ content: '“参与讨论”尚未发布，放弃并退出吗？' });
    await tapAndWait('取消');
    // Refusing keeps the member signed in, so the logout must not take effect before the question
    // is answered.
    expect(User.currentUser?.id).toBe(String(accounts.certified.id));

    // A new member enters while the old answer is still in the stack, and must not be asked about
    // it.
    await signIn('main');
    await happen(enterApp, 600);
    expect([openDialog.get(), currentPage().path]).toEqual([undefined, HOME]);
  });

  test('a post for which a circle is chosen leaves the answer below, and nothing of its own', async () => {
    await publishAbove('/pages/create/home-create', { '记录学习工作...': '今天的图' });
    await tap('直接发布');
    await pass(3000);
    expect([openDialog.get(), currentPage().path]).toEqual([undefined, '/pages/create/home-create-finished']);
    // Going back skips the composer, which must be gone from the stack once its post is out.
    await goBack();
    expect(currentPage().path).toBe(ANSWER);
  });
});
