import { aUser } from '@testing/records';

import { collectMentionIds } from './mentions';

const doctor = aUser({ id: '7', nickName: '林医生' });
const nurse = aUser({ id: '8', nickName: '小乔' });

test.each([
  ['in picking order', '@小乔@林医生 请看', [doctor, nurse], [7, 8]],
  ['who is still named', '请看 @小乔', [doctor, nurse], [8]],
  ['as often as picked and named', '@小乔 (@小乔)', [nurse, nurse], [8, 8, 8, 8]],
  ['nobody whose name runs on', '@小乔老师', [nurse], []],
  ['nobody with a blank in the name', '@Dr Lin', [aUser({ nickName: 'Dr Lin' })], []],
])('mentions are %s', (_, text, picked, ids) => {
  expect(collectMentionIds(text, picked)).toEqual(ids);
});
