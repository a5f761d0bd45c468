/*
 * Walks through the mock exam pages as a member would, against a simulated backend, and checks
 * page addresses, visible texts and the requests sent. Each test starts signed in, with the
 * licence bank chosen and the clock faked. Backend troubles make requests hang, be refused or
 * fail, while `seedHandIn` changes the server's data without the app knowing. Much of it guards
 * the list's cache: what other pages change must show there on the return, without needless
 * requests.
 */
import { act, screen, within } from '@testing-library/react-native';

import { TestBank } from '@/models/TestBank';
import { back, currentPage, open, pageAddress } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { Api } from '@/services/api';
import { store } from '@/store';
import { testBankActions } from '@/store/testBank';
import { bankIds, examIds } from '@preview/backend/seed/ids';
import { seedHandIn } from '@preview/backend/seed/tests';
import { backend, showPage, signIn } from '@testing/app';
import { choose } from '@testing/practice';
import { goBack, pass, sentTo, tap, tapAndWait } from '@testing/steps';

const LIST = '/pages/test-bank/mock-test';
const UNITS = '/pages/test-bank/mock-test-unit';
const PAPER = '/pages/test-bank/test-page';
const REPORT = '/pages/test-bank/mock-test-result';
/**
 * A path on the server, used to disturb or count requests; the four above are addresses of pages.
 */
const EXAM = '/test-bank/test-chapter';

const chooseBank = (id: number) => store.dispatch(testBankActions.switchBank(TestBank.parseJson({ id })));

beforeEach(async () => {
  // Comes before the sign-in, so that timers started there already run on the clock that the tests
  // move.
  jest.useFakeTimers();
  await signIn();
  chooseBank(bankIds.licence);
});

/**
 * Throws with the wanted name, as a search for the button in a missing card would fail with a less
 * telling message.
 */
function card(name: string) {
  const found = screen.getAllByTestId('exam-card').find((one) => within(one).queryByText(name));
  if (!found) throw new Error(`No card is named "${name}"`);
  return within(found);
}

/**
 * Finds the button by its role, whatever it says; this works because a card has exactly one.
 */
const enter = (name: string) => tapAndWait(card(name).getByRole('button'));

async function showList(topicType?: number) {
  await showPage(pageAddress(LIST, { topicType }));
  await pass();
}

// The last row expects the list itself: the tap on an exam that is not open yet must lead nowhere.
test.each([
  ['执业医师全真模考二', '进入模考', UNITS],
  ['执业医师考前小测', '进入模考', PAPER],
  ['心血管专题模考', '进入模考', PAPER],
  ['执业医师摸底测验', '查看答题卡', REPORT],
  ['执业医师冲刺模考三', '进入模考', UNITS],
  ['执业医师万人模考', '即将开始', LIST],
])('%s says %s and leads to %s', async (name, button, path) => {
  await showList();
  await tapAndWait(card(name).getByText(button));
  expect(currentPage().path).toBe(path);
});

test('an exam opens once its time has come, though the list was loaded before', async () => {
  await showList();
  // The list stays in front all the while, so no show refreshes the card's clock. The exam opens
  // because the tap reads the time anew.
  await pass(121_000);
  await enter('执业医师万人模考');
  expect(currentPage().path).toBe(UNITS);
});

test('a refused exam leaves the list, which has nothing to show', async () => {
  // One refusal among the exams is enough to make the whole load incomplete, and with no cached
  // list to fall back on the page gives up.
  backend().troubles.set('refused', { path: EXAM, once: true });
  await showList();
  expect(screen.getByText('请求失败，请重试')).toBeVisible();
  // Matches the delay that `useExamList` leaves for reading the message before it goes back.
  await pass(1500);
  expect(currentPage().path).not.toBe(LIST);
});

