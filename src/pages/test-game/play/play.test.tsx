/*
 * Plays the quiz through its pages against the preview backend, and checks what the member sees
 * and which requests were sent. `begin` opens a level and `playToLastQuestion` answers up to its
 * fifth question, so that a test can start at the hand-in. Time is faked, so the two-second pauses
 * and the time-outs run only when a test passes the time. Backend troubles stand for refused,
 * broken or unanswered requests.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { notice } from '@/platform/dialogs';
import { back, currentPage, open, pageAddress, restart } from '@/platform/navigation';
import { pressBackKey } from '@/platform/navigation/backKey';
import { followOutsideLink } from '@/utils/links/followOutsideLink';
import { levelIds } from '@preview/backend/seed/ids';
import { LEVELS } from '@preview/backend/seed/quiz';
import { findQuestion } from '@preview/backend/world/tests';
import { backend, showPage, signIn } from '@testing/app';
import { goBack, move, pass, sentTo, tap, tapAndWait } from '@testing/steps';

const LEVELS_PAGE = '/pages/test-game/index';
const PLAY = '/pages/test-game/answer';
const RESULT = '/pages/test-game/result';
const RANK = '/pages/test-game/rank';
const HAND_IN = '/game-test/store-game-result';
const SAVE = '/game-test/store-game-integral';
/**
 * The right options of the first four questions, in order. The level has five, so these stop just
 * before the hand-in.
 */
const RIGHT_OPTIONS = ['100～120次', '继续胸外按压2分钟', '肾上腺素', '肺血栓栓塞症'];

beforeEach(async () => {
  // Comes before the sign-in, so that whatever starts there already runs on fake time.
  jest.useFakeTimers();
  await signIn();
});

async function begin() {
  await showPage(LEVELS_PAGE);
  await tap('急危重症');
  await pass(500);
}

async function playToLastQuestion() {
  await begin();
  for (const option of RIGHT_OPTIONS) {
    await tap(option);
    // Passes the pause after an answer, without which the next option would not be on the screen
    // yet.
    await pass(2000);
  }
}

test('only the first answer to a question counts, and a time-out is wrong also without a right letter', async () => {
  // Takes the right letter from the second question, the one that will time out. Its empty answer
  // must not be taken for a match with an empty right letter.
  findQuestion(backend().world.tests, LEVELS[0]?.questionIds[1] ?? 0).correct = [];
  await begin();
  await tap('100～120次');
  // A second tap within the pause. The C sent for this question shows that it changed nothing.
  await tap('60～80次');
  expect(screen.getByLabelText('回答正确')).toBeVisible();

  await pass(2000);
  // Stops one second short, to show that the countdown has not ended early.
  await pass(59_000);
  expect(screen.getByText('1s')).toBeVisible();
  await pass(1000);
  expect(screen.getByLabelText('回答错误')).toBeVisible();

  for (const option of ['多巴胺', '羊水栓塞', '阿托品']) {
    await pass(2000);
    await tap(option);
  }
  // The first C is the tap that counted, the empty text is the time-out, and the other three are
  // the options tapped in the loop.
  const letters = ['C', '', 'D', 'C', 'B'].map((user_option) => ({ user_option }));
  expect(sentTo(HAND_IN)).toMatchObject([{ directory_id: levelIds.open, user_options: letters }]);
});

test('a question whose time runs out while the app is away ends as a time-out', async () => {
  await begin();
  // In the background no timer runs.
  jest.setSystemTime(Date.now() + 90_000);
  // The next tick finds 91 seconds gone: the countdown stops at its limit of 60, while the elapsed
  // clock shows all of them.
  await pass(1000);
  expect(screen.getByLabelText('回答错误')).toBeVisible();
  expect(screen.getByText('累计用时：1分31秒')).toBeVisible();
});

test('after a failed hand-in, which says so, a tap sends the same answers again, one request at a time', async () => {
  await playToLastQuestion();
  backend().troubles.set('html', { path: HAND_IN, once: true });
  await tap('阿托品');
  expect(notice.get()?.text).toBe('网络异常，请稍后重试');
  // Holds the repeated request open, so that the second tap comes while it is still under way.
  const release = backend().troubles.set('silent', { path: HAND_IN });
  await tap('纳洛酮');
  await tap('亚甲蓝');
  release();
  await pass(500);

  const [first, ...repeats] = sentTo(HAND_IN);
  // Exactly one repeat, with the same body as the first, although the later taps were on other
  // options.
  expect(repeats).toEqual([first]);
  expect(screen.getByText('100%')).toBeVisible();
});

test.each([
  ['covered opens its result on the return', () => open(RANK), back, RESULT],
  ['closed by another page opens nothing', () => restart(RANK), () => {}, RANK],
])('a hand-in accepted while the play is %s', async (_, leave, comeBack, end) => {
  await playToLastQuestion();
  const release = backend().troubles.set('silent', { path: HAND_IN });
  await tap('阿托品');
  act(() => leave());
  await pass(500);
  release();
  await pass(500);
  // Holds in both cases: an accepted hand-in must not put its result over the page the member has
  // gone to.
  expect(currentPage().path).not.toBe(RESULT);

  act(() => comeBack());
  await pass(500);
  expect(currentPage().path).toBe(end);
});

