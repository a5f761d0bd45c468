import { pickVideo } from '.';
import { notice } from '../dialogs';
import { chooseFile } from './chooser';

test('the overlay shows until the phone has handed over the file', async () => {
  let handOver: (file: string) => void = () => {};
  jest.mocked(chooseFile).mockReturnValueOnce(new Promise((resolve) => (handOver = resolve)));
  const picked = pickVideo();
  expect(notice.get()?.kind).toBe('loading');

  handOver('file:///cache/ward.mp4');
  expect(await picked).toBe('file:///cache/ward.mp4');
  expect(notice.get()).toBeUndefined();
});
