import { User } from '@/models/User';
import { fieldsOf } from '@/services/response';
import { backend, settle, signIn } from '@testing/app';

import { saveProfile } from './saveProfile';

test('a profile that is saved after the account has changed is not given to the new member', async () => {
  await signIn('certified');
  const release = backend().troubles.set('silent', { once: true });
  const saving = saveProfile({ nickName: '新名字' });
  await settle();
  await signIn('admin');
  const { nickName } = User.currentUser ?? {};

  release();
  expect(fieldsOf(await saving).text('nickname')).toBe('新名字');
  expect(User.currentUser?.nickName).toBe(nickName);
});
