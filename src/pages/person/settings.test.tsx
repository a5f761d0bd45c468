import { User } from '@/models/User';
import { Api } from '@/services/api';
import { accounts } from '@preview/accounts';
import { backend, showPage, signIn } from '@testing/app';
import { pass, tapAndWait } from '@testing/steps';

test('a switch of accounts that is answered after the logout logs nobody in', async () => {
  jest.useFakeTimers();
  await signIn('main');
  await showPage('/pages/person/settings');
  const answer = backend().troubles.set('silent', { path: '/login' });
  const switched = Api.switchAccountLogin({ userId: accounts.sub.id });
  await tapAndWait('退出登录');
  await tapAndWait('确定');
  answer();
  await pass(2000);
  expect([await switched, User.currentUser?.id]).toEqual([false, undefined]);
});
