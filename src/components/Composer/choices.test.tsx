/*
 * Drives real pages to show that composers lying above one another do not share what was entered
 * or chosen. Each test fills one composer, pushes another of the same kind above it, enters
 * something different there, and goes back to find the first as it was. Choices are kept per page,
 * and a chooser finds them through the page that opened it.
 */
import { screen } from '@testing-library/react-native';

import { asAddress, back, open } from '@/platform/navigation';
import { postIds } from '@preview/backend/seed/ids';
import { showPage, signIn } from '@testing/app';
import { postsSent } from '@testing/composer';
import { goBack, move, tap, tapAndWait, type } from '@testing/steps';

// The home tab lies below every page here and is not what is tested.
jest.mock('@/pages/tabbar/home', () => ({ __esModule: true, default: () => null }));

const ANSWER = '写一个回答';
const TEXT = '记录学习工作...';

const textOf = (box: string) => screen.getByLabelText(box).props.value;
const push = (address: string) => move(() => open(asAddress(address)));

beforeEach(async () => {
  await signIn();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test('an answer keeps its text and its question while another question is answered above it', async () => {
  const content = '先看节律，再看心率和电轴';
  await showPage(`/pages/post/user-question?postId=${postIds.question}`);
  await tapAndWait('写回答');
  await type(ANSWER, content);

  await push(`/pages/post/user-question?postId=${postIds.ownQuestion}`);
  await tapAndWait('写回答');
  expect(textOf(ANSWER)).toBe('');
  await type(ANSWER, '另一个问题的回答');
  // Leaves two pages in one step: the second composer and the question below it.
  await move(() => back(2));

  expect(textOf(ANSWER)).toBe(content);
  await tap('确定发布');
  // The id is checked along with the text, since the answer must still belong to the first
  // question.
  expect(postsSent()).toMatchObject([{ type: 3, question_id: String(postIds.question), content }]);
});

test('a chooser hands back to the composer that has opened it, and to no other', async () => {
  await showPage('/pages/create/home-create');
  await type(TEXT, '甲');
  await tap('# 规培第一年');

  await push('/pages/create/home-create?createType=1');
  expect(screen.queryByText('已选')).toBeNull();
  await tapAndWait('@ 提醒谁看');
  await tapAndWait('周明远');
  expect(textOf(TEXT)).toBe(' @周明远 ');
  await tapAndWait('更多话题');
  await tap('# 读片心得');
  await tapAndWait('确定');
  await goBack();

  expect(textOf(TEXT)).toBe('甲');
  expect(screen.getByText('已选')).toBeVisible();
  // The topic confirmed above went to the second composer only; the first still has the one chosen
  // before the push.
  expect(screen.queryByText('# 读片心得')).toBeNull();
});

test('a case keeps its diseases while another case is written above it, also above its disease picker', async () => {
  await showPage('/pages/create/add-case2?id=8');
  await tapAndWait('添加疾病');
  await tap('高血压');

  // The first picker is still open and unconfirmed here, so the second case lies above a picker,
  // not above a composer.
  await push('/pages/create/add-case2?id=9');
  expect(screen.queryByText('高血压')).toBeNull();
  await tapAndWait('添加疾病');
  await tap('急性心肌梗死');
  // Closes the second picker and its case, which brings the first picker back to the front to be
  // confirmed.
  await move(() => back(2));
  await tapAndWait('确定');

  expect(screen.getByText('高血压')).toBeVisible();
  expect(screen.queryByText('急性心肌梗死')).toBeNull();
});
