/*
 * Drives the flat and the structured case page through the app against a seeded backend. The first
 * block runs the same tests on both pages; the later ones cover where they differ, and the PDF
 * form. A test usually prepares the backend, opens the page with showCase, presses something, and
 * then reads the screen, the recorded requests or the current page. The clock is faked, so delays
 * pass as the helpers advance it.
 */
import { act, fireEvent, screen, within } from '@testing-library/react-native';

import { commentTabChange } from '@/models/Comment';
import { Post } from '@/models/Post';
import { notice } from '@/platform/dialogs';
import { transfers } from '@/platform/host';
import { back, currentPage, open } from '@/platform/navigation';
import { accounts } from '@preview/accounts';
import { postIds } from '@preview/backend/seed/ids';
import { backend, settle, showPage, signIn } from '@testing/app';
import { requestsTo, seededPost } from '@testing/backend';
import { dragIn } from '@testing/steps';

const FLAT = '/pages/post/illness-case';
const STRUCTURED = '/pages/post/illness-case-new';
const ELSEWHERE = '/pages/station/debunk';

/**
 * `getByText(/./)` throws unless a row holds exactly one text, so each entry stands for a whole
 * row.
 */
const sheetRows = () =>
  screen.getAllByRole('menuitem').map((row) => within(row).getByText(/./).props.children);

/**
 * The async variant lets promise callbacks run between timers. The default matters to tests that
 * measure time, since showCase and press each spend these 500 ms too.
 */
async function wait(ms = 500) {
  await act(() => jest.advanceTimersByTimeAsync(ms));
  await settle();
}

/**
 * Without an id the address has no query, and the page falls back to the default case.
 */
async function showCase(path: string, id?: number) {
  await showPage(id ? `${path}?id=${id}` : path);
  await wait();
}

/**
 * Falls back to plain text for what has no button role. getByText throws when that is missing as
 * well, so a lost control fails right here.
 */
async function press(name: string) {
  fireEvent.press(screen.queryByRole('button', { name }) ?? screen.getByText(name));
  await wait();
}

beforeEach(async () => {
  await signIn();
  jest.useFakeTimers();
});
// Keeps the faked clock from reaching the next test's sign-in.
afterEach(() => jest.useRealTimers());

// The third value is a prompt inside the form, which CaseFrame draws only once it has a post. Its
// presence therefore tells whether the case has come.
describe.each([
  [FLAT, postIds.flatCase, '参与评论'],
  [STRUCTURED, postIds.structuredCase, '参与讨论'],
] as const)('%s', (path, id, prompt) => {
  test('stays blank without its case, yet shares the id that it asked for', async () => {
    await showCase(path);
    // The address bore no id, so this is the default that CaseFrame takes from the settings.
    expect(requestsTo('/post/detail')[0]?.query.post_id).toBe('260675');
    expect(screen.queryByText(prompt)).toBeNull();
    expect(notice.get()).toBeUndefined();
    await press('分享');
    expect(hostStandIn.callsOf('wechatShareMiniApp')).toMatchObject([
      [{ title: '病例详情', path: '/pages/tabbar/home?type=illnessCase&id=260675' }],
    ]);
  });

  test('takes no announced copy before its own has come', async () => {
    // 'silent' holds the answer back until the returned function is called. It never is here, so
    // the page is still waiting when the copy is announced.
    backend().troubles.set('silent', { path: '/post/detail' });
    await showCase(path, id);
    act(() => Post.NotifyPostChanged(Post.parseJson({ id })));
    expect(screen.queryByText(prompt)).toBeNull();
  });

  test('loads again on return, and keeps the case when that fails', async () => {
    const leaveAndReturn = async () => {
      act(() => open(ELSEWHERE));
      await wait();
      act(() => back());
      await wait();
    };
    await showCase(path, id);
    expect(requestsTo('/post/detail')).toHaveLength(1);
    // Changed on the backend only, so the new title can reach the screen only through a second
    // load.
    seededPost(id).title = '改过的标题';
    await leaveAndReturn();
    backend().troubles.set('refused', { path: '/post/detail' });
    await leaveAndReturn();
    // The three are the opening, the return that brings the new title, and the return that is
    // refused. The title below still being there shows that the refusal did not clear the case.
    expect(requestsTo('/post/detail')).toHaveLength(3);
    expect(screen.getByText('改过的标题')).toBeVisible();
  });

  test('follows the order that the composer announces, and hands it on', async () => {
    await showCase(path, id);
    await press('最新回复');
    act(() => commentTabChange.tell('1'));
    await wait();
    // '0' is the order at the start, so pressing "最新回复" before asked for nothing new. Only the
    // announced '1' adds a request.
    expect(requestsTo('/post/comment').map(({ query }) => query.sort)).toEqual(['0', '1']);
    expect(screen.getByRole('button', { name: '最新讨论' })).toBeSelected();
    await press(prompt);
    expect(currentPage()).toMatchObject({ path: '/pages/create/discuss', query: { id: `${id}`, sort: '1' } });
  });

  test('without a disease has a discussion but no orders', async () => {
    // This empties illnessCaseTagList, on whose length DiscussionHeader makes the row of orders
    // depend.
    seededPost(id).more.post_diseases = [];
    await showCase(path, id);
    expect(screen.queryByText('看作者')).toBeNull();
    expect(screen.getByText('评论')).toBeOnTheScreen();
  });

  test('lets anybody like and collect, and takes a refusal back', async () => {
    await signIn('uncertified');
    await showCase(path, id);
    // Only collecting is refused, so the like stays selected while the other button falls back.
    backend().troubles.set('refused', { path: '/post/collect' });
    await press('点赞');
    expect(notice.get()).toBeUndefined();
    await press('收藏');
    expect(screen.getByLabelText('点赞')).toBeSelected();
    expect(screen.getByLabelText('收藏')).not.toBeSelected();
  });

  test('offers no reward to a store under review', async () => {
    backend().switches.set('checkVersion');
    await showCase(path, id);
    // Checked first, so that the missing reward cannot be due to a page that has not loaded.
    expect(screen.getByText(prompt)).toBeVisible();
    expect(screen.queryByText('赞赏')).toBeNull();
  });

  test('saves a lone video from its unchanged address', async () => {
    const download = jest.spyOn(transfers, 'downloadFile').mockResolvedValueOnce({ tempFilePath: '/a.mp4' });
    await showCase(path, postIds.videoCase);
    await press('更多操作');
    await press('保存视频');
    // `[^?]+$` allows no query after the path, so an address with parameters added would fail.
    expect(download.mock.lastCall?.[0]).toMatch(/\/storage\/[^?]+$/);
    expect(notice.get()).toMatchObject({ kind: 'text', text: '保存成功' });
  });

  test('lets its author delete it, and goes back two seconds later', async () => {
    // Makes the certified member the author; on someone else's case that member's sheet has no
    // "删除".
    seededPost(id).authorId = accounts.certified.id;
    // Opens another page first, so that there is one to go back to.
    await showCase(ELSEWHERE);
    act(() => open(path, { id }));
    await wait();
    await wait();
    expect(screen.queryByText(/关注$/)).toBeNull();
    await press('更多操作');
    await press('删除');
    await press('确定');
    expect(requestsTo('/post/delete')).toHaveLength(1);
    // Confirming has already spent 500 ms, so this makes 1500, still short of the 2000 after which
    // the page goes back. The next second makes 2500.
    await wait(1000);
    expect(currentPage()?.path).toBe(path);
    await wait(1000);
    expect(currentPage()?.path).toBe(ELSEWHERE);
  });
});

