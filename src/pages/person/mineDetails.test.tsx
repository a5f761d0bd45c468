import { act, fireEvent, screen } from '@testing-library/react-native';

import { User } from '@/models/User';
import { notice } from '@/platform/dialogs';
import { loginCurrentUserToChat } from '@/utils/IMService';
import { postIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { seededPost } from '@testing/backend';
import { pass, sentTo, tap, tapAndWait } from '@testing/steps';

beforeEach(() => jest.useFakeTimers());

async function openMember(query: string, account?: Parameters<typeof signIn>[0]) {
  await signIn(account);
  await loginCurrentUserToChat();
  await showPage(`/pages/person/mineDetails?${query}`);
}

/** The tabs are drawn once the height of the header above them is known. */
function layOutHeader() {
  for (const view of screen.UNSAFE_root.findAll(
    ({ type, props }) => typeof type === 'string' && props.onLayout,
  )) {
    fireEvent(view, 'layout', { nativeEvent: { layout: { x: 0, y: 0, width: 390, height: 200 } } });
  }
}

const shownOf = (words: string[]) => words.filter((each) => screen.queryAllByText(each).length > 0);

test.each([
  ['userId=4', 'certified', ['私信', 'Ta还没有填写资料~']],
  ['userId=102', 'certified', ['Ta还没有填写资料~']],
  ['', 'admin', ['编辑资料', '编辑个人签名']],
  ['userId=107', 'main', ['编辑资料', '编辑个人签名', '全部']],
  ['userId=99999', 'certified', []],
] as const)('"%s" shows the %s account %p', async (query, account, words) => {
  await openMember(query, account);
  expect(shownOf(['编辑资料', '私信', '编辑个人签名', 'Ta还没有填写资料~', '全部'])).toEqual(words);
});

test.each([
  [1, '临江市第一人民医院 · 心内科 · 副主任医师'],
  [5, '普外科 主任医师'],
])('the profession line of member %i is %p', async (id, line) => {
  await openMember(`userId=${id}`);
  expect(screen.getByText(line)).toBeVisible();
});

test.each(['/pages/person/mineDetails', '/pages/person/daka-list?enterType=3'])(
  'on %s members can delete their own anonymous post, though it does not name them',
  async (address) => {
    await signIn();
    const post = seededPost(postIds.anonymous);
    Object.assign(post, { authorId: Number(User.currentUser?.id), createdAt: Date.now() });
    await showPage(address);
    layOutHeader();
    await pass();
    expect(screen.getByText(post.content)).toBeOnTheScreen();
    const [menu] = screen.getAllByLabelText('更多操作');
    if (menu) await tapAndWait(menu);
    for (const words of ['删除', '确定']) await tapAndWait(words);
    expect(backend().world.posts.has(postIds.anonymous)).toBe(false);
    expect(screen.queryByText(post.content)).toBeNull();
  },
);

test('a refused follow is taken back', async () => {
  await openMember('userId=4');
  const release = backend().troubles.set('refused', { message: '操作太频繁' });
  await tap(screen.getByRole('button', { name: '关注' }));
  expect([shownOf(['已关注']), notice.get()?.text]).toEqual([[], '操作太频繁']);
  release();
  await tap(screen.getByRole('button', { name: '关注' }));
  expect([shownOf(['已关注']), notice.get()?.text]).toEqual([['已关注'], '关注成功']);
});

test.each(['关注', '私信'])('%s asks an uncertified member to certify', async (name) => {
  await openMember('userId=4', 'uncertified');
  await tapAndWait(screen.getByRole('button', { name }));
  expect(screen.getByText('创建名片')).toBeOnTheScreen();
  expect(sentTo('/user/follow')).toEqual([]);
});

test('the own page follows an edit of the profile', async () => {
  await openMember('');
  const user = User.currentUser;
  act(() => void (User.currentUser = user?.with({ profile: user.profile.with({ intro: '新的签名' }) })));
  await pass();
  expect(screen.getByText('新的签名')).toBeVisible();
});

test('the QR code and the WeChat card name the member, also when that was refused at first', async () => {
  await signIn();
  const recover = backend().troubles.set('refused', { path: '/user/profile' });
  await showPage('/pages/person/mineDetails?userId=4');
  recover();
  await tapAndWait('更多操作');
  await tapAndWait('分享主页到微信');
  expect(hostStandIn.callsOf('wechatShareMiniApp')).toMatchObject([
    [{ title: '@沈知夏', path: '/pages/tabbar/home?type=person&id=4' }],
  ]);
  await tap('二维码');
  expect(sentTo('/common/generate-qr')).toEqual([
    { info: expect.stringMatching(/mineDetails%253FuserId%253D4$/) },
  ]);
  expect(screen.getByLabelText('主页二维码')).toBeOnTheScreen();
});
