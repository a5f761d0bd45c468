import { User } from '@/models/User';
import { backend, signIn } from '@testing/app';

import { refreshCurrentUser } from './refreshCurrentUser';

test.each([
  ['replaces the stored user', '105', false, true],
  ['leaves another stored user alone', '999', false, false],
  ['changes nothing when it is refused', '105', true, false],
])('the fresh profile %s', async (_, id, isRefused, hasProfession) => {
  await signIn('certified');
  User.currentUser = User.parseJson({ id, is_auth: 0 });
  if (isRefused) backend().troubles.set('refused');
  expect((await refreshCurrentUser())?.id).toBe(isRefused ? undefined : '105');
  expect(User.currentUser).toMatchObject({ id, hasProfession });
});

test('the Apple id from the login outlasts a profile without one', async () => {
  await signIn('noMobile');
  User.currentUser = User.currentUser?.with({ appleUserId: 'apple-103' });
  await refreshCurrentUser();
  expect(User.currentUser?.appleUserId).toBe('apple-103');
});