// An undefined last column means that the button itself is missing, not that its sheet is empty.
// On the structured page the administrator finds the deletion in "管理病例" instead, as the next table
// shows.
test.each([
  [FLAT, postIds.flatCase, 'certified', undefined],
  [FLAT, postIds.videoCase, 'certified', ['保存视频', '取消']],
  [FLAT, postIds.videoCase, 'admin', ['删除', '保存视频', '取消']],
  [STRUCTURED, postIds.videoCase, 'certified', ['保存视频', '取消']],
  [STRUCTURED, postIds.videoCase, 'admin', undefined],
] as const)("on %s of %s the owner's sheet of the %s member is %j", async (path, id, account, rows) => {
  await signIn(account);
  await showCase(path, id);
  const button = screen.queryByLabelText('更多操作');
  if (button) await press('更多操作');
  expect(button ? sheetRows() : undefined).toEqual(rows);
});

test.each([
  [FLAT, []],
  [STRUCTURED, ['删除该帖']],
])("on %s the administrator's sheet remembers a pin and ends with %j", async (path, ending) => {
  await signIn('admin');
  await showCase(path, postIds.flatCase);
  await press('管理病例');
  await press('置顶至首页');
  await press('管理病例');
  // Only the second entry differs from the first opening: the row pressed as "置顶至首页" now offers to
  // undo the pin.
  const switches = ['推荐至首页', '取消首页置顶', '推荐到小组', '置顶至小组', '推荐至精选'];
  expect(sheetRows()).toEqual([...switches, ...ending, '取消']);
});

test('a flat case names its patient and leads to its topic', async () => {
  await showCase(FLAT, postIds.flatCase);
  // A string matches the whole text, so label and value have to be drawn as one piece.
  for (const text of ['科室：急诊科', '患者性别：男', '患者年龄：58岁', '上腹痛伴恶心、出汗两小时']) {
    expect(screen.getByText(text)).toBeVisible();
  }
  expect(screen.getByRole('button', { name: '急诊科' })).toBeVisible();
  await press('#今日病例笔记');
  expect(currentPage()).toMatchObject({ path: '/pages/topic/case-index', query: { id: '131' } });
});

test.each([FLAT, STRUCTURED])('%s bears a post that is no case', async (path) => {
  await showCase(path, postIds.bare);
  expect(screen.getByText(/无科室/)).toBeVisible();
  // Catches a missing value that slipped into a template string, such as the patient line.
  expect(screen.queryByText(/undefined|NaN/)).toBeNull();
});

