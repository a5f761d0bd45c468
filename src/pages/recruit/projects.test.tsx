/*
 * Drives the recruitment pages as a user would: a test prepares what the backend answers, shows a
 * page by its address, taps visible words, and then checks the page in front, the words on the
 * screen or the requests sent. Every test starts signed in and on fake timers, so delayed work
 * moves on only when a step lets time pass.
 */
import { act, screen, within } from '@testing-library/react-native';

import { currentPage } from '@/platform/navigation';
import { accounts } from '@preview/accounts';
import { recruiters } from '@preview/backend/world/recruiters';
import { backend, showPage, signIn } from '@testing/app';
import { pass, sentTo, tap, tapAndWait } from '@testing/steps';

// The fake timers come first, so that timers started while signing in are already under the test's
// control.
beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

/**
 * Beyond the last card this searches the whole screen instead of failing, so a test has to check
 * the number of cards separately.
 */
const card = (place: number) => within(screen.getAllByTestId('project')[place] ?? screen.root);

describe.each(['open', 'list'])('the rights button of the page "%s"', (page) => {
  // Each row gives the query's `isRecruit`, the record's status and the page expected in front; an
  // undefined status makes the record's request fail. A record outranks the query: '0' with -2
  // leads to the authentication. The query decides only without a record, and there '2' leads
  // nowhere, whereas a 2 in the record does.
  test.each([
    ['', undefined, page],
    ['', -1, 'authentication'],
    ['', 0, 'auth-tips'],
    ['-2', undefined, 'authentication'],
    ['0', undefined, 'auth-tips'],
    ['2', undefined, page],
    ['-1', 0, 'auth-tips'],
    ['0', -2, 'authentication'],
    ['2', 2, 'authentication'],
    ['-1', 1, page],
  ])('with "%s" in the query and %s in the record leaves "%s" in front', async (query, status, inFront) => {
    const memberId = accounts.certified.id;
    if (status === undefined) backend().troubles.set('refused', { path: '/hp/recruit-detail' });
    else recruiters(backend().world).set(memberId, { memberId, status, isOperator: false, certificates: [] });
    await showPage(`/pages/recruit/${page}?isRecruit=${query}`);
    await tap('立即开通招募权限');
    expect(currentPage().path).toBe(`/pages/recruit/${inFront}`);
  });

  test('leads a doctor in review to the waiting page also before the record has come', async () => {
    const memberId = accounts.certified.id;
    recruiters(backend().world).set(memberId, { memberId, status: 0, isOperator: false, certificates: [] });
    // Holds the answer back, so the tap finds neither a record nor a status in the query. The
    // button then waits for the record, and the page opens only after the release.
    const release = backend().troubles.set('silent', { path: '/hp/recruit-detail' });
    await showPage(`/pages/recruit/${page}`);
    await tap('立即开通招募权限');
    release();
    await pass();
    expect(currentPage().path).toBe('/pages/recruit/auth-tips');
  });
});

test('the landing page shows three projects, a date only with a deadline, and opens one without the income', async () => {
  await showPage('/pages/recruit/open');
  expect(screen.getByText('共有 25个 项目在招募')).toBeVisible();
  expect(screen.getAllByTestId('project')).toHaveLength(3);
  // The landing page allows a tag of five characters, so this longer name is cut.
  expect(card(0).getByText('非小细胞肺...')).toBeVisible();
  expect(card(0).getByText(/^截止时间：\d/)).toBeVisible();
  expect(card(1).getByText('2型糖尿病')).toBeVisible();
  expect(card(1).queryByText(/截止时间/)).toBeNull();

  await tapAndWait(card(0).getByText('招募中'));
  // Comparing with a list of one request also shows that the tap loaded the detail once.
  expect(sentTo('/hp/project-detail')).toEqual([{ project_id: '501', code: '' }]);
  expect(screen.getAllByTestId('trial-place')).toHaveLength(3);
  // The cards pass `hide: 1`, with which neither the income nor the share button may appear.
  expect(screen.queryByText(/预期收益|分享给患者/)).toBeNull();
});

