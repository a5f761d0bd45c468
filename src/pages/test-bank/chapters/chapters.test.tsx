import { screen, within } from '@testing-library/react-native';

import { notice } from '@/platform/dialogs';
import { currentPage, open } from '@/platform/navigation';
import { pressBackKey } from '@/platform/navigation/backKey';
import { chapterIds } from '@preview/backend/seed/ids';
import { seedHandIn } from '@preview/backend/seed/tests';
import { addChapter } from '@preview/backend/world/tests';
import { backend, showPage, signIn } from '@testing/app';
import { addressInFront, setUpPractice } from '@testing/practice';
import { goBack, happen, move, sentTo, tap, tapAndWait } from '@testing/steps';

setUpPractice();

const CHAPTER = '/pages/test-bank/chapter';
const CLEAR = '/test-bank/clear-wrong';

const inCard = (name: string, words: string) => within(screen.getByLabelText(name)).getByText(words);

test.each([
  ['连续刷题', '继续刷题', 'answer?chapterId=111&mode=0&topicType=1'],
  ['连续刷题', '错题重做', 'wrong-reform?chapterId=111&mode=0'],
  ['连续刷题', '错题解析', 'card?chapterId=111&leftover=2&isShowWrong=1&mode=0'],
  ['单题练习', '开始练习', 'card?chapterId=111&leftover=8&mode=1&isSingle=1'],
  ['单题练习', '错题重做', 'chapter?topicType=1'],
  ['考试模式', '开始考试', 'test-answer?chapterId=111&mode=2'],
  ['考试模式', '考试回顾', 'card?chapterId=111&leftover=8&isShowWrong=0&mode=2&isShowWrongModeBtn=0'],
  ['看题模式', '查看解析', 'card?chapterId=111&leftover=2&mode=3'],
])('%s: %s leads to %s', async (card, button, address) => {
  await showPage(`${CHAPTER}?topicType=1`);
  await tapAndWait(inCard(card, button));
  expect(addressInFront()).toBe(`/pages/test-bank/${address}`);
});

test('a finished chapter is cleared before it is practised again, and stays closed if that fails', async () => {
  await showPage(`${CHAPTER}?testId=${chapterIds.finished}`);
  backend().troubles.set('refused', { path: CLEAR, once: true });
  await tapAndWait('继续刷题');
  await tapAndWait('清空');
  expect([notice.get()?.text, currentPage().path]).toEqual(['清除失败,请稍后重试', CHAPTER]);

  await tapAndWait('继续刷题');
  await tapAndWait('清空');
  expect(sentTo(CLEAR).map(({ mode }) => mode)).toEqual([[0], [0]]);
  expect(screen.getByText('1/6')).toBeVisible();
});

test('an exam is cleared once, and does not open over another page', async () => {
  const respond = backend().troubles.set('silent', { path: CLEAR });
  await showPage(CHAPTER);
  await tap('开始考试');
  await tap('开始考试');
  await happen(() => open('/pages/test-bank/checklist'));
  await happen(respond);
  expect([sentTo(CLEAR), currentPage().path]).toEqual([
    [{ chapter_id: '111', mode: [2] }],
    '/pages/test-bank/checklist',
  ]);
});

test.each([
  [CHAPTER, [0, 2, 1, 3], '已答0题'],
  ['/pages/test-bank-new/chapter', undefined, '已答0题'],
])('"清空重做" on %s sends the modes %j, says so, and then reads %s', async (address, mode, answered) => {
  const respond = backend().troubles.set('silent', { path: CLEAR });
  await showPage(address);
  await tapAndWait('清空重做');
  await tapAndWait('确定重来');
  await tapAndWait('不重来');
  await happen(pressBackKey, 600);
  expect(screen.getByText('不重来')).toBeOnTheScreen();

  const respondWithCounts = backend().troubles.set('silent', { path: '/test-bank/chapter-detail-list' });
  await happen(respond);
  expect(sentTo(CLEAR)).toEqual([{ chapter_id: '111', mode }]);
  expect(notice.get()).toMatchObject({ kind: 'success', text: '清除成功' });
  expect(screen.queryByText('不重来')).toBeNull();
  await happen(respondWithCounts);
  expect(inCard('连续刷题', answered)).toBeVisible();
});

test('the counts after a return are not lost to those that were asked for after "清空重做"', async () => {
  const hold = () => backend().troubles.set('silent', { path: '/test-bank/chapter-detail-list', once: true });
  await showPage(CHAPTER);
  await tapAndWait('清空重做');
  const respond = hold();
  await tapAndWait('确定重来');
  await move(() => open('/pages/test-bank/checklist'));
  const respondToReturn = hold();
  await goBack();
  await happen(respond);
  seedHandIn(backend().world.tests, 111, { wrongEvery: 2, at: 0 });
  await happen(respondToReturn);
  expect(inCard('连续刷题', '已答8题')).toBeVisible();
});

test('the chapter that the server miscounts has 116 questions in the contents and in every mode', async () => {
  addChapter(backend().world.tests, {
    id: 1431,
    name: '总论',
    bankId: 1,
    parentId: chapterIds.internalMedicine,
    questionIds: [70_001],
  });
  await showPage('/pages/test-bank/contents');
  expect(screen.getByText('共116题')).toBeVisible();
  await tapAndWait('开始答题');
  expect(currentPage().query).toMatchObject({ testId: '1431', chapterNumName: '第六章' });
  expect(screen.getAllByText('共116题')).toHaveLength(4);
});

test.each([
  ['certified', '暂无题目'],
  ['uncertified', '创建名片'],
] as const)('a chapter without questions gives the %s account "%s"', async (account, words) => {
  await signIn(account);
  await showPage('/pages/test-bank/contents');
  await tap(screen.getAllByText('开始答题')[3] ?? '');
  expect(screen.getByText(words)).toBeOnTheScreen();
  expect(currentPage().path).toBe('/pages/test-bank/contents');
});
