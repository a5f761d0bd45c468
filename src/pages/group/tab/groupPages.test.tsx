/*
 * Drives the group pages as a user would: a test shows a page by its address, taps and types by
 * the visible Chinese words, then checks the screen, the requests sent or the preview backend's
 * world. The shared `beforeEach` puts fake timers in place and signs in, and a test that needs
 * another account signs in again. `backend().troubles.set` decides how requests fail: refused,
 * silent until the returned function is called, or halfway. With a `path` it concerns that
 * endpoint alone, so the rest of the page loads normally.
 */
import { fireEvent, screen, within } from '@testing-library/react-native';

import { Post } from '@/models/Post';
import { notice } from '@/platform/dialogs';
import { files } from '@/platform/files';
import { List } from '@/platform/List';
import { currentPage, open } from '@/platform/navigation';
import { store } from '@/store';
import { accounts } from '@preview/accounts';
import { circleIds } from '@preview/backend/seed/ids';
import { PostType } from '@preview/backend/world/posts';
import { backend, showPage, signIn } from '@testing/app';
import { goBack, move, pass, sentTo, tap, tapAndWait, type } from '@testing/steps';

import { groupTabRefresh } from './events';

/**
 * The default account stands differently to each of the three: it created `ecg`, administers
 * `nightShift` and is neither in `tiny`. The profile tests depend on these roles.
 */
const { ecg, nightShift, tiny } = circleIds;
const NAME_FIELD = '设置小组名称 10字以内';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

/**
 * Reads the props afresh at each call. Rows or callbacks kept from an earlier call belong to an
 * earlier render and would miss later changes.
 */
const list = () => (screen.UNSAFE_getAllByType(List)[0] ?? screen.UNSAFE_getByType(List)).props;

describe('the group tab', () => {
  const TAB = '/pages/tabbar/group';

  // `defaultPage=1` opens the discoveries even for an account that otherwise starts on its own
  // groups, while 7, which matches no tab, has the same result as an empty query.
  test.each([
    ['certified', '', '我的小组'],
    ['certified', 'defaultPage=1', '发现小组'],
    ['certified', 'defaultPage=7', '我的小组'],
    ['sub', '', '发现小组'],
  ] as const)('opens for %s with "%s" on %s', async (account, query, name) => {
    await signIn(account);
    await showPage(`${TAB}?${query}`);
    expect(screen.getByRole('tab', { name })).toBeSelected();
  });

  test('of many groups it shows seven, with their roles, and the way to all', async () => {
    await signIn('main');
    await showPage(TAB);
    const tiles = within(screen.getByLabelText('我的小组')).getAllByRole('button');
    // Counts every button in the block, so the seven groups account for only part of the ten.
    expect(tiles).toHaveLength(10);
    expect(tiles[5]).toHaveTextContent('组长外科基本功打卡');

    await tap('全部小组');
    expect(within(screen.getByLabelText('我的管理')).getAllByText('进入小组')).toHaveLength(2);
  });

  test('each feed type keeps its posts, also through a deletion; a pull-down reloads the shown one', async () => {
    // Lists the feed types in the order in which their first pages were requested; requests for
    // further pages are dropped by the empty array.
    const firstPages = () =>
      sentTo('/circle/posts').flatMap((sent) => (sent.page === '1' ? [sent.type] : []));
    await showPage(TAB);
    const [first, second] = list().data;
    await tap('最近回复');
    // The deletion is told while the other feed is shown, so the hidden list has to hear it too.
    await move(() => Post.NotifyPostDeleted(first));
    await move(groupTabRefresh.tell);
    await tap('最新推荐');
    // `toBe` compares identity: the second post moved up in the kept list and was not fetched
    // again.
    expect(list().data[0]).toBe(second);
    // '0' comes from opening the tab, the first '1' from switching to the empty feed and the
    // second '1' from the pull-down. Switching back adds nothing, because that feed still has its
    // posts.
    expect(firstPages()).toEqual(['0', '1', '1']);
  });

  test('a pull-down reloads both pages, and a refusal leaves them as they are', async () => {
    await showPage(TAB);
    // Visiting the discoveries and coming back means that both pages have been shown before the
    // pull-down, which must reach the hidden one as well.
    await tap('发现更多');
    await tap(screen.getByRole('tab', { name: '我的小组' }));
    // Empties the log in place, so that the requests of the first load can't satisfy the checks
    // below.
    backend().requests.length = 0;
    backend().troubles.set('refused');
    await move(() => list().refreshControl.props.onRefresh());
    for (const path of [
      '/user/check-info',
      '/circle/posts',
      '/circle/recommend',
      '/home/banner',
      '/circle/hot',
      '/circle/index-list',
    ])
      expect(sentTo(path)).not.toEqual([]);
    expect(screen.getByText('全部小组')).toBeOnTheScreen();
  });

  test('a group that the member has joined from the discoveries is marked there on their return', async () => {
    await showPage(`${TAB}?defaultPage=1`);
    // Matches the whole text, so "已加入" is counted here and the "加入" buttons are not. The count is
    // compared with an earlier one because some groups may already be joined.
    const joined = () => screen.queryAllByText('已加入').length;
    const before = joined();
    await tapAndWait(screen.getAllByText('加入')[0] ?? '');
    await tap('加入小组');
    await tapAndWait('知道了');
    await goBack();
    expect(joined()).toBe(before + 1);
  });

  test('only a certified member may create a group', async () => {
    await signIn('uncertified');
    await showPage(TAB);
    await tap('创建小组');
    expect(screen.getByText('完成认证')).toBeOnTheScreen();
    // The idle value is the text 'null', not null itself.
    expect(store.getState().profession.actionType).toBe('null');
    expect(currentPage()?.path).toBe(TAB);
  });
});

