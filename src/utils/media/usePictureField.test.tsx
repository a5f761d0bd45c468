/*
 * Mounts a small form whose send handler waits for the picture field, and taps send before the
 * phone has handed over the chosen file. The tests then hand over a path or nothing, and look at
 * the requests sent and the notice shown.
 */
import { notice } from '@/platform/dialogs';
import { chooseFile } from '@/platform/media/chooser';
import { Api } from '@/services/api';
import { Button } from '@/ui/Button';
import { useSendForm } from '@/utils/forms/useSendForm';
import { show, signIn } from '@testing/app';
import { holdUploads } from '@testing/composer';
import { pass, sentTo, tap } from '@testing/steps';

import { usePictureField } from './usePictureField';

const PATH = 'file:///cache/screen.jpg';
const onLeft = jest.fn();

function Report() {
  const screenshot = usePictureField();
  const [send] = useSendForm({
    content: screenshot.choices,
    send: () => async (awaitFiles) => {
      const image = await awaitFiles(screenshot.uploaded());
      // A string is the field's own failure text, and `undefined` means that there is no picture.
      // In both cases the handler returns words for the member instead of a request.
      if (typeof image !== 'object') return image ?? '请上传截图';
      return Api.reportUserSubmit({ reasonId: 1, content: '广告', imageIds: [image.id], userId: 4 });
    },
    leave: onLeft,
  });
  return (
    <>
      <Button title="添加截图" onPress={screenshot.pick} />
      <Button title="提交" onPress={send} />
    </>
  );
}

const reports = () => sentTo('/report/create');

/** Taps both buttons while the phone still reads the choice, and gives the function that hands it over. */
async function sendEarly() {
  let handOver: (path?: string) => void = () => {};
  // The executor runs at once, so `handOver` is already the real resolver when the buttons are
  // tapped.
  jest.mocked(chooseFile).mockReturnValueOnce(new Promise((resolve) => (handOver = resolve)));
  await show(<Report />);
  await tap('添加截图');
  await tap('提交');
  return async (path?: string) => {
    handOver(path);
    await pass();
  };
}

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  await signIn();
});
afterEach(() => jest.restoreAllMocks());

test('a choice that the phone is still handing over is waited for, and goes out', async () => {
  const uploads = holdUploads();
  const handOver = await sendEarly();
  await handOver(PATH);
  expect([notice.get(), reports()]).toEqual([undefined, []]);
  await uploads.finish(PATH);
  expect(reports()).toMatchObject([{ image_id_list: [expect.any(Number)] }]);
  expect(onLeft).toHaveBeenCalledTimes(1);
});

test('a choice that was given up counts as none', async () => {
  const handOver = await sendEarly();
  // Without a path, `pick` puts back the former upload, here none, so the waiting `uploaded()`
  // ends with `undefined`.
  await handOver();
  expect([notice.get()?.text, reports()]).toEqual(['请上传截图', []]);
});

test('what one member is uploading does not go out in the name of the next', async () => {
  const uploads = holdUploads();
  const handOver = await sendEarly();
  await handOver(PATH);
  // The account changes while the upload is held, so neither the key nor the report may go out
  // under the new one.
  await signIn('main');
  await uploads.finish(PATH);
  expect([sentTo('/upload-key'), reports()]).toEqual([[], []]);
});
