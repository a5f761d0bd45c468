import { keepTemporaryBlob, loadBlob } from '@/platform/files/browserDisk';
import { photoAccess } from '@/platform/host';

import type { PlayedPhone } from '../types';

const findings = ['chest-ct', 'ecg', 'xray', 'ultrasound', 'head-ct', 'suture'];
const everyday = ['dawn', 'desk', 'hospital', 'notes', 'slide', 'wide', 'long'];

/** By the names of the pictures that the backend stores. */
const albums = [
  {
    albumId: 'recent',
    albumName: '最近项目',
    pictures: [...findings, ...everyday, ...findings, ...everyday],
  },
  { albumId: 'cases', albumName: '病例影像', pictures: findings },
  { albumId: 'empty', albumName: '截屏', pictures: [] },
];

/** How many photos of an album the app may see while its access is limited. */
const PERMITTED = 4;

/** A photo's id is the address of its picture, which is what `AlbumImageView` draws in a browser. */
export function albumCalls(phone: PlayedPhone) {
  const { settings } = phone.memory;
  let permitted = PERMITTED;

  function visible(pictures: string[]) {
    const { photoStatus } = settings();
    if (photoStatus === photoAccess.denied) return [];
    return photoStatus === photoAccess.limited ? pictures.slice(0, permitted) : pictures;
  }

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
      const pictures = albums.find((album) => album.albumId === albumId)?.pictures ?? [];
      return visible(pictures).map((name, index) => `${phone.origin}/storage/${name}.jpg?photo=${index}`);
    },
    async savePhotos(ids: string[]) {
      await phone.pause();
      if (settings().savePhotosFails) throw new Error('The photos could not be exported');
      return Promise.all(ids.map(async (id) => keepTemporaryBlob('photo.jpg', await loadBlob(id))));
    },
  };
}
