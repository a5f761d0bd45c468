import { screen } from '@testing-library/react-native';

import { postCreated } from '@/models/postEvents';
import { readStatusCell } from '@/models/TestCell';
import { TestItem } from '@/models/TestItem';
import { notice } from '@/platform/dialogs';
import { open } from '@/platform/navigation';
import { store } from '@/store';
import { cardActions } from '@/store/card';
import { testBankActions } from '@/store/testBank';
import { accounts } from '@preview/accounts';
import { examIds, generatedIds } from '@preview/backend/seed/ids';
import { giveAnswer, Mode } from '@preview/backend/world/tests';
import { backend, showPage } from '@testing/app';
import {
  addressInFront,
  choose,
  optionOf,
  questionIdsOf,
  setUpPractice,
  solvedMarks,
} from '@testing/practice';
import { aPost } from '@testing/records';
import { happen, sentTo, swipeTo, tap, tapAndWait, touch } from '@testing/steps';

setUpPractice();

const ANALYZE = '/pages/test-bank/analyze';

describe('the analysis page', () => {
  beforeEach(() => {
    const list = [1, -1, 0, -1].map((test_status, at) => ({ test_id: 70_001 + at, test_status }));
    const fixed = [7, 4].map((test_index) =>
      TestItem.parseJson({ id: 70_000 + test_index, test_index_info: { test_index } }),
    );
    store.dispatch(testBankActions.setAnswerReport({ list }));
    store.dispatch(testBankActions.setFixedAnalyzeList(fixed));
  });

  test.each([
    ['type=3', '1/4', 4],
    ['type=3&isFalseTest=1', '2/2', 2],
    ['type=3&postId=70002&testId=70004', '4/4', 4],
    ['type=3&postId=70002&testId=9', '2/4', 4],
    ['type=4&isFalseTest=1&testId=70004', '4/2', 2],
    ['type=5&chapterId=111&isFalseTest=1', '2/3', 3],
    ['chapterId=111&mode=0', '1/8', 8],
    ['chapterId=111&mode=0&timeId=7', '1/8', 6],
    ['chapterId=701&mode=0&testId=70007', '7/25', 25],
  ])('with %s reads %s over %i slides', async (query, title, slides) => {
    await showPage(`${ANALYZE}?${query}`);
    expect(screen.getByText(title)).toBeVisible();
    expect(screen.getByTestId('pager').children).toHaveLength(slides);
    expect(screen.queryAllByText('全部题目')).toHaveLength(query.startsWith('type') ? 0 : 1);
  });

  test('shows the marks of its own mode, not those of an earlier opening', async () => {
    const testId = questionIdsOf(111)[1];
    await showPage(`${ANALYZE}?chapterId=111&mode=0&testId=${testId}`);
    expect(solvedMarks()).toEqual(['A✓', 'B✗']);
    await happen(() => open(ANALYZE, { chapterId: 111, mode: 2, testId }));
    expect(solvedMarks()).toEqual(['A✓']);
  });

  test.each([generatedIds.daily, examIds.unitOf(examIds.partlyAnswered, 0)])(
    'marks what went wrong in the test %i, which names no mode',
    async (chapterId) => {
      await showPage(`${ANALYZE}?type=5&chapterId=${chapterId}&isFalseTest=1&mode=`);
      expect(solvedMarks()).toContainEqual(expect.stringContaining('✗'));
    },
  );

  test('leaves out the explanations that a question lacks', async () => {
    const labels = () => screen.queryAllByText(/^【/).map(({ props }) => props.children);
    await showPage(`${ANALYZE}?chapterId=701`);
    expect(labels().slice(0, 4)).toEqual([
      '【答案】C',
      '【教材还原9版答案】',
      '【答案解析】',
      '【视频讲解】',
    ]);
    await swipeTo(4);
    expect(labels()).toEqual(['【答案】B']);
  });

  test('a tap that needs the question asks for one that did not come, and says why it still does not', async () => {
    const recover = backend().troubles.set('refused', { path: '/post/detail', message: '稍后再试' });
    await showPage(`${ANALYZE}?type=3`);
    await tap('收藏');
    expect(notice.get()).toMatchObject({ kind: 'text', text: '稍后再试' });
    recover();
    await tap('问大家');
    expect(solvedMarks()).not.toEqual([]);
  });

  test('shares the question in view as a web page', async () => {
    await showPage(`${ANALYZE}?chapterId=701&testId=70005`);
    await tapAndWait('分享');
    await tapAndWait('朋友圈');
    expect(hostStandIn.callsOf('wechatShareWebpage').flat()).toMatchObject([
      {
        description: '二尖瓣狭窄最典型的杂音是',
        webpageUrl: expect.stringMatching(/\/test\/70005$/),
        scene: 1,
      },
    ]);
  });
});

