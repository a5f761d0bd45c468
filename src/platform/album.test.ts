import type * as OnPhone from './album';

const mockCreate = jest.fn(async (_address: string) => {});

jest.unmock('@/platform/album');
jest.mock('expo-media-library', () => ({
  requestPermissionsAsync: async () => ({ granted: true }),
  Asset: { create: mockCreate },
}));
jest.mock('expo-file-system', () => ({
  Paths: { cache: 'file:///cache' },
  File: class {
    static downloadFileAsync = async () => {};
    exists = true;
    uri: string;
    constructor(...parts: string[]) {
      this.uri = parts.join('/');
    }
    async copy() {}
    delete() {}
  },
}));

const { putIntoAlbum } = jest.requireActual<typeof OnPhone>('./album');

test.each([
  ['/tmp/download', 'video', '.mp4'],
  ['/tmp/手术.MOV', 'video', '.MOV'],
  ['file:///tmp/poster.png', 'picture', '.png'],
  ['https://example.com/Fx3.k9?imageView2/2/w/750.png', 'picture', '.jpg'],
] as const)('the album gets %s under a name of its own that ends in the kind', async (file, kind, ending) => {
  await expect(putIntoAlbum(file, kind)).resolves.toBe(true);
  expect(mockCreate.mock.lastCall?.[0]).toMatch(new RegExp(`^file:///cache/album-\\d+\\${ending}$`));
});