test('the report shows no figure, ranking or poster before it is known', async () => {
  // Both requests hang until their release functions, collected here, are called.
  const late = ['/test-bank/user-score', EXAM].map((path) => backend().troubles.set('silent', { path }));
  await showPage(pageAddress(REPORT, { testId: examIds.answered }));
  await tap('保存报告');
  for (const words of [/正确率/, /\d+题/, '排行榜', '扫码跟我一起答题']) {
    expect(screen.queryAllByText(words)).toEqual([]);
  }

  // There is no second tap on 保存报告: the one made too early must still bring up the poster once the
  // data is there.
  for (const respond of late) respond();
  await pass();
  for (const words of ['正确率 75%', '共回答：4题', '排行榜', '扫码跟我一起答题']) {
    expect(screen.getAllByText(words)[0]).toBeOnTheScreen();
  }
});

test.each([
  ['left before it has loaded', () => backend().troubles.set('silent', { path: EXAM })],
  [
    'of an exam that came empty',
    () => {
      // The answer counts as a success yet carries no exam. Taken for a real one it would have no
      // units and no answers, and 已答4题 would vanish from the list.
      const data = { code: 200, message: '', data: null };
      jest.spyOn(Api, 'testUnit').mockResolvedValueOnce({ statusCode: 200, header: {}, data });
    },
  ],
])('a report %s changes nothing in the list', async (_, prepare) => {
  await showList();
  // Runs after the list has loaded, or the trouble would hit the list's own requests.
  prepare();
  await enter('执业医师摸底测验');
  act(() => back());
  await pass(500);
  expect(card('执业医师摸底测验').getByText('已答4题')).toBeVisible();
});

test('the report after the first units leaves the exam open in the list', async () => {
  await showList();
  await enter('执业医师全真模考二');
  await tapAndWait('查看答题报告');
  // Two steps back, first to the units and then to the list; the values only name the stops. An
  // exam counts as answered when every unit is, so the button must still offer to enter.
  for (const _ of [UNITS, LIST]) await goBack();
  expect(card('执业医师全真模考二').getByText('进入模考')).toBeVisible();
});

test('a redo on the report shows in the list, which fetches no exam again', async () => {
  await showList();
  await enter('执业医师摸底测验');
  // Counted once the report has loaded, so its own request is included and any later one would be
  // the list's.
  const fetched = sentTo(EXAM).length;
  await tapAndWait('再刷一次');
  expect(card('执业医师摸底测验').getByText('进入模考')).toBeVisible();
  expect(sentTo(EXAM)).toHaveLength(fetched);
});

test('after a redo among the units the list waits until it is shown, and then fetches all again', async () => {
  await showList();
  await enter('执业医师全真模考二');
  // Counts loads of the bank's list. `useExamList` loads only while its page is shown, so the
  // number must hold until the units page is left.
  const listed = sentTo('/simulation-test/index').length;
  await tapAndWait('再刷一次');
  expect(screen.getAllByText('开始答题')).toHaveLength(3);
  expect(sentTo('/simulation-test/index')).toHaveLength(listed);

  act(() => back());
  await pass(500);
  expect(card('执业医师全真模考二').queryByText(/已答/)).toBeNull();
});

test('a unit that was handed in is not offered again, though the exam did not load on the return', async () => {
  await showPage(pageAddress(UNITS, { testId: examIds.threeUnits }));
  await enter('第一单元');
  // Handed in on the server while the answering page is open, and the reload on the return is then
  // spoilt. The units page must learn of the hand-in without that reload, and lead to the answers
  // instead of a second try.
  seedHandIn(backend().world.tests, examIds.unitOf(examIds.threeUnits, 0), { wrongEvery: 2, at: 0 });
  backend().troubles.set('html', { path: EXAM, once: true });
  await goBack();
  await enter('第一单元');
  expect(currentPage().path).toBe('/pages/test-bank/mock-test-card');
});