test("a question's community list follows its filter, and loads again when a post is published", async () => {
  await showPage('/pages/test-bank/single-analyze?testId=70001&isShowNext=0');
  expect(screen.getByText(/加做右胸导联？/)).toBeVisible();
  await tap('待回答');
  expect(screen.getByText('哎呦，暂无内容哦～')).toBeVisible();
  await happen(() => postCreated.tell(aPost()));
  const firstPages = sentTo('/test-bank/question-list').filter(({ page }) => page === '1');
  expect(firstPages.map(({ type }) => type)).toEqual(['1', '2', '2']);
});

describe('the single-question mode', () => {
  const SINGLE = '/pages/test-bank/single-answer?chapterId=701&testId=';
  const JUDGE = '/test-bank/hand-simple-mode';

  beforeEach(() => {
    const cells = [1, 2, 3].map((test_index) =>
      readStatusCell({ relation_id: 70_000 + test_index, test_index }),
    );
    store.dispatch(cardActions.setCardList(cells));
  });

  test.each([
    [70_001, ['A', 'C'], ['C'], ['C✓'], 1],
    [70_001, ['A'], ['A'], ['A✗', 'C✓'], 1],
    [70_003, ['B', 'A'], ['B', 'A'], ['A✓', 'B✗', 'C✓'], 0],
  ])('judges question %i after the taps %j', async (testId, taps, letters, marks, nextButtons) => {
    await showPage(SINGLE + testId);
    await choose(...taps);
    await tap('提交答案');
    expect(sentTo(JUDGE)).toEqual([{ chapter_id: '701', test_id: String(testId), user_options: letters }]);
    expect(solvedMarks()).toEqual(marks);
    expect(screen.queryAllByText('下一题')).toHaveLength(nextButtons);
  });

  test.each([
    [Mode.exam, ['提交答案', []]],
    [Mode.single, [undefined, ['A✗', 'C✓']]],
  ])('of a question that was answered in mode %i shows %j', async (mode, [button, marks]) => {
    const sitting = { memberId: accounts.certified.id, chapterId: 701, mode };
    giveAnswer(backend().world.tests, sitting, { questionId: 70_001, letters: ['A'] });
    await showPage(`${SINGLE}70001`);
    expect([screen.queryByText('提交答案')?.props.children, solvedMarks()]).toEqual([button, marks]);
  });

  test('drops a choice at a swipe, but not one whose sending has failed', async () => {
    const checkedAfterSwipe = async () => {
      await swipeTo(1);
      await swipeTo(0);
      return optionOf('B').props.accessibilityState.checked;
    };
    await showPage(`${SINGLE}70001`);
    await choose('B');
    expect(await checkedAfterSwipe()).toBe(false);
    await tap('提交答案');
    expect(notice.get()?.text).toBe('请选择答案');

    backend().troubles.set('refused', { path: JUDGE, once: true });
    await choose('B');
    await tap('提交答案');
    expect(notice.get()?.text).toBe('提交失败,请稍后重试');
    expect(await checkedAfterSwipe()).toBe(true);
    await tap('提交答案');
    expect(solvedMarks()).toEqual(['B✗', 'C✓']);
  });

  test('a double tap on "提交答案" or "下一题" turns no question past the reader', async () => {
    await showPage(`${SINGLE}70001`);
    await choose('A');
    await touch('提交答案');
    await touch('下一题', 250);
    expect(screen.getByText('1/3')).toBeVisible();
    const next = screen.getByText('下一题');
    await touch(next);
    await touch(next, 250);
    expect(screen.getByText('2/3')).toBeVisible();
  });

  test('judges each question once and by itself, also when its verdict is late', async () => {
    const respond = backend().troubles.set('silent', { path: JUDGE });
    await showPage(`${SINGLE}70001`);
    for (const slot of [0, 1, 0]) {
      await swipeTo(slot);
      await choose('A');
      await tap('提交答案');
    }
    expect(sentTo(JUDGE).map(({ test_id }) => test_id)).toEqual(['70001', '70002']);

    await swipeTo(2);
    await happen(respond);
    expect(solvedMarks()).toEqual([]);
    await swipeTo(0);
    expect(solvedMarks()).toEqual(['A✗', 'C✓']);
  });

  test.each([
    [70_001, 70_002],
    [70_009, 70_001],
  ])('goes on from the analysis of %i with %i', async (testId, nextId) => {
    await showPage(`/pages/test-bank/single-analyze?chapterId=701&testId=${testId}`);
    await tap('下一题');
    expect(addressInFront()).toBe(SINGLE + nextId);
  });
});
