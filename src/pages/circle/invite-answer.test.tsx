import { act, screen } from '@testing-library/react-native';

import { Post } from '@/models/Post';
import { postDeleted } from '@/models/postEvents';
import { pageAddress } from '@/platform/navigation';
import { postIds } from '@preview/backend/seed/ids';
import { showPage, signIn } from '@testing/app';
import { listedIds } from '@testing/lists';
import { pass, sentTo, tap } from '@testing/steps';

const PATH = '/pages/circle/invite-answer';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

test.each([
  [{}, '为你推荐', '1'],
  [{ initPage: 1 }, '邀请回答', '2'],
  [{ initPage: 1, tabId: '05' }, '我关注的', '5'],
  [{ initPage: 2, tabId: 77 }, '等待回答', '3'],
  [{ initPage: 9 }, '为你推荐', '1'],
  [{ initPage: 'x' }, '为你推荐', '1'],
])('with %j it opens at %s and loads that tab alone', async (query, name, type) => {
  await showPage(pageAddress(PATH, query));
  await pass();
  expect(screen.getByRole('tab', { name })).toBeSelected();
  const firstPages = sentTo('/invite-qa/tab-post').filter(({ page }) => page === '1');
  expect(firstPages).toEqual([{ type, check_info_id: '0', page: '1' }]);
});

test('a pushed question stands first and once, until it is deleted', async () => {
  await showPage(pageAddress(PATH, { postId: postIds.question }));
  await pass();
  expect(listedIds().lastIndexOf(String(postIds.question))).toBe(0);

  act(() => postDeleted.tell(Post.parseJson({ id: postIds.question })));
  expect(listedIds()).not.toContain(String(postIds.question));
});

test('a tab without questions says so', async () => {
  await signIn('sub');
  await showPage(pageAddress(PATH, { postId: postIds.question }));
  await tap('我关注的');
  expect(screen.getByText('哎呦，暂无内容哦～')).toBeOnTheScreen();
});
