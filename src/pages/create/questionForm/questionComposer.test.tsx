/*
 * Drives the composer from the outside: pages are opened by path, fields are filled by their
 * labels, and the checks read the requests sent, the notice, the page path and the announcements
 * heard. `start` puts the composer above an opener, and `ask` fills in and publishes a question.
 * Time moves on through `pass`, since the tests run on fake timers. The cases cover refusals, the
 * ways out, circles and labels, lessons, similar questions and the filing of a question
 * afterwards.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { postCreated } from '@/models/postEvents';
import { appObject } from '@/platform/appObject';
import { notice } from '@/platform/dialogs';
import { List } from '@/platform/List';
import { back, currentPage, open, type QueryValues } from '@/platform/navigation';
import { store } from '@/store';
import { issuedActions } from '@/store/issued';
import { circleIds, postIds, testQuestionIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { hearNames, holdUploads, pickPictures, postsSent } from '@testing/composer';
import { reachEnd } from '@testing/lists';
import { goBack, move, pass, sentTo, tap, type } from '@testing/steps';

// Home serves just as a destination here: its path is checked, not what it renders.
jest.mock('@/pages/tabbar/home', () => ({ __esModule: true, default: () => null }));

const COMPOSER = '/pages/create/new-index';
const OPENER = '/pages/web-view/index';
const HOME = '/pages/tabbar/home';
const TITLE = '清晰的描述问题';
const DESCRIPTION = '问题的补充描述';
const QUESTION = '心电图正常还要隔多久复查';

/**
 * Called, it gives what has been announced so far, so the length of its result counts the
 * announcements.
 */
const heard = hearNames(postCreated);
const searches = () => sentTo('/question/similar');
const sheet = () => screen.queryByRole('heading', { name: '相似提问' });

/**
 * The opener is shown first, so that going back from the composer has a page to land on.
 */
async function start(query: QueryValues<'/pages/create/new-index'>) {
  await showPage(OPENER);
  act(() => open(COMPOSER, query));
  await pass();
}

/**
 * The title is typed without a question mark. The sent title is therefore expected to be
 * `${QUESTION}?`.
 */
async function ask() {
  await type(TITLE, QUESTION);
  await type(DESCRIPTION, '补充');
  await tap('确定发布');
}

async function leaveTitle() {
  fireEvent(screen.getByLabelText(TITLE), 'blur');
  await pass();
}

async function closeSheet() {
  await tap('关闭');
  await pass(500);
}

beforeEach(async () => {
  await signIn();
  jest.useFakeTimers();
});
// Timers and spies are put back here, so this happens also after a test that failed halfway.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

// The nine characters are one short of the ten asked for, in both question modes. `QUESTION` has
// twelve, so the last row passes the title check and reaches the one for the description. The
// first row leaves both fields empty and hears of the title, which is checked first.
test.each([
  [1, '经验标题', '', '标题不能为空'],
  [1, '经验标题', '一', '详情不能为空'],
  [2, TITLE, '一二三四五六七八九', '标题不能少于10个字'],
  [3, TITLE, '一二三四五六七八九', '标题不能少于10个字'],
  [2, TITLE, QUESTION, '补充描述不能为空'],
])('mode %i with %s %j says %s', async (pageType, field, title, text) => {
  await start({ pageType });
  await type(field, title);
  await tap('确定发布');
  expect(notice.get()).toMatchObject({ kind: 'text', text });
  expect(postsSent()).toEqual([]);
});

test('an experience goes out with the defaults and whole pictures, once they are uploaded', async () => {
  const uploads = holdUploads();
  // The label is JSON cut off in the middle. It has to count as no label chosen, and the post goes
  // out with the default one.
  await start({ topicId: 134, selectedLabel: '{"title":' });
  await type('经验标题', '一');
  await type('详情', '二');
  await pickPictures('/a.jpg');
  await tap('确定发布');
  // The upload is still held at this point, so the tap alone must not send the post.
  expect(postsSent()).toEqual([]);
  await uploads.finish('/a.jpg');
  const images = [{ url: expect.any(String), tempPath: '/a.jpg' }];
  expect(postsSent()).toMatchObject([
    { type: '17', check_type: '7', label_id: '2', topics: ['134'], images },
  ]);
  expect(notice.get()).toMatchObject({ kind: 'success', text: '发布成功', mask: true });
  expect(appObject.tabIndex).toBe('0');
});

