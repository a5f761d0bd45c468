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
      this.exists = decodeURIComponent(address.replace(/[#?].*/, '')) === `file://${mockOnDisk}`;
    }
  },
}));

const { files } = jest.requireActual<typeof OnPhone>('./index');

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
