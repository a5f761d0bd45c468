/*
 * Checks what the member sees while `pickVideo` waits and after it fails, with `chooseFile`
 * mocked.
 */
import { pickVideo } from '.';
import { notice } from '../dialogs';
import { chooseFile } from './chooser';

test('the overlay shows until the phone has handed over the file', async () => {
  // Takes over the promise's own `resolve`, so the test decides when the file arrives.
  let handOver: (file: string) => void = () => {};
  jest.mocked(chooseFile).mockReturnValueOnce(new Promise((resolve) => (handOver = resolve)));
  const picked = pickVideo();
  expect(notice.get()?.kind).toBe('loading');

  handOver('file:///cache/ward.mp4');
  expect(await picked).toBe('file:///cache/ward.mp4');
  expect(notice.get()).toBeUndefined();
});

test('a file that the phone cannot hand over is no silent cancel', async () => {
  jest.mocked(chooseFile).mockRejectedValueOnce(new Error('The cloud cannot be reached'));
  // The result equals that of a cancel; only the toast tells them apart.
  expect(await pickVideo()).toBeUndefined();
  expect(notice.get()).toMatchObject({ kind: 'text', text: '读取失败，请重试' });
});
