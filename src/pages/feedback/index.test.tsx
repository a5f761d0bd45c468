import { screen } from '@testing-library/react-native';

import { notice, openDialog } from '@/platform/dialogs';
import { files } from '@/platform/files';
import { backend, showPage, signIn } from '@testing/app';
import { pass, sentTo, tap, tapAndWait, type } from '@testing/steps';

test('a report asks again for its reasons, names what is missing, asks before it is left, and is sent once', async () => {
  jest.useFakeTimers();
  await signIn();
  await files.writeText('file:///cache/picked.jpg', 'picture');
  backend().troubles.set('refused', { path: '/report/reasons', once: true });
  await showPage('/pages/feedback/index?userId=4');
  async function submit() {
    await tap('提交');
    return notice.get()?.text;
  }

  expect(await submit()).toBe('请选择原因');
  await tapAndWait('举报原因');
  await tapAndWait('泄露患者隐私');
  await tap('返回');
  expect(openDialog.get()).toMatchObject({ content: '尚未提交，是否退出?' });
  await tapAndWait('取消');
  expect(await submit()).toBe('请输入说明文字');
  await type('请输入补充说明文字', '图里有患者姓名');
  expect(await submit()).toBe('请上传截图');
  await tapAndWait('添加截图');
  const answer = backend().troubles.set('silent', { path: '/report/create' });
  await submit();
  expect(screen.getByRole('button', { name: '提交' })).toBeBusy();
  answer();
  await pass();
  expect(notice.get()?.text).toBe('提交成功');
  await submit();
  expect(sentTo('/report/create')).toEqual([
    {
      reason_id: '2',
      content: '图里有患者姓名',
      image_id_list: [expect.anything()],
      type: '1',
      relation_id: '4',
    },
  ]);
});
