/*
 * Checks the report pages, the answer card and the remaining questions by rendering whole pages
 * against the preview backend. What a page reads, such as the stored hand-in, the saved record or
 * the open chapter, has to be in place before showPage. The tests then tap by visible text and
 * compare the cells, the requests sent or the query of the page they land on. Fake timers, a
 * sign-in and a chosen bank precede every test.
 */
import { screen } from '@testing-library/react-native';

import type { JsonRecord } from '@/base/fields';
import { TestBank } from '@/models/TestBank';
import { TestChapter } from '@/models/TestChapter';
import { TestItem } from '@/models/TestItem';
import { notice } from '@/platform/dialogs';
import { currentPage, pageAddress } from '@/platform/navigation';
import { VE } from '@/platform/storage';
import { store } from '@/store';
import { testBankActions } from '@/store/testBank';
import { accounts } from '@preview/accounts';
import { BUSY_MESSAGE } from '@preview/backend/frame/troubles';
import { chapterIds, generatedIds } from '@preview/backend/seed/ids';
import { findChapter } from '@preview/backend/world/tests';
import { backend, showPage, signIn } from '@testing/app';
import { pass, sentTo, tap, tapAndWait } from '@testing/steps';

import { testAnswerChoose } from '../grid/testAnswerChoose';
import { teamInvitation } from '../records/invitation';

const REPORT = '/pages/test-bank/result';
const GENERATED = '/pages/test-bank/smart-test-result';

/**
 * Gives three consecutive ids that are right, unanswered and wrong in turn: 70001 has status 1,
 * 70002 has 0 and 70003 has -1. The middle one is what the filter on answered cells must drop.
 */
const list = [1, 0, -1].map((test_status, position) => ({ test_id: 70_001 + position, test_status }));

function handIn(changes?: JsonRecord) {
  const report = { test_count: 2, correct_count: 1, correct_rate: 50, test_time_id: 77, list, ...changes };
  store.dispatch(testBankActions.setAnswerReport(report));
}

const cells = () =>
  screen
    .queryAllByLabelText(/^第\d+题/)
    .map((cell) => cell.props['aria-label'] ?? cell.props.accessibilityLabel);

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
  store.dispatch(
    testBankActions.switchBank(TestBank.parseJson({ id: 1, name: '临床', wrong_book: '执业医师' })),
  );
});

describe('the report of a practice', () => {
  // The last column holds the attempt ids sent when asking for cell states. Code 1 asks for
  // attempt 77, a missing code counts as a chapter and asks with an empty id, and 4 asks nothing
  // because the hand-in has its own list. The unknown 9 also asks with an empty id, yet still
  // passes 77 on to the analysis.
  test.each([
    [1, '查看错题解析', { type: '1', isFalseTest: '1', timeId: '77' }, ['77']],
    [undefined, '查看全部解析', { type: '2', timeId: '' }, ['']],
    [4, /^第3题/, { type: '3', testId: '70003', timeId: '77' }, []],
    [9, '查看全部解析', { type: '9', timeId: '77' }, ['']],
  ])('with the code %s leads by %s to the analysis %j', async (reportType, target, query, attempts) => {
    handIn();
    await showPage(pageAddress(REPORT, { reportType, mode: 0 }));
    expect(sentTo('/test-bank/chapter-test-status').map(({ test_time_id }) => test_time_id)).toEqual(
      attempts,
    );
    await tapAndWait(target);
    expect(currentPage().query).toEqual({ chapterId: '111', mode: '0', ...query });
  });

  // With 2 of 2 correct the counts match as texts, which removes the second button; the cells
  // still follow the list and not the counts.
  test('lists only what was answered, and has no second button when all of it was right', async () => {
    handIn({ correct_count: 2 });
    await showPage(pageAddress(REPORT, { reportType: 3 }));
    expect(cells()).toEqual(['第1题 正确', '第3题 错误']);
    expect(screen.queryByText('返回错题本')).toBeNull();
  });

  test('without a hand-in shows its frame and both buttons', async () => {
    await showPage(pageAddress(REPORT, { reportType: 3 }));
    expect(screen.getByText('%')).toBeVisible();
    expect(screen.getByText('返回错题本')).toBeVisible();
  });
});

