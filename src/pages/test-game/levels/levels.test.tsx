/*
 * Tests the levels page against the test backend: how a level's status is read, where the ranking
 * chips lead, what starting a level sends and hands on, who has to certify first, and when a card
 * is shared. Each test begins with a signed-in member and fake timers. Results are read from the
 * screen, the current page's query, the requests sent and the calls to the host.
 */
import { screen } from '@testing-library/react-native';

import { GameLevel } from '@/models/GameLevel';
import { currentPage, pageAddress } from '@/platform/navigation';
import { accounts } from '@preview/accounts';
import { backend, loadNoPageBut, showPage, signIn } from '@testing/app';
import { sentTo, tap } from '@testing/steps';

const PAGE = '/pages/test-game/index';
const START = '/game-test/store-game-time';

beforeAll(() => loadNoPageBut(PAGE));

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

// Only the numbers 0 and 1 are statuses. The text '1', an unknown number and null all become
// false, which the card treats differently from 0.
test.each([
  [0, 0],
  [1, 1],
  ['1', false],
  [2, false],
  [null, false],
])('the status %j reads as %j', (game_status, read) => {
  expect(GameLevel.parseJson({ game_status }).game_status).toBe(read);
});

test.each([
  [0, { themeType: '1', directory_id: '935' }],
  [1, { themeType: '1', directory_id: '936', isListOfDay: 'true' }],
  [3, {}],
])('the ranking chip of level %i leads to %j', async (position, query) => {
  // The first match is the ranking tool above the levels, so it is skipped and position 0 is the
  // first card's chip. A chip that is not there turns into a text such as "chip 5", which names it
  // in the failure. In the last case no ranking opens, and the query stays that of the levels
  // page.
  await showPage(PAGE);
  const [, ...chips] = screen.getAllByText(/排行/);
  await tap(chips[position] ?? `chip ${position}`);
  expect(currentPage().query).toEqual(query);
});

test('a level that is done for today sends nothing, a refused start stays, an accepted one hands its record on', async () => {
  await showPage(PAGE);
  await tap('晨间快答');
  expect(screen.getByText('谢谢参与,请明天再来！')).toBeVisible();
  expect(sentTo(START)).toEqual([]);

  // The refusal holds for one request, so the second tap on the same level is accepted.
  backend().troubles.set('refused', { once: true });
  await tap('急危重症');
  expect(currentPage().path).toBe(PAGE);

  await tap('急危重症');
  // The id must be the level's own, with the play's number beside it as game_time_id.
  expect(JSON.parse(currentPage().query.nowItem ?? '')).toMatchObject({
    id: '935',
    directory_id: 935,
    game_time_id: expect.any(Number),
    game_info: { game_index: '第一关' },
  });
});

test.each(['急危重症', '错题本'])('"%s" asks an uncertified member to certify', async (target) => {
  // This replaces the member signed in before each test.
  await signIn('uncertified');
  await showPage(PAGE);
  await tap(target);
  expect(screen.getByText(/完成认证后可开始闯关/)).toBeOnTheScreen();
  expect(currentPage().path).toBe(PAGE);
});

test('a card waits for the server’s words', async () => {
  const recover = backend().troubles.set('html', { path: '/game-test/share-text' });
  await showPage(pageAddress(PAGE, { themeType: 7, topicType: 5 }));
  await tap('分享');
  expect(screen.getByText('网络异常，请稍后重试')).toBeVisible();
  expect(hostStandIn.callsOf('wechatShareMiniApp')).toEqual([]);

  // The failed load must not be final: the second tap asks for the words again, and one card is
  // shared.
  recover();
  await tap('分享');
  const path = `/pages/tabbar/home?type=testgame&userId=${accounts.certified.id}&tp=5&ty=7`;
  expect(hostStandIn.callsOf('wechatShareMiniApp')).toMatchObject([
    [{ title: expect.stringMatching(/./), path }],
  ]);
});