test('a landing page whose requests are refused still leads to the list', async () => {
  backend().troubles.set('refused');
  await showPage('/pages/recruit/open');
  expect(screen.queryByText(/常见问题|项目在招募/)).toBeNull();
  await tap('查看全部');
  // The page was opened without a status, so it passes on the fallback '-1'.
  expect(currentPage()).toEqual({ path: '/pages/recruit/list', query: { isRecruit: '-1' } });
});

/**
 * A chip is found by the words it shows now, which are the name of its current option: after a
 * choice of '已结束' the former '招募状态' has to be tapped as '已结束'.
 */
async function choose(chip: string, option: string) {
  await tap(chip);
  await tap(option);
}

test('a filter empties the list and asks once; a late response to the former choice is dropped', async () => {
  await showPage('/pages/recruit/list');
  // Only the next request is held back, so the answer to the first choice comes after that to the
  // second.
  const release = backend().troubles.set('silent', { once: true });
  await choose('全部地区', '明州市');
  // The old rows must be gone while the new answer is still pending.
  expect(screen.queryByTestId('project')).toBeNull();

  await choose('招募状态', '已结束');
  release();
  await pass();
  // The late answer must not replace the empty result of the newer choice.
  expect(screen.getByText('暂无数据 ～')).toBeVisible();

  // Choosing the option already chosen sends nothing: the four entries below have none for it.
  await choose('已结束', '已结束');
  await choose('明州市', '全部地区');
  expect(screen.queryByText('暂无数据 ～')).toBeNull();
  const firstPages = sentTo('/hp/project-list').filter(({ page }) => page === '1');
  // Later pages are left out above, so each entry is one fresh load. The values are joined in the
  // order of the request's keys, so a new order there changes these strings too.
  expect(firstPages.map((sent) => Object.values(sent).join(' '))).toEqual([
    '1 0 0 0',
    '1 0 21 0',
    '1 0 21 -1',
    '1 0 0 -1',
  ]);
});

test.each(['list', 'helper'])(
  'on the page "%s" the back key closes an open filter, not the page',
  async (page) => {
    await showPage(`/pages/recruit/${page}`);
    await tap('全部疾病');
    // The second tap switches from one open filter to the other without closing the first by hand.
    await tap('全部地区');
    expect(screen.getByText('云陵省')).toBeVisible();
    act(() => hostStandIn.pressBackKey());
    expect(screen.queryByText('云陵省')).toBeNull();
    expect(currentPage().path).toBe(`/pages/recruit/${page}`);
  },
);

test('the income shows only on a tap', async () => {
  await showPage('/pages/recruit/detail?id=501');
  expect(screen.queryByText('¥3000')).toBeNull();
  await tap('查看');
  expect(screen.getByText('¥3000')).toBeVisible();
  await tap('隐藏');
  expect(screen.getByText('******')).toBeVisible();
});

test.each([
  ['detail?id=9', '项目详情'],
  ['place?id=9', '试验地点'],
  ['problem?id=9', '常见问题'],
])('the unknown %s shows its bar alone', async (address, title) => {
  await showPage(`/pages/recruit/${address}`);
  const page = within(screen.getByTestId(`page:${currentPage().path}`));
  // `getByText` fails on more than one match, so a pattern that fits any text proves that the
  // title is the only one on the page.
  expect(page.getByText(/./)).toHaveTextContent(title);
  expect(screen.queryByTestId('notice:loading')).toBeNull();
});

test.each([
  ['certified', 1],
  ['uncertified', 0],
] as const)('the application form gives the %s account %d toasts', async (account, toasts) => {
  // Signs in again over the account from `beforeEach`, before the form is shown.
  await signIn(account);
  await showPage('/pages/recruit/apply');
  await tap('提交申请');
  // The `queryAll` form returns an empty list where `getAll` would throw, so that 0 can be checked
  // like 1.
  expect(screen.queryAllByText('缺少字段未填写')).toHaveLength(toasts);
});