test('the author of a notice can be followed from the list', async () => {
  await showPage(`/pages/group/noticeList?circleId=${ecg}`);
  await tap('+ 关注');
  expect(screen.getByText('已关注')).toBeOnTheScreen();
});

describe('the profile', () => {
  test.each([
    ['its creator', ecg, ['编辑', '发布', '添加', '管理林晓棠']],
    ['an administrator', nightShift, ['编辑', '发布']],
    ['anybody else', tiny, []],
  ])('offers %s their own buttons', async (_, id, expected) => {
    await showPage(`/pages/group/data?topicType=${id}`);
    // The filter keeps the order of this array, so the expected names must follow it. 管理陈一舟 is in
    // no expected list, which makes the test fail if that menu is offered to anybody.
    const offered = ['编辑', '发布', '添加', '管理林晓棠', '管理陈一舟'].filter((name) =>
      screen.queryByRole('button', { name }),
    );
    expect(offered).toEqual(expected);
  });

  test('without a group it asks only for the board', async () => {
    await showPage('/pages/group/data');
    expect(backend().requests.filter(({ path }) => path.startsWith('/api'))).toHaveLength(1);
    // `getByText` takes a string as the whole text and throws on several matches, so "暂无" is not
    // met by "暂无公告" and must occur exactly once.
    for (const words of ['0人加入', '暂无公告', '暂无']) expect(screen.getByText(words)).toBeOnTheScreen();
  });

  test('a notice that has been deleted in the list above is gone', async () => {
    await showPage(`/pages/group/data?topicType=${ecg}`);
    expect(screen.queryByText('暂无公告')).toBeNull();
    await move(() => open('/pages/group/noticeList', { circleId: ecg }));
    const { posts } = backend().world;
    // Deletes straight from the backend, so the app is told nothing and can learn of it only by
    // loading again on return. A Map permits removing the current entry while it is iterated.
    for (const { id, type: kind } of posts.values()) if (kind === PostType.notice) posts.delete(id);
    await goBack();
    expect(screen.getByText('暂无公告')).toBeOnTheScreen();
  });

  test('the board is sorted within each page', async () => {
    await showPage(`/pages/group/data?topicType=${ecg}`);
    await move(() => list().onEndReached());
    const days = list().data.map(({ checkInDays }: { checkInDays: number }) => checkInDays);
    // The first ten rows fall from 29 to 1 and the next six from 15 to 5. Sorting the whole list
    // would have put 15 between 23 and 8 and moved rows already on screen.
    expect(days).toEqual([29, 27, 25, 23, 8, 7, 6, 5, 3, 1, 15, 13, 11, 9, 7, 5]);
  });

  test('a withdrawn administrator goes at once, but "取消成功" waits for the server', async () => {
    await showPage(`/pages/group/data?topicType=${ecg}`);
    // Without a path every answer is held back, so the checks before `release` see what the page
    // does on its own.
    const release = backend().troubles.set('silent');
    await tapAndWait('管理林晓棠');
    await tapAndWait('取消管理员资格');
    expect(screen.queryByLabelText('管理林晓棠')).toBeNull();
    expect(screen.queryByText('取消成功')).toBeNull();
    release();
    await pass();
    expect(screen.getByText('取消成功')).toBeOnTheScreen();
  });
});

