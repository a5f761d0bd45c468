/*
 * Checks how raw, escaped and outdated paths become addresses that the file library and an image
 * can use. The mocked library is built when the real module is required, after the constants it
 * reads are set. The cases of an update change its cache folder, which is not put back afterwards.
 */
import type * as OnPhone from './index';

const mockOnDisk = '/cache/Q&A #1 [100%].pdf';
const mockFolders = { cache: { uri: 'file:///cache/' } };

// Like the library, it takes what it is given for an address.
jest.mock('expo-file-system', () => ({
  Paths: mockFolders,
  File: class {
    exists: boolean;
    size = 5;

    constructor(address: string) {
      // An unescaped "#" cuts the name short and a stray "%" makes the decoding throw, so a raw
      // path is found only when it has been escaped first.
      this.exists = decodeURIComponent(address.replace(/[#?].*/, '')) === `file://${mockOnDisk}`;
    }
  },
}));

const { displayUri, files } = jest.requireActual<typeof OnPhone>('./index');

test.each([
  [mockOnDisk, 5],
  [`file://${mockOnDisk}`, 5],
  ['file:///cache/Q&A%20%231%20%5B100%25%5D.pdf', 5],
  ['/cache/100%.pdf', undefined],
])('on a phone the size of %s is %s', async (file, size) => {
  expect(await files.sizeOf(file)).toBe(size);
});

test.each([
  [
    '/var/mobile/Containers/Data/Application/NEW/Library/Caches/',
    'Containers/Data/Application/NEW/Documents/a.pdf',
  ],
  ['/data/user/0/vesko/cache/', 'Containers/Data/Application/OLD/Documents/a.pdf'],
])('with the cache in %s a file of an earlier version is at %s', (cache, path) => {
  mockFolders.cache.uri = `file://${cache}`;
  const stored = 'file:///private/var/mobile/Containers/Data/Application/OLD/Documents/a.pdf';
  expect(files.locate(stored)).toBe(`file:///private/var/mobile/${path}`);
});

test.each([
  ['/cache/心电图 1.png', 'file:///cache/%E5%BF%83%E7%94%B5%E5%9B%BE%201.png'],
  ['https://example.com/a%20b.png?x=1#2', 'https://example.com/a%20b.png?x=1#2'],
])('an iPhone shows %s at %s', (file, address) => {
  expect(displayUri(file)).toBe(address);
});
