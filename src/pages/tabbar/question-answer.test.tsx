import { fireEvent, screen } from '@testing-library/react-native';

import { Datum } from '@/models/Datum';
import { postChanged, postCreated, postDeleted } from '@/models/postEvents';
import { currentPage, PullDownControl } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { questionsPushQuery } from '@/utils/notifications/pushQueries';
import { postIds } from '@preview/backend/seed/ids';
import { backend, loadNoPageBut, showPage, signIn } from '@testing/app';
import { aPost } from '@testing/records';
import { dragIn, happen, pass, sentTo, tap } from '@testing/steps';

const PAGE = '/pages/tabbar/question-answer';
const PUSH = { postId: String(postIds.experience) };
const PUSHED = /读胸片不漏诊/;

loadNoPageBut(PAGE);

async function showQuestions() {
  await signIn();
  await showPage(PAGE);
  await pass();
}

async function pullDown() {
  for (const control of screen.UNSAFE_getAllByType(PullDownControl).slice(0, 1))
    fireEvent(control, 'refresh');
  await pass();
}

const currentChip = () => screen.getByRole('tab', { selected: true });

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['搜个答案', '/pages/search/search', { type: '2', showHistory: '0' }],
  ['我的问答', '/pages/person/daka-list', { enterType: '2' }],
  ['更多问题', '/pages/circle/invite-answer', {}],
  ['我来答', '/pages/post/user-question', { postId: String(postIds.question) }],
  ['考研问答', '/pages/circle/question-answer', { id: '4' }],
])('%s opens %s', async (words, path, query) => {
  await showQuestions();
  await tap(words);
  expect([currentPage().path, currentPage().query]).toEqual([path, query]);
});

test('the back arrow returns to the tabs', async () => {
  await showQuestions();
  await tap('返回');
  expect(currentPage().path).toBe('/pages/tabbar/home');
});

test('a show is remembered, and asking goes through the kinds to the composer', async () => {
  await showQuestions();
  expect(await VE.getStorage('isShownCircleTip')).toBe(true);
  await tap('提个问题');
  await tap('考研问题');
  await pass(300);
  expect(currentPage().query).toEqual({ pageType: '2', isQATabbar: '1', id: '4', type: '20', pid: '5' });
});

test('passing over walks through every page of invitations and stays on the last; a refusal moves nothing', async () => {
  await showQuestions();
  backend().troubles.set('refused', { path: '/questions/next', once: true });
  for (let taps = 0; taps < 60; taps++) await tap('忽略');

  const ids = sentTo('/questions/next').map(({ question_id }) => question_id);
  const distinct = [...new Set(ids)];
  expect(distinct.length).toBeGreaterThan(5);
  expect(ids.slice(0, distinct.length + 2)).toEqual([distinct[0], ...distinct, distinct.at(-1)]);
});

test('a pull-down reloads the chips, the current feed and the choices, and nothing else', async () => {
  await showQuestions();
  await tap('热门');
  const before = backend().requests.length;
  await pullDown();
  // The test's list is so tall that its second page follows at once.
  const asked = backend()
    .requests.slice(before)
    .filter(({ query }) => query.page !== '2');
  expect(asked.map(({ path }) => path.replace('/api/1.0', '')).sort()).toEqual([
    '/circle-list',
    '/circle/qa-posts',
    '/config/tab',
    '/posts/tabs',
  ]);
  expect(currentChip()).toHaveTextContent('热门');
  expect(screen.getByLabelText('刷新')).toBeVisible();
  await pass(1000);
  expect(screen.queryByLabelText('刷新')).toBeNull();
});

test('a push that comes before the page waits for the chips, also for those of a later pull-down', async () => {
  backend().troubles.set('refused', { path: '/config/tab', once: true });
  questionsPushQuery.tell(PUSH);
  await showQuestions();
  expect(sentTo('/post/detail')).toEqual([]);
  await pullDown();
  expect(screen.getByText(PUSHED)).toBeVisible();
  await pullDown();
  expect(sentTo('/post/detail')).toHaveLength(1);
});

test('a pushed post heads the first chip, outlives a failed push, and follows changes and its deletion', async () => {
  await showQuestions();
  await tap('热门');
  await happen(() => questionsPushQuery.tell(PUSH));
  expect(currentChip()).toHaveTextContent('全部');
  await happen(() => questionsPushQuery.tell({ postId: '404' }));
  await happen(() => postDeleted.tell(Datum.parseJson({ id: PUSH.postId })));
  expect(screen.getByText(PUSHED)).toBeVisible();

  const changed = aPost({ id: PUSH.postId, content: '改过了', contentShort: '改过了' });
  await happen(() => postChanged.tell(changed));
  expect(screen.getByText(/改过了/)).toBeVisible();
  await happen(() => postDeleted.tell(changed));
  expect(screen.queryByText(/改过了/)).toBeNull();
});

test('a pushed post whose request failed comes once the member drags', async () => {
  await showQuestions();
  backend().troubles.set('html', { path: '/post/detail', once: true });
  await happen(() => questionsPushQuery.tell(PUSH));
  expect(screen.queryByText(PUSHED)).toBeNull();
  await happen(() => dragIn(PAGE));
  expect(screen.getByText(PUSHED)).toBeVisible();
});

test('the late post of an earlier push does not replace that of a newer one', async () => {
  await showQuestions();
  const answerAtLast = backend().troubles.set('silent', { path: '/post/detail', once: true });
  await happen(() => questionsPushQuery.tell({ postId: String(postIds.bare) }));
  await happen(() => questionsPushQuery.tell(PUSH));
  await happen(answerAtLast);
  expect(screen.getByText(PUSHED)).toBeVisible();
});

test('a new post of any kind turns to the first chip, and heads it half a second later', async () => {
  await showQuestions();
  await tap('待回答');
  await happen(() => postCreated.tell(aPost({ id: '9', content: '刚写的', contentShort: '刚写的' })), 499);
  expect(currentChip()).toHaveTextContent('全部');
  expect(screen.queryByText(/刚写的/)).toBeNull();
  await pass(1);
  expect(screen.getByText(/刚写的/)).toBeVisible();
});