// The columns are the query, the page right after publishing, the page a second later, the
// announcements by then and the tab index. In the first row `from: 1` beats both flags; in the
// third the tab beats the circle. The last two rows move after one second but announce after two,
// hence the 0.
test.each([
  [{ from: 1, isQATabbar: 1, inCircle: 1 }, COMPOSER, OPENER, 1, undefined],
  [{ from: 9 }, '/pages/circle/question-answer', '/pages/circle/question-answer', 1, undefined],
  [{ isQATabbar: 1, inCircle: 1 }, COMPOSER, HOME, 1, undefined],
  [{ inCircle: 1 }, COMPOSER, OPENER, 0, undefined],
  [{}, COMPOSER, HOME, 0, '1'],
])('a question with %j shows %s, then %s', async (query, atOnce, afterASecond, announced, tabIndex) => {
  await start({ pageType: 2, type: 2, ...query });
  await ask();
  expect([currentPage()?.path, heard().length, appObject.tabIndex]).toEqual([atOnce, 0, tabIndex]);
  await pass(1000);
  expect([currentPage()?.path, heard().length]).toEqual([afterASecond, announced]);
  // After two seconds each way out has announced the post, and none has done so twice.
  await pass(1000);
  expect(heard()).toHaveLength(1);
});

test('a circle that is named late is shown, and stays with the chosen label while another is visited above', async () => {
  await start({ pageType: 2, pid: 5, id: circleIds.ecg });
  await tap('用药咨询');
  expect(screen.getByRole('button', { name: '用药咨询', selected: true })).toBeVisible();
  // The id matches the one in the query, so this circle is taken as the one that gets the
  // question. It also makes the labels load again; the tapped label survives because it is looked
  // up by id among the new rows.
  act(() => void store.dispatch(issuedActions.selectCircle({ id: '21', title: '心电图每日一读' })));
  await pass();
  await move(() => open(OPENER));
  // Visiting circle 8 replaces the store's current circle, but its id is not the composer's, so
  // the circle named before stays.
  act(() => void store.dispatch(issuedActions.selectCircle({ id: '8', title: '心内科' })));
  await goBack();
  expect(screen.getByText('心电图每日一读')).toBeVisible();
  await ask();
  expect(postsSent()).toMatchObject([{ label_id: 152, check_type: '21' }]);
});

test('a circle visited earlier is not named as the one that gets the question', async () => {
  // The store holds circle 8 before the composer opens, while the query asks for another. Taking
  // the store's circle unchecked would name the wrong one.
  store.dispatch(issuedActions.selectCircle({ id: '8', title: '心内科' }));
  await start({ from: 1, pageType: 2, type: 2, pid: 5, id: circleIds.ecg });
  expect(screen.getByText('选择标签')).toBeVisible();
  expect(screen.queryByText('同步到小组')).toBeNull();
});

test('with a label chosen before, the circle chooser gets the question', async () => {
  store.dispatch(issuedActions.selectCircle({ id: '8', title: '心内科' }));
  // The `&` in the label's title would part two values in a plain query, so this also shows that
  // the text arrives whole.
  await start({ from: 9, pageType: 2, type: 2, selectedLabel: '{"label_id":105,"title":"考试&升学"}' });
  expect(screen.getByText('考试&升学')).toBeVisible();
  expect(screen.queryByText('同步到小组')).toBeNull();
  await ask();
  // The given label stands in for the list, so no labels are requested. Publishing brings up the
  // chooser first, and nothing is sent until "直接提问" is tapped.
  expect([sentTo('/posts/labels'), postsSent()]).toEqual([[], []]);
  await tap('直接提问');
  expect(postsSent()).toMatchObject([{ title: `${QUESTION}?`, label_id: 105, check_type: '' }]);
});

describe('without a professional identity', () => {
  // Runs after the outer `beforeEach`, so this account replaces the one signed in there.
  beforeEach(() => signIn('uncertified'));

  test('the card shows and the form stays', async () => {
    await start({ pageType: 2 });
    await ask();
    expect(screen.getByText('创建名片')).toBeVisible();
    expect([postsSent(), notice.get(), store.getState().profession.actionType]).toEqual([
      [],
      undefined,
      'null',
    ]);
    expect(screen.getByDisplayValue(QUESTION)).toBeOnTheScreen();
  });

  test('a lesson question goes out all the same, at the second try after a refusal', async () => {
    await start({ pageType: 2, pid: 5, lessonId: 5, lessonType: 20 });
    expect([screen.queryByText('选择标签'), sentTo('/post/detail')]).toEqual([null, []]);
    // `once` lets the second try through without a change to the set-up.
    backend().troubles.set('refused', { path: '/kc/lesson-qa', once: true });
    await ask();
    expect(notice.get()).toMatchObject({ kind: 'text', text: '系统繁忙，请稍后再试' });
    await pass(1500);
    await tap('确定发布');
    const sent = { lesson_id: '5', type: '20', title: `${QUESTION}?`, content: '补充', images: [] };
    // Both tries carry the same body: the refusal has cost no input, and the question mark was not
    // added a second time.
    expect(sentTo('/kc/lesson-qa')).toEqual([sent, sent]);
    // A lesson question is announced with no delay, so it is heard before the page is left a
    // second later.
    expect(heard()).toHaveLength(1);
    await pass(1000);
    expect(currentPage()?.path).toBe(OPENER);
  });
});

