import { screen } from '@testing-library/react-native';

import { currentPage } from '@/platform/navigation';
import { backend, showPage, signIn } from '@testing/app';
import { pass, tap, tapAndWait } from '@testing/steps';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

const openPage = () => showPage('/pages/invite-code/my-invite');

test('a follow turns its own row, and only when the server agrees', async () => {
  hostStandIn.set({ pushPermission: 0 });
  backend().troubles.set('refused', { path: '/user/follow', once: true });
  await openPage();
  await tap('关注');
  expect(screen.getByText('关注失败')).toBeVisible();
  expect(screen.getAllByText('关注')).toHaveLength(2);
  expect(hostStandIn.hostedScreens()).toEqual(['NotificationModal']);

  await tap('关注');
  expect([screen.getAllByText('已关注').length, screen.getAllByText('关注').length]).toEqual([2, 1]);

  await tap('周明远');
  await pass(500);
  expect(currentPage()).toEqual({ path: '/pages/person/mineDetails', query: { userId: '1' } });
});

test('a poster that cannot be made is told', async () => {
  await openPage();
  await tap('邀请好友');
  backend().troubles.set('refused', { path: '/invite-code/share-img-config' });
  await tapAndWait('保存海报');
  expect(screen.getByText('保存失败')).toBeVisible();
});

test.each([
  ['known', false],
  ['asked for again after a refusal', true],
])('it shares the address of the invitation, %s', async (_, isRefused) => {
  if (isRefused) backend().troubles.set('refused', { path: '/user/invite-code', once: true });
  await openPage();
  await tap('邀请好友');
  await tap('朋友圈');
  await pass(500);
  expect(hostStandIn.callsOf('wechatShareWebpage')).toMatchObject([
    [
      {
        type: '1',
        scene: 1,
        title: '李思齐邀请您加入Vesko~',
        webpageUrl: 'http://localhost/site/invitation',
      },
    ],
  ]);
  expect(screen.queryByText('朋友圈')).toBeNull();
});