describe('the answer card', () => {
  const CARD = '/pages/test-bank/card';

  test('switches to the wrong questions, and stores all of them for the single mode', async () => {
    await showPage(pageAddress(CARD, { chapterId: chapterIds.begun, mode: 0 }));
    await tap('查看错题');
    expect(cells()).toEqual(['第2题 错误', '第4题 错误', '第6题 错误']);
    expect(store.getState().card.cardList).toHaveLength(8);
    await tapAndWait(/^第4题/);
    expect(currentPage().query).toMatchObject({ timeId: '', mode: '0', isFalseTest: '1' });
  });

  // The refusal applies to one request, so the first tap has to stay on the card and the second,
  // unhindered, opens the answer page.
  test('of a daily practice starts it again only once the server has cleared it', async () => {
    await showPage(pageAddress(CARD, { chapterId: generatedIds.daily, isDaily: 1, topicType: 1 }));
    expect(screen.queryByText('查看错题')).toBeNull();
    backend().troubles.set('refused', { once: true });
    await tapAndWait('重做');
    expect(currentPage().path).toBe(CARD);
    await tapAndWait('重做');
    expect(currentPage().path).toBe('/pages/test-bank/answer');
  });

  test.each([
    ['1', 1],
    ['', 0],
  ])(
    'the remaining questions leave out the running card, and with isTest "%s" turn %i times',
    async (isTest, turns) => {
      // Only the seventh and eighth questions of the seeded chapter matter: the seventh is
      // answered in the store below, which leaves the eighth as the single open cell.
      const [, , , , , , seventh, eighth] = findChapter(backend().world.tests, chapterIds.begun).questionIds;
      const testItem = TestItem.parseJson({ id: seventh });
      store.dispatch(testBankActions.chooseChapter(TestChapter.parseJson({ id: chapterIds.begun })));
      store.dispatch(
        testBankActions.answerOneTest({ testItem, selectedOptionIndex: 0, selectedOptionIndexes: [] }),
      );
      // Collects the ids that are announced on a tap; slice(0, turns) then expects the eighth id
      // for one turn and an empty list for none.
      const turnedTo: string[] = [];
      const stop = testAnswerChoose.hear((id) => void turnedTo.push(id));

      await showPage(pageAddress('/pages/test-bank/remain', { isTest, mode: 0 }));
      expect(cells()).toEqual(['第8题 未作答']);
      await tap(/^第8题/);
      stop();
      expect(turnedTo).toEqual([String(eighth)].slice(0, turns));
    },
  );
});

describe('the report of a generated test', () => {
  const scanned = (userId: number) =>
    pageAddress(GENERATED, { pageType: 1, chapterId: generatedIds.daily, userId });

  // A record counts if its tagId is the chapter's and its userId is absent or the expected one. In
  // the failing rows the figures stay hidden, but the ten cells appear all the same, since they do
  // not come from the record.
  test.each([
    [{ tagId: generatedIds.daily, correctRate: '80' }, true],
    [{ tagId: generatedIds.daily + 1, correctRate: '80' }, false],
    [{ tagId: generatedIds.daily, correctRate: '80', userId: accounts.certified.id }, true],
    [{ tagId: generatedIds.daily, correctRate: '80', userId: accounts.admin.id }, false],
    ['another shape', false],
  ])('with %j stored shows figures: %s', async (stored, shows) => {
    await VE.setStorage('daily-record-item', stored);
    await showPage(scanned(accounts.certified.id));
    expect(['正确率 80%', '累计打卡1天', '保存报告'].map((text) => !!screen.queryByText(text))).toEqual([
      shows,
      shows,
      shows,
    ]);
    expect(cells()).toHaveLength(10);
  });

  test('of another member leads to the test bank', async () => {
    await showPage(scanned(accounts.admin.id));
    await pass(500);
    expect(currentPage().path).toBe('/pages/test-bank/index');
  });

  // A tap on a cell gives type 3 alone and 5 in a team, the button for wrong questions 5 and 6;
  // only the cell passes on mode 0.
  test.each([
    [0, /^第1题/, { type: '3', testId: '70001', mode: '0' }],
    [1, /^第1题/, { type: '5', testId: '70001', mode: '0' }],
    [0, '查看错题解析', { type: '5', isFalseTest: '1', mode: '' }],
    [1, '查看错题解析', { type: '6', isFalseTest: '1', mode: '' }],
  ])('with isTeam %i leads by %s to the analysis %j', async (isTeam, target, query) => {
    handIn();
    await showPage(pageAddress(GENERATED, { chapterId: generatedIds.team, isTeam }));
    await tapAndWait(target);
    expect(currentPage().query).toEqual({ chapterId: String(generatedIds.team), timeId: '77', ...query });
  });

  test('does not call the test drawn at random until the server has said so', async () => {
    handIn();
    const respond = backend().troubles.set('silent', { path: '/test-bank/chapter-detail' });
    await showPage(pageAddress(GENERATED, { chapterId: generatedIds.daily }));
    expect(screen.getByText('系统: ')).toBeVisible();
    respond();
    await pass();
    expect(screen.getByText('系统: 全部随机')).toBeVisible();
  });

  // The trouble is set after the page has loaded, so that the single refusal meets the request for
  // the QR code.
  test.each([0, 1])('with isTeam %i opens no poster without its QR code, and says why', async (isTeam) => {
    handIn();
    await showPage(pageAddress(GENERATED, { chapterId: generatedIds.team, isTeam }));
    backend().troubles.set('refused', { once: true });
    await tap('保存报告');
    expect(notice.get()?.text).toBe(BUSY_MESSAGE);
    expect(screen.queryByText('扫码跟我一起答题')).toBeNull();
    await tap('保存报告');
    expect(screen.getByText('扫码跟我一起答题')).toBeOnTheScreen();
  });

  test.each([
    ['2021-03-04 08:00:00', '03.04'],
    ['2021.12.10', '12.10'],
    ['昨天', ''],
  ])('invites with the date %s as "%s"', (date, shown) => {
    expect(teamInvitation('内科', date, '20').title).toBe(`【内科${shown}】试卷共20题，快上车一起答题吧～`);
  });
});
