import { screen, within } from '@testing-library/react-native';

import { back, currentPage, open } from '@/platform/navigation';
import { store } from '@/store';
import { circleIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { listedIds, reachEnd } from '@testing/lists';
import { move, pass, sentTo, tap } from '@testing/steps';

beforeEach(() => jest.useFakeTimers());

test('a member without a department must join one, and keeps the choice through a refusal', async () => {
  await signIn('sub');
  await showPage('/pages/circle/doctor-circle');
  await pass();
  await tap('儿科');
  backend().troubles.set('refused', { path: '/check-info/user-add', once: true });
  await tap('确定');
  await tap('确定');
  await pass();

  const join = { check_info_ids: [circleIds.paediatrics] };
  expect(sentTo('/check-info/user-add')).toEqual([join, join]);
  expect(screen.queryByText('选择科室圈并加入')).toBeNull();
  expect(screen.getByText('已加入的小组')).toBeOnTheScreen();
});

test('a return to the departments asks for their feed anew', async () => {
  await signIn();
  await showPage('/pages/circle/doctor-circle');
  await pass();
  await reachEnd();
  const posts = listedIds();
  await move(() => open('/pages/scan/index'));
  await move(back);
  expect(sentTo('/circle/posts').map(({ page }) => page)).toEqual(['1', '2', '1', '2']);
  expect(listedIds()).toEqual(posts);
});

test('the directory leaves out a refused section, and opens only the circles that are open', async () => {
  await signIn();
  backend().troubles.set('refused', { path: '/circle-list', once: true });
  await showPage('/pages/circle/circle');
  await pass();
  expect(screen.getAllByRole('heading', { name: /..小组/ }).map(({ props }) => props.children)).toEqual([
    '科室小组',
    '考试小组',
  ]);

  await tap('敬请期待');
  expect(currentPage().path).toBe('/pages/circle/circle');
  await tap(within(screen.getByTestId('circle:考研英语打卡站')).getByText('进入小组'));
  expect(currentPage().path).toBe('/pages/station/old-index');
});

test('the practical skills are kept for their question bank, also when no class comes to show them', async () => {
  await signIn();
  backend().troubles.set('refused', { path: '/operating/list' });
  await showPage('/pages/circle/skill');
  await pass();
  expect(store.getState().skill.skills.map(({ testType }) => testType)).toEqual([
    '12',
    '13',
    '14',
    undefined,
  ]);
  expect(screen.queryByText(/病例分析|加载中/)).toBeNull();
});
