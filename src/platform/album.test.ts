import { Platform } from 'react-native';

import type * as OnPhone from './album';

const mockCreate = jest.fn(async (_address: string) => {});
/**
 * Looking up and asking both answer with this one object. The second table changes it in place and
 * nothing resets it, so the tests that need access come first.
 */
const mockAccess = { granted: true, canAskAgain: true };

jest.unmock('@/platform/album');
jest.mock('expo-media-library', () => ({
  getPermissionsAsync: async () => mockAccess,
  requestPermissionsAsync: async () => mockAccess,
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

// A file without an ending gets one by its kind, and an existing ending keeps its capitals. A
// format asked for in the query wins over the path, but a `.png` after a size there counts for
// nothing.
test.each([
  ['/tmp/download', 'video', '.mp4'],
  ['/tmp/手术.MOV', 'video', '.MOV'],
  ['file:///tmp/poster.png', 'picture', '.png'],
  ['https://example.com/ecg.png?imageView2/0/format/jpg', 'picture', '.jpg'],
  ['https://example.com/Fx3.k9?imageView2/2/w/750.png', 'picture', '.jpg'],
] as const)('the album gets %s under a name of its own that ends in the kind', async (file, kind, ending) => {
  await expect(putIntoAlbum(file, kind)).resolves.toBe(true);
  // The backslash before the ending makes its dot literal.
  expect(mockCreate.mock.lastCall?.[0]).toMatch(new RegExp(`^file:///cache/album-\\d+\\${ending}$`));
});

const toSettings = [['AlbumSettingsModal', { title: '相册' }]];

// Android 29 needs the access and 30 saves without it. A denial gives false while the system can
// still ask; otherwise the settings are offered and the result is undefined.
test.each([
  ['android', 29, true, false, []],
  ['android', 29, false, undefined, toSettings],
  ['android', 30, false, true, []],
  ['ios', '18.1', false, undefined, toSettings],
] as const)(
  'on %s %s a member who has denied the access, and can be asked again (%p), gets the picture: %p',
  async (system, version, canAskAgain, isSaved, shown) => {
    hostStandIn.set({ system });
    jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
    Object.assign(mockAccess, { granted: false, canAskAgain });
    await expect(putIntoAlbum('/tmp/poster.png')).resolves.toBe(isSaved);
    expect(hostStandIn.callsOf('showModal')).toEqual(shown);
  },
);
