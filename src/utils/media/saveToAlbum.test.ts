/*
 * Takes the Android path of saving a picture and checks that the temporary download outlives the
 * album call, but not the save as a whole.
 */
import { putIntoAlbum } from '@/platform/album';
import { files } from '@/platform/files';

import { saveToAlbum } from './saveToAlbum';

test.each([true, false])(
  'a downloaded picture lies in the files until the album has answered, and no longer (taken: %s)',
  async (isTaken) => {
    hostStandIn.set({ system: 'android' });
    let file = '';
    let size: number | undefined;
    jest.mocked(putIntoAlbum).mockImplementationOnce(async (downloaded) => {
      file = downloaded;
      // Measured while the album call is still running, because the file is deleted once that call
      // has answered.
      size = await files.sizeOf(downloaded);
      return isTaken;
    });
    expect(await saveToAlbum('http://localhost/site/qr.svg?text=a')).toBe(isTaken);
    expect(size).toBeGreaterThan(0);
    expect(await files.sizeOf(file)).toBeUndefined();
  },
);
