import { fireEvent, screen, within } from '@testing-library/react-native';

import { currentPage, pageAddress } from '@/platform/navigation';
import { levelIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { happen, pass, sentTo, tap } from '@testing/steps';

import { rankingOf } from './choice';

const PAGE = '/pages/test-game/rank';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

test.each([
  [{}, '1', 3, 3],
  [{ themeType: '3', directory_id: '9', isListOfDay: 'true' }, '3', 1, 0],
  [{ directory_id: '9' }, '1', 3, 0],
  [{ isRim: 'true' }, 3, 4, 2],
  [{ isRim: 'true', themeType: '7' }, '7', 4, 0],
])('on the tab 3, %j asks for type %j and cate %i, with %i tabs', (query, type, cate, tabCount) => {
  const { codes, tabs } = rankingOf(query, 3);
  expect([codes.type, codes.cate, tabs.length]).toEqual([type, cate, tabCount]);
});

test('two players stand on the podium alone, above a member who is not ranked', async () => {
  await showPage(pageAddress(PAGE, { directory_id: levelIds.daily }));
  expect(screen.getAllByTestId('podium-step')).toHaveLength(2);
  expect(screen.queryByTestId('player')).toBeNull();
  expect(within(screen.getByTestId('own-place')).getByText('未上榜')).toBeVisible();
});

test('a late response for the former tab does not replace the selected one', async () => {
  const podiumPoints = () => screen.getAllByText(/^\d{3,}$/)[0]?.props.children;
  await showPage(PAGE);
  const ofTheDay = podiumPoints();
  const release = backend().troubles.set('silent', { path: '/game-test/user-rank', once: true });
  await tap('周榜');
  await tap('总榜');
  const overall = podiumPoints();
  release();
  await pass();
  expect(overall).not.toBe(ofTheDay);
  expect(podiumPoints()).toBe(overall);
});

test('a tab that does not load shows nobody of the former one', async () => {
  await showPage(PAGE);
  backend().troubles.set('refused');
  await tap('周榜');
  for (const row of ['podium-step', 'player', 'own-place']) expect(screen.queryAllByTestId(row)).toEqual([]);
});

test.each([
  ['certified', '1', '请添加小Vesko微信：vesko-zhiyi', '执医/助理闯关送抱枕活动规则：'],
  ['certified', '7', '请添加小Vesko微信：vesko-kaoyan', '考研西综闯关送抱枕活动规则：'],
  ['admin', '', '暂无获奖记录', '执医/助理闯关送抱枕活动规则：'],
] as const)('the awards of %s in theme "%s" say %s', async (account, themeType, own, rules) => {
  await signIn(account);
  await showPage(pageAddress('/pages/test-game/winner', { themeType }));
  expect(screen.getByText(own)).toBeVisible();
  expect(screen.getByText(rules)).toBeVisible();
});

test.each([
  ['参加闯关', '/pages/test-game/index'],
  ['获奖名单', '/pages/test-game/winner'],
])('%s on the activity waits for where it leads', async (button, path) => {
  const respond = backend().troubles.set('silent', { path: '/rim/detail' });
  await showPage('/pages/test-game/rim');
  await tap(button);
  await happen(respond, 600);
  expect(currentPage().path).toBe(path);
});

test('the end of the award table loads its next page', async () => {
  await showPage('/pages/test-game/winner');
  const atEnd = {
    contentOffset: { y: 20 },
    contentSize: { height: 360 },
    layoutMeasurement: { height: 340 },
  };
  fireEvent(screen.getByTestId('award-rows'), 'scroll', { nativeEvent: atEnd });
  await pass();
  expect(sentTo('/rim/award-list').map(({ page }) => page)).toEqual(['1', '2']);
});
