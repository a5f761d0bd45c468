import { screen } from '@testing-library/react-native';

import { notice } from '@/platform/dialogs';
import { currentPage } from '@/platform/navigation';
import { accounts } from '@preview/accounts';
import { postIds } from '@preview/backend/seed/ids';
import { NoticeList } from '@preview/backend/seed/notices';
import { findMember } from '@preview/backend/world/members';
import { notify } from '@preview/backend/world/notices';
import { backend, loadNoPageBut, showPage, signIn } from '@testing/app';
import { sentTo, tap } from '@testing/steps';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

test.each([
  ['index', '收到的赞和收藏', '1'],
  ['index?type=constructor', '评论与@', '3'],
  ['index?type=redPack', '收到的红包', '4'],
  ['system/list', '消息通知', '5'],
  ['system/list?type=9', '问答消息', '9'],
  ['system/list?type=77', '消息通知', '77'],
])('%s is titled %s and asks for type %s', async (address, title, type) => {
  await showPage(`/pages/messages/${address}`);
  expect(screen.getByRole('heading', { name: title })).toBeVisible();
  expect(sentTo('/config/un-read-message')[0]).toEqual({ page: '1', type });
});

test("a document's review is put into words that say what to do", async () => {
  const { world } = backend();
  const subject = '你上传的资料不通过，修改后可再次提交，审核通过即可展示';
  notify(world, findMember(world, accounts.certified.id), NoticeList.datum, {
    title: '资料审核通知',
    subject,
  });
  await showPage('/pages/messages/system/list?type=6');
  expect(screen.getByText(/^资料审核通过，快点分享/)).toBeVisible();
  expect(screen.getAllByText(/^资料审核不通过，请尽快修改/)).toHaveLength(2);
});

test('following back turns every notice of that member, unless it is refused', async () => {
  await showPage('/pages/messages/index?type=follow');
  const followBack = () => screen.getAllByText('回粉');
  backend().troubles.set('refused', { path: '/user/follow', once: true, message: '不能关注' });
  await tap('回粉');
  expect([followBack().length, notice.get()?.text]).toEqual([3, '不能关注']);
  await tap('回粉');
  expect([followBack().length, notice.get()?.text]).toEqual([1, '关注成功']);
});

test('an anonymous sender and a deleted post open nothing, a case its own page', async () => {
  const path = '/pages/messages/index';
  backend().world.posts.delete(postIds.ownPost);
  loadNoPageBut(path);
  await showPage(`${path}?type=comment`);
  await tap('值班室的8号床');
  await tap(/^评论了你的笔记/);
  expect(currentPage().path).toBe(path);
  await tap(/^@了你/);
  expect(currentPage()).toMatchObject({ path: '/pages/post/illness-case-new', query: { id: '1006' } });
});
