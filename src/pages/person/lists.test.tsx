import { act, screen, within } from '@testing-library/react-native';

import { commentDeleted } from '@/models/Comment';
import { Post } from '@/models/Post';
import { User } from '@/models/User';
import { open } from '@/platform/navigation';
import { noteChange } from '@/services/changes';
import { accounts } from '@preview/accounts';
import { findCircle } from '@preview/backend/world/circles';
import { addMember } from '@preview/backend/world/members';
import { backend, showPage, signIn } from '@testing/app';
import { listedIds, onlyList, reachEnd } from '@testing/lists';
import { goBack, move, pass, sentTo, tap } from '@testing/steps';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

test('the four lists of questions load at once, and an unknown tab is the first', async () => {
  await showPage('/pages/person/qa?tabId=9');
  expect(screen.getByRole('tab', { name: '提问' })).toBeSelected();
  expect(sentTo('/user/trends').filter(({ page }) => page === '1')).toEqual([
    { user_id: '105', page: '1', type: '4' },
    { user_id: '105', page: '1', type: '3' },
  ]);
  expect(sentTo('/questions/user-followed')[0]).toEqual({ user_id: '105', page: '1' });
  expect(sentTo('/post/collect-list')[0]).toEqual({ page: '1', type: '7' });
});

test("another member's follow list shows whom the viewer follows", async () => {
  await showPage('/pages/person/follow-list?userId=1');
  await reachEnd();
  const members: { id: string; isFollow: boolean }[] = onlyList().data;
  expect(members.filter(({ isFollow }) => isFollow).map(({ id }) => Number(id) % 2)).not.toContain(0);
  expect(screen.getAllByText('+ 关注').length).toBeGreaterThan(0);
});

test('an unfollowed member stays in the own list', async () => {
  await showPage('/pages/person/follow-list');
  await tap('已关注');
  expect(screen.getAllByText('+ 关注')).toHaveLength(1);
  expect(sentTo('/user/un-follow')).toHaveLength(1);
});

test('the followed questions ask for their next page, without a user id', async () => {
  await showPage('/pages/person/daka-list');
  await tap('我关注的');
  await reachEnd();
  expect(sentTo('/questions/user-followed').slice(0, 2)).toEqual([{ page: '1' }, { page: '2' }]);
});

test("a sub-tab takes no other's response, and drops a deleted post", async () => {
  const release = backend().troubles.set('silent', { path: '/post/collect-list', once: true });
  await showPage('/pages/person/daka-list?enterType=4');
  await tap('病例');
  release();
  await pass();
  const [first, ...others]: Post[] = onlyList().data;
  expect(others.map(({ isIllnessCase }) => isIllnessCase)).toEqual([true, true]);
  act(() => first && Post.NotifyPostDeleted(first));
  expect(onlyList().data).toEqual(others);
});

test("a discussion's case is liked at once, and shared without a picture", async () => {
  await showPage('/pages/person/daka-list?enterType=6');
  await tap('我参与的');
  expect([screen.getAllByText('参与了讨论').length, screen.getAllByText('去讨论').length]).toEqual([3, 2]);
  await tap('点赞');
  expect(screen.getAllByLabelText('取消点赞')).toHaveLength(1);
  await tap('分享');
  expect(Object.keys(hostStandIn.callsOf('wechatShareMiniApp')[0]?.[0] ?? {})).toEqual(['title', 'path']);
});

test('a friend who is no longer followed leaves a long list at the return', async () => {
  const { members } = backend().world;
  const own = accounts.certified.id;
  for (let count = 0; count < 40; count++) {
    members.get(own)?.follows.add(addMember(backend().world, { follows: new Set([own]) }).id);
  }
  await showPage('/pages/person/friend-list');
  for (let page = 2; page <= 4; page++) await reachEnd();
  const [first] = listedIds();
  await move(() => open('/pages/person/mineDetails', { userId: first }));
  await tap('已关注');
  await goBack();
  expect(listedIds()).not.toContain(first);
});

test('a deleted opinion leaves the discussions', async () => {
  await showPage('/pages/person/daka-list?enterType=6');
  await tap('我参与的');
  const [first, ...others] = onlyList().data;
  act(() => commentDeleted.tell({ comment: first.opinion, isChildren: false }));
  expect(onlyList().data).toEqual(others);
});

test('a rank offers more until all its members are there', async () => {
  await showPage('/pages/person/daka-list?enterType=5');
  const cells = screen.getAllByTestId('rank-cell');
  const rank = within(cells.find((cell) => within(cell).queryByText('21天')) ?? screen.root);
  await tap(rank.getByText('查看更多'));
  expect(rank.getAllByRole('button')).toHaveLength(10);
  expect(rank.queryByText('查看更多')).toBeNull();
});

test('a rank that is new at a return takes no members of another', async () => {
  await showPage('/pages/person/daka-list?enterType=5');
  await move(() => open('/pages/scan/index'));
  const circle = findCircle(backend().world, Number(sentTo('/post/check-in/rank-days')[0]?.check_type));
  circle.members.set(accounts.certified.id, { days: 999 });
  noteChange();
  await goBack();
  const [first = screen.root] = screen.getAllByTestId('rank-cell');
  expect(first).toHaveTextContent(`999天已打卡1人${User.currentUser?.nickName}`);
});

test('an unknown kind loads nothing', async () => {
  await showPage('/pages/person/daka-list?enterType=constructor');
  expect(screen.getByRole('heading', { name: '打卡' })).toBeVisible();
  expect(backend().requests).toEqual([]);
});
