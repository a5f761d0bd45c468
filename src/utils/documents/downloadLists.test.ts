import { Datum } from '@/models/Datum';
import { VE } from '@/platform/storage';

import { downloadLists } from './downloadLists';

const { documents } = downloadLists;
const add = (id: number, path: string) => documents.add(Datum.parseJson({ id, title: '速查表' }), path);

test('downloads that end together keep each other, newest first and one record an id', async () => {
  await VE.setStorage('medicalSource', [{ id: 9, tempFilePath: '/old', subject: '摘要' }]);
  await Promise.all([add(1, '/a'), add(2, '/b'), add(1, '/c'), documents.remove('7')]);
  expect(await VE.getStorage('medicalSource')).toMatchObject([
    { id: '1', title: '速查表', tempFilePath: '/c' },
    { id: '2', tempFilePath: '/b' },
    { id: 9, tempFilePath: '/old', subject: '摘要' },
  ]);
  expect(await documents.find('9')).toEqual({ id: '9', tempFilePath: '/old' });
  expect(await downloadLists.guidelines.find('1')).toBeUndefined();
});

test.each(['text', { id: '1' }, [null, 3]])('the stored value %j holds no download', async (stored) => {
  await VE.setStorage('medicalSource', stored);
  expect(await documents.find('1')).toBeUndefined();
  await add(1, '/a');
  expect(await documents.find('1')).toEqual({ id: '1', tempFilePath: '/a' });
});