describe('the member search', () => {
  // Runs after the outer `beforeEach`, so the member is signed in before the page is shown.
  beforeEach(() => showPage(`/pages/group/searchMember?topicType=${ecg}`));

  test('further pages go with the text last submitted', async () => {
    await type('搜用户', '苏');
    await move(() => fireEvent(screen.getByLabelText('搜用户'), 'submitEditing'));
    await type('搜用户', '唐');
    await move(() => list().onEndReached());
    // 唐 was typed but not submitted, so page 2 must still ask for 苏; otherwise rows of two
    // searches would be mixed in one list.
    expect(sentTo('/circle/search-members').at(-1)).toMatchObject({ name: '苏', page: 2 });
  });

  test('the creator has no menu, and a refused appointment is taken back', async () => {
    // Proves that the creator's row is there; without it, the missing menu below could simply mean
    // a missing row.
    expect(screen.getByText('李思齐')).toBeOnTheScreen();
    expect(screen.queryByLabelText('管理李思齐')).toBeNull();

    backend().troubles.set('refused', { path: '/circle/attach-admin', message: '名额已满' });
    await tapAndWait('管理苏念');
    await tapAndWait('添加成管理员');
    expect(screen.getByText('名额已满')).toBeOnTheScreen();
    await tapAndWait('管理苏念');
    // The menu offers the appointment again, which shows that the row went back to an ordinary
    // member.
    expect(screen.getByText('添加成管理员')).toBeOnTheScreen();
  });
});