test('units are started in their order, and a refused redo says why', async () => {
  await showPage(pageAddress(UNITS, { testId: examIds.partlyAnswered }));
  await tap(card('第三单元').getByText('开始答题'));
  expect(screen.getByText('请先参与上一单元')).toBeVisible();

  // Names no path, so it hits whichever request comes next; nothing else may be sent before the
  // redo.
  backend().troubles.set('refused', { once: true, message: '考试期间不能重做' });
  await tap('再刷一次');
  expect(screen.getByText('考试期间不能重做')).toBeVisible();

  await enter('第二单元');
  // `unitOf` counts from zero: index 1 is the second unit, the first one still unanswered here.
  expect(currentPage().query).toMatchObject({ chapterId: String(examIds.unitOf(examIds.partlyAnswered, 1)) });
});

// The second row has no units, so the exam's own id serves as the unit's and both numbers are
// equal.
test.each([
  [examIds.oneUnit, examIds.unitOf(examIds.oneUnit, 0)],
  [examIds.withoutUnits, examIds.withoutUnits],
])('the paper %i starts at %i, as soon as its units have come', async (chapterId, unitId) => {
  const release = backend().troubles.set('silent', { path: EXAM });
  // Has no `once`: these details stay refused throughout, and the start must not depend on them.
  backend().troubles.set('refused', { path: '/test-bank/chapter-detail' });
  await showPage(pageAddress(PAPER, { isMockTest: true, chapterId }));
  await tapAndWait('开始答题');
  expect(currentPage().path).toBe(PAPER);

  // The early tap is remembered: answering begins on release without another one. `topicType` then
  // carries the exam, `chapterId` the unit.
  release();
  await pass(500);
  expect(currentPage().query).toMatchObject({ chapterId: String(unitId), topicType: String(chapterId) });
});

test('a postgraduate exam goes on with its next unit, and the report after a unit opens its card', async () => {
  const { postgraduate: testId, unitOf } = examIds;
  chooseBank(bankIds.postgraduate);
  await showList(5);
  // Handed in after the list was loaded, so the list's entry is out of date and the paper has to
  // find the next unit from fresh data.
  seedHandIn(backend().world.tests, unitOf(testId, 0), { wrongEvery: 2, at: 0 });
  await tapAndWait(card('西医综合冲刺模考').getByText('进入模考'));
  await tapAndWait('开始答题');
  expect(currentPage().query).toMatchObject({
    chapterId: String(unitOf(testId, 1)),
    topicType: String(testId),
  });

  // Four questions, one choice each, before the paper is handed in.
  for (let left = 4; left > 0; left--) await choose('A');
  await tapAndWait('交卷');
  expect(currentPage().path).toBe(REPORT);
  await tapAndWait('查看答题卡');
  // The card opened from here belongs to the unit just answered, not to the whole exam.
  expect(currentPage().query.testId).toBe(String(unitOf(testId, 1)));
});