// The mark goes after the text as typed, so '心电图 ' keeps its space and becomes '心电图 ?'. Blank
// text, and text that ends in either kind of mark, stays as it is and brings no offer.
describe('the similar questions', () => {
  test.each([
    ['心电图 ', '心电图 ?', true],
    ['  ', '  ', false],
    ['？', '？', false],
    ['?？', '?？', false],
  ])('leaving the title %j makes it %j; offered: %s', async (typed, title, isOffered) => {
    await start({ pageType: 2 });
    await type(TITLE, typed);
    await leaveTitle();
    expect(screen.getByLabelText(TITLE).props.value).toBe(title);
    expect(sheet() !== null).toBe(isOffered);
  });

  test.each([
    ['certified', [{ title: `${QUESTION}?` }]],
    ['uncertified', []],
  ] as const)('stay away when the title is left by the tap that publishes (%s)', async (account, sent) => {
    await signIn(account);
    await start({ pageType: 2 });
    await type(DESCRIPTION, '补充');
    await type(TITLE, QUESTION);
    const title = screen.getByLabelText(TITLE);
    await tap('确定发布');
    // The title loses its focus after the tap has already been handled. This late blur must not
    // open the sheet over a question that is being sent.
    fireEvent(title, 'blur');
    await pass();
    expect(sheet()).toBeNull();
    expect(postsSent()).toMatchObject(sent);
  });

  test('open by themselves once, then on request, and close when the page is covered', async () => {
    await start({ pageType: 2 });
    // The search for this title is '心电图?': the first half-width mark goes, and so does the line
    // break, but the second mark stays.
    await type(TITLE, '心电?\n图?');
    await closeSheet();
    await type(TITLE, '血气？');
    // The offer was used up by the first title, so another one opens nothing by itself.
    expect(sheet()).toBeNull();
    await tap('相似提问');
    // Compared as sets, because neither the order nor the number of the requests matters here.
    expect(new Set(searches().map(({ title }) => title))).toEqual(new Set(['心电图?', '血气']));

    act(() => open(OPENER));
    await pass();
    act(() => back());
    await pass();
    // Covering the page has closed the sheet, and coming back does not open it again.
    expect(sheet()).toBeNull();
  });

  test('come page by page, and ask again for a page that failed or was empty', async () => {
    await start({ pageType: 2 });
    backend().troubles.set('refused', { path: '/question/similar', once: true });
    await type(TITLE, '心电图怎么看要不要先查什么？');
    expect(screen.queryByText('暂不更多内容')).toBeNull();
    for (let times = 0; times < 4; times++) await reachEnd();
    const pages = searches().map(({ page }) => Number(page));
    // Page 1 is refused and asked for again, page 2 follows, and the empty page 3 is asked for
    // twice. One request at opening and four from the ends reached make these five.
    expect(pages.slice(0, 5)).toEqual([1, 1, 2, 3, 3]);
    expect(screen.UNSAFE_getByType(List).props.data).toHaveLength(12);
    expect(screen.getByText('暂不更多内容')).toBeOnTheScreen();
  });

  // An empty title is answered without any request, while 'ST' is searched once and finds nothing.
  test.each([
    ['', 0],
    ['ST', 1],
  ])('say that there are none for %j', async (title, requests) => {
    await start({ pageType: 2 });
    await type(TITLE, title);
    await tap('相似提问');
    expect(screen.getByText('暂不更多内容')).toBeOnTheScreen();
    expect(searches()).toHaveLength(requests);
  });
});

test('a question about a test question has no circle and an unseen label', async () => {
  await start({
    pageType: 3,
    type: 2,
    pid: 4,
    testId: testQuestionIds.id,
    chapterId: testQuestionIds.chapterId,
  });
  expect(screen.getByText('【答案】C')).toBeVisible();
  expect(screen.queryByText('选择标签')).toBeNull();
  await type(TITLE, QUESTION);
  await tap('确定发布');
  // The label comes from `pid` though no chooser shows it, and the empty description passes, which
  // an ordinary question would not allow.
  expect(postsSent()).toMatchObject([
    { content: '', check_type: '', label_id: 141, relation_test_id: '70001', chapter_id: '701' },
  ]);
});

test('filing a question says why it was refused, and sends one request at a time', async () => {
  await showPage(`/pages/create/question-successed?postId=${postIds.ownQuestion}`);
  await pass();
  backend().troubles.set('refused', { path: '/post/change-check-info', once: true });
  // The buttons are pressed in one go, before any answer has come. Just the first press may send;
  // the second request below belongs to the later tap.
  for (const button of screen.getAllByText('选择')) fireEvent.press(button);
  await pass();
  expect(notice.get()).toMatchObject({ kind: 'text', text: '系统繁忙，请稍后再试' });

  await tap('选择');
  expect(sentTo('/post/change-check-info')).toEqual([
    { post_id: '1036', check_info_id: '21' },
    { post_id: '1036', check_info_id: '8' },
  ]);
  expect(screen.getByText('同步成功')).toBeVisible();
});