describe('the form', () => {
  // The rows follow the order of the form's checks: a name of blanks counts as none, then a new
  // group lacks its picture, and only the existing group, which has both, gets as far as the types
  // that were refused.
  test.each([
    ['', '  ', '请输入小组名称'],
    ['', '读片会', '请上传小组头像'],
    [ecg, '读片会', '系统繁忙，请稍后再试'],
  ])('of group "%s", named "%s" and without types, says %s', async (id, name, message) => {
    backend().troubles.set('refused', { path: '/circle/types' });
    await showPage(`/pages/group/edit?topicType=${id}`);
    await type(NAME_FIELD, name);
    await tap('完成');
    expect(screen.getByText(message)).toBeOnTheScreen();
  });

  test.each(['/circle/types', '/circle/detail'])(
    'keeps the type and the typed name when %s comes late',
    async (path) => {
      const release = backend().troubles.set('silent', { path });
      await showPage(`/pages/group/edit?topicType=${ecg}`);
      // Typed while the answer is still held, so the late data must not overwrite the field.
      await type(NAME_FIELD, ' 心电图每日一读与每周一练 ');
      release();
      await pass();
      await tap('完成');
      // The title goes out with both of its spaces, and `group_type` is the group's own, though
      // nobody touched it in the form.
      expect(sentTo('/circle/update')).toEqual([
        { id: `${ecg}`, title: ' 心电图每日一读与每周一练 ', group_type: '3', logo_id: expect.any(Number) },
      ]);
    },
  );

  test('tells in the words of the server why the group to edit did not come', async () => {
    backend().troubles.set('refused', { path: '/circle/detail', message: '小组已解散' });
    await showPage(`/pages/group/edit?topicType=${ecg}`);
    await tap('完成');
    expect(notice.get()?.text).toBe('小组已解散');
  });

  test('renames the new group when its name is changed while that is being founded', async () => {
    await files.writeText('file:///cache/picked.jpg', 'picture');
    await showPage('/pages/group/edit');
    await type(NAME_FIELD, '读片会');
    await tapAndWait('添加头像');
    const release = backend().troubles.set('silent', { path: '/circle/create' });
    await tap('完成');
    // The creation is already under way with the old name, so the new one can only be saved by an
    // update afterwards.
    await type(NAME_FIELD, '周三读片会');
    await move(release);
    await tap('完成');
    // `toMatchObject` also compares the length of arrays, so this proves that the second "完成"
    // created no second group.
    expect(sentTo('/circle/create')).toMatchObject([{ title: '读片会' }]);
    expect(sentTo('/circle/update')).toMatchObject([{ title: '周三读片会' }]);
    expect(currentPage().path).toBe('/pages/circle/index');
  });

  test('founds one group though the response is lost, and then opens it', async () => {
    await files.writeText('file:///cache/picked.jpg', 'picture');
    backend().troubles.set('halfway', { path: '/circle/create' });
    await showPage('/pages/group/edit');
    await type(NAME_FIELD, '读片会');
    await tapAndWait('添加头像');
    await tap('完成');
    expect(notice.get()?.text).toBe('网络异常，小组可能已创建，请稍后重试');
    await tapAndWait('完成');
    // The backend had created the group before the answer was lost. The second "完成" has to find it
    // instead of sending another creation.
    expect(sentTo('/circle/create')).toHaveLength(1);
    const founded = [...backend().world.circles.values()].find(({ title }) => title === '读片会');
    expect(currentPage()).toMatchObject({
      path: '/pages/circle/index',
      query: { topicType: `${founded?.id}` },
    });
  });

  test('a new picture for an existing group is waited for, saved once, and the form closes', async () => {
    await files.writeText('file:///cache/picked.jpg', 'picture');
    // This page lies beneath the form, so its title shows at the end that the form has closed. It
    // reads "Ta" because the signed-in member is not `accounts.main`.
    await showPage(`/pages/group/userGroup?userId=${accounts.main.id}`);
    await move(() => open('/pages/group/edit', { topicType: ecg }));
    const formerLogo = backend().world.circles.get(ecg)?.logo.id;
    const release = backend().troubles.set('silent', { path: '/upload-key' });
    await tapAndWait('更换头像');
    // Two taps while the upload is held must lead to one update, and to none before the picture
    // has arrived.
    await tap('完成');
    await tap('完成');
    expect(sentTo('/circle/update')).toEqual([]);
    await move(release);

    expect(sentTo('/circle/update')).toHaveLength(1);
    expect(backend().world.circles.get(ecg)?.logo.id).not.toBe(formerLogo);
    expect(screen.getByText('Ta的小组')).toBeOnTheScreen();
  });
});

test('both lists of documents load at once, and an uncertified member opens none', async () => {
  await signIn('uncertified');
  await showPage(`/pages/group/medicalData?topicType=${ecg}`);
  // No tab has been tapped yet, so the second type was requested without being shown.
  expect(sentTo('/datum/circle').slice(0, 2)).toMatchObject([{ type: '1' }, { type: '2' }]);
  await tap(/次下载$/);
  expect(screen.getByText('完成认证')).toBeOnTheScreen();
  expect(currentPage()?.path).toBe('/pages/group/medicalData');
});