test('a postgraduate exam stays open in the list until its last unit is handed in, and is ranked', async () => {
  const { postgraduate: testId, unitOf } = examIds;
  const exam = () => card('西医综合冲刺模考');
  chooseBank(bankIds.postgraduate);
  await showList(5);
  expect(exam().getByText('排名: 0/24')).toBeVisible();
  // `entries()` pairs each unit's index with the button expected after it: with unit 0 handed in
  // the exam can still be entered, with unit 1 it is complete. The report is opened directly,
  // since the card would lead to the paper while units are left.
  for (const [unit, button] of ['进入模考', '查看答题卡'].entries()) {
    seedHandIn(backend().world.tests, unitOf(testId, unit), { wrongEvery: 2, at: 0 });
    act(() => open(REPORT, { testId }));
    await pass(500);
    await goBack();
    expect(exam().getByText(button)).toBeVisible();
  }
  // The total grows from 24 to 25 because the member now counts too, and the place is no longer 0.
  expect(exam().getByText(/^排名: [1-9]\d*\/25$/)).toBeVisible();

  await tapAndWait(exam().getByText('查看答题卡'));
  await tapAndWait('再刷一次');
  expect(exam().getByText(/^排名: 0\//)).toBeVisible();
});

test('a postgraduate bank shows places and scores, and never the units', async () => {
  chooseBank(bankIds.postgraduate);
  await showList(5);
  expect(card('西医综合全真模考').getByText(/^排名: \d+\/25$/)).toBeVisible();
  await enter('西医综合冲刺模考');
  expect(currentPage().path).toBe(PAPER);

  act(() => open(REPORT, { testId: examIds.scored }));
  await pass(500);
  expect(screen.getByText(/^正确率 75%\s+225分$/)).toBeVisible();
});

describe('opened by a link before the tab has shown', () => {
  // Runs after the outer hook and so replaces the licence bank with an empty one. `void` drops the
  // dispatched action, as Jest accepts only a promise or nothing from a hook.
  beforeEach(() => void store.dispatch(testBankActions.switchBank(new TestBank())));

  test('the list takes the bank of the link for a member who has never chosen one', async () => {
    await showList(bankIds.postgraduate);
    expect(screen.getByText('西医综合冲刺模考')).toBeVisible();
  });

  test.each([
    [pageAddress(LIST), '西医综合冲刺模考'],
    [pageAddress(PAPER, { isMockTest: true, chapterId: examIds.postgraduate }), /^类型：考研专硕/],
    [pageAddress(REPORT, { testId: examIds.scored }), '查看答题卡'],
  ])('%s restores the chosen bank and asks for no other', async (address, text) => {
    // None of the three addresses names a bank, so it can come from this stored choice alone.
    await VE.setStorage('testBankData', { topicType: bankIds.postgraduate });
    await showPage(address);
    await pass();
    expect(screen.getByText(text)).toBeVisible();
    // Compares the full record of requests: an early one for some default bank, or a repeated one,
    // fails the test.
    expect(sentTo('/simulation-test/index')).toEqual([{ test_bank_id: String(bankIds.postgraduate) }]);
  });
});

// `path` is the request that each page's invitation waits for. It fails once at loading, so the
// tap has to ask again and then share, exactly once.
test.each([
  [
    pageAddress(PAPER, { isMockTest: true, chapterId: examIds.oneUnit }),
    '邀请好友一起答',
    '/test-bank/chapter-detail',
  ],
  [pageAddress(PAPER, { chapterId: examIds.oneUnit }), '邀请好友一起答', '/test-bank/chapter-detail'],
  [pageAddress(REPORT, { testId: examIds.withoutUnits }), '邀请好友一起回答', '/test-bank/chapter-detail'],
  [pageAddress(REPORT, { testId: examIds.oneUnit }), '邀请好友一起回答', EXAM],
])('%s, whose details were refused once, invites at the first tap', async (address, button, path) => {
  chooseBank(bankIds.assistant);
  backend().troubles.set('refused', { path, once: true });
  await showPage(address);
  await tapAndWait(button);
  expect(hostStandIn.callsOf('wechatShareMiniApp')).toHaveLength(1);
});

// The same exam reads differently by bank: its own bank's list supplies the words, while elsewhere
// the title is built from name, units and questions. The third row shows a built title without a
// unit count.
test.each([
  [examIds.partlyAnswered, bankIds.licence, '【执业医师全真模考二】一起来测一测'],
  [examIds.partlyAnswered, bankIds.assistant, '【21医考二试模考冲刺二 3个单元 12题】在线模考，快上车！'],
  [examIds.answered, bankIds.licence, '【执业医师摸底测验 4题】在线模考，快上车！'],
])('the report of %i in bank %i invites with %s', async (testId, bankId, title) => {
  chooseBank(bankId);
  await showPage(pageAddress(REPORT, { testId }));
  await tap('邀请好友一起回答');
  // One inner list for each call, holding that call's arguments.
  expect(hostStandIn.callsOf('wechatShareMiniApp')).toMatchObject([
    [{ title, path: `/pages/tabbar/home?type=testpaper&id=${testId}` }],
  ]);
});
