/*
 * Drives the opinion page and the discussion page as a member would, by taps and typing, and
 * compares the requests sent to `/post/comment/create` with what was entered. Three comment events
 * are heard during each test and gathered in `heard`, so a test sees which event went out and how
 * often. Fake timers let the tests pin the moment at which a page is left.
 */
import { screen } from '@testing-library/react-native';

import { commentCreated, commentTabChange, refreshCommentList } from '@/models/Comment';
import { notice, openDialog } from '@/platform/dialogs';
import type { AppEvent, Undo } from '@/platform/events';
import { currentPage } from '@/platform/navigation';
import { circleIds, postIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { choicesInFront, holdUploads, pickPictures } from '@testing/composer';
import { pass, sentTo, tap, type } from '@testing/steps';

// The home tab lies below every page here and is not what is tested.
jest.mock('@/pages/tabbar/home', () => ({ __esModule: true, default: () => null }));

const OPINION = '/pages/create/opinion';
const DISCUSS = '/pages/create/discuss';
const CASE = String(postIds.structuredCase);
const BOX = '输入您想讨论的内容...';

const comments = () => sentTo('/post/comment/create');
/**
 * Names of the chosen diseases, in the order in which the composer in front holds them.
 */
const diseases = () =>
  choicesInFront()
    .diseases.get()
    .map(({ chinaName }) => chinaName);

/**
 * Pins the moment to the millisecond: for 600 the page must still be there after 599 and be gone
 * one later.
 */
async function leavesAfter(ms: number, path: string) {
  await pass(ms - 1);
  expect(currentPage()?.path).toBe(path);
  await pass(1);
  expect(currentPage()?.path).not.toBe(path);
}

let heard: [name: string, payload: unknown][];
let undos: Undo[];
beforeEach(async () => {
  await signIn();
  jest.useFakeTimers();
  heard = [];
  const events: Pick<AppEvent<unknown>, 'name' | 'hear'>[] = [
    commentCreated,
    commentTabChange,
    refreshCommentList,
  ];
  // Each listener hands back its undo, which `afterEach` calls, so that no event is recorded for a
  // later test.
  undos = events.map((event) => event.hear((payload) => heard.push([event.name, payload])));
});
afterEach(() => {
  for (const undo of undos) undo();
  jest.useRealTimers();
  jest.restoreAllMocks();
});

describe('an opinion', () => {
  test('takes the author’s diagnosis and treatment, survives a refusal, and is announced once', async () => {
    await showPage(`${OPINION}?id=${CASE}`);
    await tap('确定发布');
    expect(notice.get()?.text).toBe('请选择疾病标签');
    // The third tap repeats the first and must neither add a second entry nor change the order.
    for (const name of ['支气管扩张', '肺隔离症', '支气管扩张']) await tap(name);
    expect(diseases()).toEqual(['支气管扩张', '肺隔离症']);
    await tap('确定发布');
    expect(notice.get()?.text).toBe('缺少字段未填写');

    await type('治疗方法', '先栓塞');
    // Replaces the typed 先栓塞: the request below carries these words alone as its treatment.
    await tap('同意作者治疗方法');
    // Refuses one request only. The next tap sends the same comment again, which shows that the
    // refusal emptied nothing.
    backend().troubles.set('refused', { path: '/post/comment/create', once: true });
    await tap('确定发布');
    expect(notice.get()?.text).toBe('系统繁忙，请稍后再试');
    await tap('确定发布');
    // Comes after the success and must send nothing: `comments()` holds two requests, the refused
    // one and the accepted one.
    await tap('确定发布');

    const sent = {
      post_id: CASE,
      type: '1',
      treatment: '同意作者治疗方法',
      supplemental: '',
      diseases_id: ['802', '801'],
      at_users: [],
      media_id_list: [],
    };
    expect(comments()).toEqual([sent, sent]);
    expect(notice.get()).toMatchObject({ kind: 'text', text: '发送成功' });
    expect(heard).toMatchObject([['COMMENT_EVENT_CREATED', { extend: { treatment: sent.treatment } }]]);
    await leavesAfter(600, OPINION);
  });

  test('offers the diseases of the case’s department', async () => {
    await showPage(`${OPINION}?id=${CASE}`);
    await tap('选择疾病');
    expect(currentPage()?.query).toEqual({ id: String(circleIds.respiratory) });
  });

  test.each(['?id=1', ''])('without a case ("%s") has no diagnosis', async (query) => {
    await showPage(OPINION + query);
    await type('治疗方法', '观察');
    await tap('确定发布');
    expect(screen.queryByText('诊断：')).toBeNull();
    expect(notice.get()?.text).toBe('请选择疾病标签');
  });
});

describe('a discussion entry', () => {
  // Only `sort=1` asks for the list to be loaded again from page 1; `sort=2` and no sort at all
  // switch to tab "1" instead.
  test.each([
    ['&sort=1', ['REFRESH_COMMENT_LIST', { page: 1 }]],
    ['&sort=2', ['COMMENT_TAB_CHANGE', '1']],
    ['', ['COMMENT_TAB_CHANGE', '1']],
  ])('opened with "%s" goes out once and tells %j', async (query, event) => {
    await showPage(`${DISCUSS}?id=${CASE}${query}`);
    await type(BOX, ' 同意 ');
    await tap('确定发布');
    await tap('确定发布');
    // The spaces around the words go out as typed, and the second tap adds no request.
    expect(comments()).toEqual([
      { post_id: CASE, content: ' 同意 ', type: '4', at_users: [], media_id_list: [] },
    ]);
    expect(notice.get()).toMatchObject({ kind: 'text', text: '发布成功' });
    expect(heard).toEqual([event]);
    await leavesAfter(1000, DISCUSS);
  });

  test('needs words, and waits for its picture', async () => {
    const uploads = holdUploads();
    await showPage(`${DISCUSS}?id=${CASE}`);
    await pickPictures('/a.jpg');
    // Blanks and a line break count as no words, even with a picture attached.
    await type(BOX, ' \n');
    await tap('确定发布');
    expect(openDialog.get()).toMatchObject({ title: '提示', content: '请输入文字' });
    await tap('确定');
    await pass(400);

    await type(BOX, '见图');
    await tap('确定发布');
    expect(comments()).toEqual([]);
    // The tap above was held back while the picture was under way. The end of the upload sends the
    // comment without another tap.
    await uploads.finish('/a.jpg');
    expect(comments()).toMatchObject([{ media_id_list: [expect.any(Number)] }]);
  });
});