describe('a structured case', () => {
  const IDENTITY = '云川医科大学附属医院·呼吸内科·主治医师';

  test('stays unfolded, and keeps its label, through new copies and orders', async () => {
    await showCase(STRUCTURED, postIds.structuredCase);
    expect(screen.queryByText('讨论与启示')).toBeNull();
    await press('查看全文');
    await press('看作者');
    // This copy has no introduction, so labelOf gives undefined and the former label must stay. It
    // names the author because useCaseAuthor keys its loads by that id.
    act(() => Post.NotifyPostChanged(Post.parseJson({ id: postIds.structuredCase, user_id: 2 })));
    await wait();
    expect(screen.getByText('讨论与启示')).toBeVisible();
    expect(screen.getByText('罕见病')).toBeVisible();
    // Matches the whole line, so it holds only while no keywords follow, as in the announced copy.
    expect(screen.getByText('关键字:')).toBeVisible();
    expect(requestsTo('/user-auth/info')).toHaveLength(1);
  });

  test("shows the author's identity only to certified members", async () => {
    await signIn('uncertified');
    await showCase(STRUCTURED, postIds.structuredCase);
    expect(screen.queryByText(IDENTITY)).toBeNull();
  });

  test('asks again for an identity that did not come', async () => {
    // `once` spends the refusal on the first request, so the one that follows dragIn is answered.
    backend().troubles.set('refused', { path: '/user-auth/info', once: true });
    await showCase(STRUCTURED, postIds.structuredCase);
    expect(screen.queryByText(IDENTITY)).toBeNull();
    dragIn(STRUCTURED);
    await settle();
    expect(screen.getByText(IDENTITY)).toBeVisible();
  });

  test.each([
    ['疑难病；合并近期手术史', STRUCTURED],
    ['发现甲状腺结节三年', FLAT],
  ])('opens the other case "%s" on %s, and does not list itself', async (words, path) => {
    await showCase(STRUCTURED, postIds.structuredCase);
    // The title stands on the page itself. A second match would mean that the case is listed among
    // its author's other cases.
    expect(screen.getAllByText(seededPost(postIds.structuredCase).title)).toHaveLength(1);
    await press(words);
    expect(currentPage()?.path).toBe(path);
    expect(currentPage()?.query.id).not.toBe(`${postIds.structuredCase}`);
  });

  test('says that the author has no other', async () => {
    await showCase(STRUCTURED, postIds.videoCase);
    expect(screen.getByText('该作者暂无其他病例～')).toBeVisible();
  });
});

describe('the PDF', () => {
  const field = () => screen.getByLabelText('邮箱地址');

  // Also checks that the form opens empty, whatever was typed into an earlier one.
  async function openForm(address: string) {
    await press('更多');
    await press('发送PDF');
    expect(field()).toHaveDisplayValue('');
    fireEvent.changeText(field(), address);
  }

  // The case with this id does not come. That is enough here, because the panel and the request
  // need only the id from the address.
  beforeEach(() => showCase(FLAT, 999));

  // The last column counts requests. The empty address and the one with a trailing space stop
  // before sending; the third goes out, and its unusable answer brings up the form's refusal text.
  test.each([
    ['', '输入不能为空', 0],
    ['lin@example.com ', '邮箱格式不正确', 0],
    ['lin@example.com', '交互异常', 1],
  ])('to "%s" fails with %s and keeps the form', async (address, text, requests) => {
    backend().troubles.set('html', { path: '/api/case-pdf' });
    await openForm(address);
    await press('发送');
    expect(notice.get()).toMatchObject({ kind: 'text', text });
    expect(field()).toHaveDisplayValue(address);
    expect(requestsTo('/case-pdf')).toHaveLength(requests);
  });

  test('is asked for once, even without the case, and the form waits for the answer', async () => {
    const answer = backend().troubles.set('silent', { path: '/api/case-pdf' });
    await openForm('lin@example.com');
    await press('发送');
    // The first request is still unanswered, so this press must add none. Cancelling below has no
    // effect either until the answer comes.
    await press('发送');
    expect(notice.get()).toMatchObject({ kind: 'loading', text: '', mask: true });
    await press('取消');
    expect(field()).toHaveDisplayValue('lin@example.com');
    answer();
    await wait();
    expect(requestsTo('/case-pdf').map(({ query }) => query)).toEqual([
      { post_id: '999', email: 'lin@example.com' },
    ]);
    expect(notice.get()).toMatchObject({ kind: 'success', text: '已发送到邮箱' });
    // Opened again for the check inside openForm: the address just sent must be gone.
    await openForm('');
  });

  test('has a form that the shade closes, behind a panel that it does not', async () => {
    const tapShade = async () => {
      fireEvent.press(screen.getByTestId('shade'));
      await wait();
    };
    await press('更多');
    // The panel must survive this tap, or the next press would find no "发送PDF". The same tap on
    // the form closes it.
    await tapShade();
    await press('发送PDF');
    await tapShade();
    expect(screen.queryByText('填写邮箱地址')).toBeNull();
  });
});
