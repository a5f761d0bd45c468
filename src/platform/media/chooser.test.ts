/*
 * Checks which options the phone's picker receives for an album picture, with its launch function
 * replaced by a stub.
 */
import { launchImageLibraryAsync } from 'expo-image-picker';

import { chooseFile } from './chooser';

jest.unmock('@/platform/media/chooser');
// The rest of the module stays real, because `chooseFile` reads the representation mode from its
// enum.
jest.mock('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker'),
  launchImageLibraryAsync: jest.fn(async () => ({ assets: [{ uri: 'file:///cache/photo.jpg' }] })),
}));

test("an iPhone's photo is asked for in the form that every phone can show", async () => {
  expect(await chooseFile('images')).toBe('file:///cache/photo.jpg');
  expect(launchImageLibraryAsync).toHaveBeenCalledWith(
    expect.objectContaining({ preferredAssetRepresentationMode: 'compatible' }),
  );
});
