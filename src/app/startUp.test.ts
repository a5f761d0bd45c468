import { waitFor } from '@testing-library/react-native';

import { User } from '@/models/User';
import { appObject } from '@/platform/appObject';
import { currentPage } from '@/platform/navigation';
import { playedAppState } from '@/platform/playedAppState';
import { lockPortrait } from '@/platform/screen';
import { VE } from '@/platform/storage';
import { accounts } from '@preview/accounts';
import { backend, settle, showPage, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';
import { aUser } from '@testing/records';

import { startUp } from './startUp';

test('start-up fetches and listens once however often the root is mounted, and follows what the host announces', async () => {
  const [own, others] = [String(accounts.certified.id), String(accounts.admin.id)];
  const order = { kind: 'course', id: '602', orderId: 1, at: 1 };
  await VE.setStorage('appStoreOrders', [
    { ...order, memberId: own, receipts: [{ text: 'paid', at: 2 }] },
    { ...order, memberId: others, receipts: [{ text: 'paid by another', at: 2 }] },
  ]);
  await VE.setStorage('passedIdentityChecks', [
    { memberId: own, token: 'proved' },
    { memberId: others, token: 'proved by another' },
  ]);
  await signIn();
  await showPage('/pages/tabbar/home');
  startUp();
  startUp();
  await waitFor(() => expect(appObject.globalConfig && appObject.feedbackList?.length).toBe(3));
  expect(lockPortrait).toHaveBeenCalledTimes(2);
  await waitFor(() => expect(requestsTo('/receipts/valid')).toHaveLength(1));
  expect(requestsTo('/receipts/valid')[0]?.body).toEqual({ receipts: 'paid', order_id: 1 });
  expect(requestsTo('/identity-auth/notify').map(({ query }) => query)).toEqual([{ code: 'proved' }]);
  expect(hostStandIn.callsOf('loginIM')).not.toHaveLength(0);
  expect(await VE.getStorage('MarkedClientVersion')).toBe('2.0.168');

  hostStandIn.emit('EventRegistrationIdNotification', { registrationID: 'r-1' });
  hostStandIn.emit('EventNewRNVersionReady', { isForce: true });
  hostStandIn.openFromWechat('/pages/login/agreement');
  await waitFor(() => expect(currentPage().path).toBe('/pages/login/agreement'));
  await settle();
  const registrations = requestsTo('/jpush-reg');
  expect(registrations.map(({ body }) => body)).toEqual([{ registration_id: 'r-1' }]);
  expect(hostStandIn.hostedScreens()).toEqual(['NewRNVersionModal']);
});

test('pushes follow the account in use, also after a request that failed', async () => {
  startUp();
  await signIn('anonymous');
  hostStandIn.emit('EventRegistrationIdNotification', { registrationID: 'r-2' });
  await settle();
  await signIn('certified');
  await settle();
  backend().troubles.set('refused', { path: '/save/jpush-reg', once: true });
  await signIn('admin');
  await settle();
  for (const state of ['background', 'active', 'background', 'active'] as const) playedAppState.tell(state);
  await settle();
  expect(
    requestsTo('/jpush-reg').map(({ body, headers }) => [body.registration_id, headers.authorization]),
  ).toEqual(
    (['anonymous', 'certified', 'admin', 'admin'] as const).map((account) => [
      'r-2',
      `Bearer member-${accounts[account].id}`,
    ]),
  );
});

test('the next member of the phone does not find the address to which the former one had documents sent', async () => {
  startUp();
  await signIn();
  await VE.setStorage('sendEmailAddress', 'li@example.com');
  User.currentUser = aUser({ id: User.currentUser?.id, nickName: '新名' });
  await settle();
  expect(await VE.getStorage('sendEmailAddress')).toBe('li@example.com');
  await signIn('admin');
  expect(await VE.getStorage('sendEmailAddress')).toBeUndefined();
});

test('a missing configuration is asked for by the next account, and on each return to the app until it has come', async () => {
  startUp();
  backend().troubles.set('refused', { path: '/config/global', once: true });
  await signIn();
  await settle();
  expect(appObject.globalConfig).toBeUndefined();

  for (const state of ['background', 'active', 'background', 'active'] as const) {
    playedAppState.tell(state);
    await settle();
  }
  expect(appObject.globalConfig).toBeDefined();
  expect(requestsTo('/config/global')).toHaveLength(2);
});

test('a root that is mounted anew sends a newcomer to the consent and the login again', async () => {
  await VE.setStorage('isReadHint', undefined);
  await showPage('/pages/tabbar/home');
  startUp();
  await waitFor(() => expect(hostStandIn.callsOf('openAgreement')).toHaveLength(1));
  expect(currentPage().path).toBe('/pages/login/index');
});
