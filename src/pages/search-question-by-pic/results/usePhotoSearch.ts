import { useState } from 'react';

import { TestItem } from '@/models/TestItem';
import { files } from '@/platform/files';
import { host } from '@/platform/host';
import { useOpen, usePage } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, dataOf, fieldsOf, succeeded } from '@/services/response';

import { croppedFiles } from '../crop/croppedFiles';

/** As base64. A shot was taken with the phone held sideways. */
async function readUpright(uri: string, isAlbum: boolean) {
  const base64 = await files.readBase64(uri);
  return isAlbum ? base64 : host.rotateImage(base64, -90);
}

/** Searches once. `matches` is `undefined` until the search has ended, and empty after any failure. */
export function usePhotoSearch(uri: string, isAlbum: boolean) {
  const page = usePage();
  const [picture, setPicture] = useState('');
  const [matches, setMatches] = useState<TestItem[]>();

  async function search() {
    const base64 = croppedFiles.has(uri) && (await readUpright(uri, isAlbum).catch(() => ''));
    if (!base64 || !page.isOpen()) return [];
    setPicture(`data:image/png;base64,${base64}`);

    const recognised = await attempt(Api.ocrRes({ base64 }));
    if (!succeeded(recognised) || !page.isOpen()) return [];
    const found = await attempt(Api.ocrSearchRes({ search_res: dataOf(recognised) }));
    return fieldsOf(found).list('match_res', TestItem.parseJson);
  }

  useOpen(async () => setMatches(await search()));

  return { picture, matches };
}
