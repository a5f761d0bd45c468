import { blobAt, keepTemporaryBlob } from './browserDisk';
import { files } from './index.web';
import { fileAddress } from './paths';

test.each([
  ['/cache/a.mp4', 'file:///cache/a.mp4'],
  ['file:///cache/a.mp4', 'file:///cache/a.mp4'],
  ['file://///cache/a.mp4', 'file:///cache/a.mp4'],
  ['https://example.com/a.mp4', 'https://example.com/a.mp4'],
  ['//example.com/a.mp4', '//example.com/a.mp4'],
  ['', ''],
])('the address of "%s" is "%s"', (given, address) => {
  expect(fileAddress(given)).toBe(address);
});

test('in a browser a picked file is found in every form that its address takes on the way to an upload', async () => {
  const video = new Blob(['video']);
  const address = await keepTemporaryBlob('查房 #1?.mp4', video);

  // Each character outside letters, digits, "_", "." and "-" becomes "_", so this name ends in
  // "-____1_.mp4" and no "#" or "?" can cut the address short.
  expect(address).toMatch(/^file:\/\/\/[\w/.-]+\.mp4$/);
  for (const form of [address, address.replace('file://', ''), address.replace('file:', 'file://')]) {
    // The very same blob is expected, not a copy, since it is still held in memory.
    expect(await blobAt(form)).toBe(video);
  }
});

test('in a browser a folder lists what lies directly in it, and is deleted without its neighbours', async () => {
  const logs = `${files.cacheDirectory}logs/`;
  await files.writeText(`${logs}monday/a.txt`, '一');
  await files.writeText(`${logs}monday/b.txt`, '二');
  // Begins with the same letters as the folder, so a match that overlooked the slash would delete
  // it too.
  await files.writeText(`${files.cacheDirectory}logs-kept/c.txt`, '三');
  expect(await files.listDirectory(logs)).toEqual(['monday']);
  expect(await files.listDirectory(`${logs}monday/`)).toEqual(['a.txt', 'b.txt']);

  await files.deleteDirectory(logs);
  expect(await files.listDirectory(logs)).toEqual([]);
  await expect(files.readText(`${logs}monday/a.txt`)).rejects.toThrow('no such file');
  expect(await files.readText(`${files.cacheDirectory}logs-kept/c.txt`)).toBe('三');
});
