import { User } from '@/models/User';

import { Api } from './api';
import { fieldsOf } from './response';

test('an upload begun before any account ends as a file that is served', async () => {
  const upload = Api.uploadOneImage('/photo.jpg');

  User.token = fieldsOf(await Api.createUser({ deviceInfo: '{}' })).text('token');
  Api.event.loginSuccess.tell();

  const { url } = await upload;
  expect((await fetch(url)).status).toBe(200);
});
