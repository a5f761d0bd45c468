import { keepTemporaryBlob, loadBlob } from '@/platform/files/browserDisk';
import { photoAccess } from '@/platform/host';

import type { PlayedPhone } from '../types';

const albums = [
  { albumId: 'recent', albumName: '最近项目', size: 26 },
  { albumId: 'cases', albumName: '病例影像', size: 6 },
  { albumId: 'empty', albumName: '截屏', size: 0 },
];

/** How many photos of an album the app may see while its access is limited. */
const PERMITTED = 4;

/** A photo's id is the address of its picture, which is what `AlbumImageView` draws in a browser. */
export function albumCalls(phone: PlayedPhone) {
  const { settings } = phone.memory;
  let permitted = PERMITTED;

  function visiblePhotos(size: number) {
    const { photoStatus } = settings();
    if (photoStatus === photoAccess.denied) return 0;
    return photoStatus === photoAccess.limited ? Math.min(size, permitted) : size;
  }

  const photoId = (albumId: string, index: number) => `${phone.origin}/pictures/${albumId}-${index + 1}.png`;

  return {
    photoAuthorizationStatus: () => settings().photoStatus,
    async requestPhotoAuthorization() {
      await phone.pause(0);
      phone.emit('EventUserChangePhotoAuthorization', settings().photoStatus);
    },
    async editLimitedPhotos() {
      phone.notify('已允许访问更多照片');
      permitted += PERMITTED;
      await phone.pause();
      phone.emit('EventPhotosLibraryChange');
    },
    fetchAlbums: () => albums.map(({ albumId, albumName }) => ({ albumId, albumName })),
    fetchPhotos(albumId: string) {
      const size = albums.find((album) => album.albumId === albumId)?.size ?? 0;
      return Array.from({ length: visiblePhotos(size) }, (_, index) => photoId(albumId, index));
    },
    async savePhotos(ids: string[]) {
      await phone.pause();
      if (settings().savePhotosFails) throw new Error('The photos could not be exported');
      return Promise.all(ids.map(async (id) => keepTemporaryBlob('photo.png', await loadBlob(id))));
    },
  };
}
