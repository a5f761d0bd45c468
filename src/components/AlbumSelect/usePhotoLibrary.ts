import { useEffect, useState } from 'react';

import { createTurns } from '@/base/turns';
import { type Album, host, hostEvents, photoAccess } from '@/platform/host';
import { phone } from '@/platform/phone';

export interface FilledAlbum extends Album {
  /** Empty until they have arrived. */
  photoIds: readonly string[];
}

/** A query that fails leaves on the screen what is there. */
const keepAsIs = () => {};

/** The phone's albums with their photos, read anew whenever the library changes. */
export function usePhotoLibrary() {
  const [status, setStatus] = useState(0);
  const [albums, setAlbums] = useState<readonly Album[]>([]);
  const [photos, setPhotos] = useState<Readonly<Record<string, readonly string[]>>>({});

  useEffect(() => {
    const takeTurn = createTurns();

    async function load() {
      const isNewest = takeTurn();
      const list = await host.fetchAlbums().catch(keepAsIs);
      if (!list || !isNewest()) return;
      setAlbums(list);
      for (const { albumId } of list) {
        host.fetchPhotos(albumId).then((ids) => {
          if (isNewest()) setPhotos((known) => ({ ...known, [albumId]: ids }));
        }, keepAsIs);
      }
    }

    void host.photoAuthorizationStatus().then(setStatus, keepAsIs).then(load);
    return hostEvents.EventPhotosLibraryChange.hear(() => void load());
  }, []);

  return {
    /** The member lets the app see only some of their photos. */
    isLimited: phone.isIos && status === photoAccess.limited,
    albums: albums.map((album): FilledAlbum => ({ ...album, photoIds: photos[album.albumId] ?? [] })),
  };
}
