/*
 * Checks that a file's size is found by its raw path, its raw address and its escaped address
 * alike, and that a name with a stray "%" gives undefined rather than an error.
 */
import type * as OnPhone from './index';

const mockOnDisk = '/cache/Q&A #1 [100%].pdf';

// Like the library, it takes what it is given for an address.
jest.mock('expo-file-system', () => ({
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