describe('the points of a passed play', () => {
  // The play IDs of the save requests so far. They include saves of plays kept by earlier tests,
  // so the tests below compare with the count that `win` returns.
  const saved = () => sentTo(SAVE).map(({ game_test_id }) => game_test_id);
  const showLevelsAgain = async () => {
    await move(() => open(RANK));
    await goBack();
  };

  /** The plays of earlier tests are saved by the level page with which this one begins. */
  async function win() {
    await playToLastQuestion();
    await tap('阿托品');
    await pass(500);
    return saved().length;
  }

  test('are saved by the back key on the result, which closes the play too', async () => {
    const before = await win();
    await move(pressBackKey);
    // One press leads from the result to the levels, past the play, and sends one save.
    expect([currentPage().path, saved().length]).toEqual([LEVELS_PAGE, before + 1]);
    await showLevelsAgain();
    // Showing the levels again sends nothing more, so a confirmed play is no longer kept.
    expect(saved()).toHaveLength(before + 1);
  });

  // Both troubles make the save fail, one by a refusal and one by an answer that is not the
  // expected data. Either way the play must stay kept.
  test.each(['refused', 'html'] as const)(
    'are saved at the next show of the levels after a %s request, by nobody else, and then never again',
    async (trouble) => {
      const before = await win();
      const end = backend().troubles.set(trouble, { path: SAVE });
      await move(pressBackKey);
      const [playId, ...others] = saved().slice(before);
      expect(others).toEqual([]);
      end();

      // Another member's visit to the levels must not send the kept play, which belongs to the
      // member who won it.
      await signIn('admin');
      await showLevelsAgain();
      expect(saved()).toHaveLength(before + 1);
      await signIn();
      await showLevelsAgain();
      await showLevelsAgain();
      // Two requests for the same play: the failed one and its repeat at the first member's next
      // visit. The visit after that adds none.
      expect(saved().slice(before)).toEqual([playId, playId]);
    },
  );

  test('are saved although a link has closed the result', async () => {
    const before = await win();
    // Replaces the pages without the back key, so the save cannot depend on that key alone.
    await move(() => restart(LEVELS_PAGE));
    expect(saved()).toHaveLength(before + 1);
  });
});

test('the back key asks before it quits the play', async () => {
  await begin();
  await move(pressBackKey);
  await tap('退出');
  await pass(500);
  expect(currentPage().path).toBe(LEVELS_PAGE);
});

test('a push that leads to a tab asks before it closes a play with answers', async () => {
  const follow = () => move(() => followOutsideLink('/pages/tabbar/messages', 'server'));
  await begin();
  // An answer must be given first: the play has work to lose only after an option was chosen.
  await tap('100～120次');
  await follow();
  await tapAndWait('取消');
  expect(currentPage().path).toBe(PLAY);
  await follow();
  await tap('退出');
  await pass(500);
  expect(currentPage().path).toBe('/pages/tabbar/messages');
});

test('without a start record the play shows its fallbacks, and the elapsed clock stops at a minute a question', async () => {
  // The start record is broken JSON, so the page has to read it as empty.
  await showPage(pageAddress(PLAY, { nowItem: '[oops' }));
  expect(screen.getByText('第1题/共10题')).toBeVisible();
  for (let minute = 0; minute < 6; minute++) {
    await pass(60_000);
    await pass(2000);
  }
  // By the fifth time-out 5 × 60 + 4 × 2 = 308 seconds have passed, yet the clock stays at 300.
  expect(screen.getByText('累计用时：5分0秒')).toBeVisible();
  // Without a start record neither ID is known, and both are left out of the body instead of being
  // sent empty.
  expect(Object.keys(sentTo(HAND_IN)[0] ?? {})).toEqual(['user_options']);
});

// The first three rows stand on both sides of the pass mark: 60 saves as a text with a percent
// sign and as a bare number, 59% does not. The general practice row passes but saves nothing.
test.each([
  [{ titleType: 1, correct_rate: '60%', directory: { id: 935 } }, '分享战绩', 1],
  [{ titleType: 1, correct_rate: 60, directory: { id: 935 } }, '分享战绩', 1],
  [{ titleType: 0, correct_rate: '59%', directory: { id: 935 } }, '分享一下 重来一次', 0],
  [{ correct_rate: '80%', is_general_practice: 1 }, '分享一下', 0],
  ['no record', '分享一下 重来一次', 0],
])('the result %j offers "%s" and saves %i times at a double tap', async (result, share, saves) => {
  await showPage(pageAddress(RESULT, { checkResult: JSON.stringify(result) }));
  await tap(share);
  expect(sentTo('/game-test/share-image')).toHaveLength(share === '分享战绩' ? 1 : 0);

  const button = screen.getByText('返回挑战比赛');
  // Both presses fall into one `act`, so the second comes before the first has been rendered.
  act(() => [1, 2].forEach(() => fireEvent.press(button)));
  await pass();
  expect(sentTo(SAVE)).toHaveLength(saves);
});

test.each([
  [LEVELS_PAGE, ['分享']],
  [RESULT, ['分享一下 重来一次', '微信好友']],
])('%s shares a card without words where the server has none', async (path, taps) => {
  backend().troubles.set('refused', { path: '/game-test/share-text' });
  await showPage(path);
  for (const words of taps) await tapAndWait(words);
  expect(hostStandIn.callsOf('wechatShareMiniApp')).toMatchObject([[{ title: '' }]]);
});

test.each([
  [PLAY, false],
  [RESULT, false],
  [LEVELS_PAGE, true],
])('a QR code that names %s opens it: %s', async (path, opens) => {
  // Hides the imported step of the same name. Here it only records whether the link would have
  // been followed.
  const move = jest.fn();
  await followOutsideLink(path, 'anybody', move);
  expect(move).toHaveBeenCalledTimes(opens ? 1 : 0);
});
