/*
 * Tests uploads and downloads through the app's own platform layer, against the played host and
 * the preview's storage. A photo makes the round trip from the album to the storage and back, and
 * then refusal, failure and stall are provoked. All tests share one progress listener, which
 * writes into the array that is current.
 */
import { delay } from '@/base/delay';
import { settings } from '@/base/settings';
import { blobAt } from '@/platform/files/browserDisk';
import { host, hostEvents, transfers } from '@/platform/host';
import { UPLOAD_TOKEN } from '@preview/backend/storage/storage';

const upload = (path: string, token = UPLOAD_TOKEN) =>
  transfers.uploadFile(settings.uploadAddresses.ECN, {}, path, 'file', { token });

const textAt = async (path: string) => (await blobAt(path))?.text();

let progress: number[];
// Registered once for the whole file. It looks up the variable at each event, so the fresh array
// from `beforeEach` is the one that fills.
hostEvents.EventProgressUpdate.hear(({ value }) => progress.push(value));

beforeEach(() => {
  progress = [];
});

test.each([
  ['as it came', (path: string) => path],
  ['without "file://"', (path: string) => path.replace('file://', '')],
  ['in the form of a video', (path: string) => path.replace('file:', 'file://')],
])('an exported photo, its path given %s, is stored and can be fetched again', async (_, form) => {
  const [path = ''] = await host.savePhotos((await host.fetchPhotos('cases')).slice(0, 1));
  const { key } = await upload(form(path));
  expect(progress).toEqual([0.25, 0.5, 0.75, 1]);

  const { tempFilePath } = await transfers.downloadFile(`${settings.fileCdn}/${key}`);
  expect(await textAt(tempFilePath)).toContain('JFIF');
  expect(await textAt(tempFilePath)).toBe(await textAt(path));
});

test('an upload that the storage refuses fails', async () => {
  // The refusal is met only when the real request is made, after the step 0.75, so progress has
  // begun but must not reach 1.
  await expect(upload('/a.png', 'expired')).rejects.toThrow('401');
  expect(progress).not.toContain(1);
});

test.each([
  ['fails', 'failed'],
  ['stalls', 'still waiting'],
] as const)('a transfer that %s half-way leaves the next one alone', async (nextTransfer, outcome) => {
  hostStandIn.set({ nextTransfer });
  const troubled = upload('/a.png').catch(() => 'failed');
  // A stalled upload never settles, so after 50 ms the delay wins the race. A failing one has to
  // reject sooner than that.
  expect(await Promise.race([troubled, delay(50).then(() => 'still waiting')])).toBe(outcome);
  expect(progress).toEqual([0.25, 0.5]);
  // The setting has gone back to "succeeds" by itself, so this upload needs no preparation.
  expect((await upload('/a.png')).key).not.toBe('');
});
