import { useState } from 'react';

import { fields } from '@/base/fields';
import { TestItem } from '@/models/TestItem';
import { User } from '@/models/User';
import { files } from '@/platform/files';
import { host } from '@/platform/host';
import { useClose, useOpen } from '@/platform/navigation';
import { Api } from '@/services/api';
import { type ApiResponse, dataOf, succeeded } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

import { croppedFiles } from '../crop/croppedFiles';

/** As base64. A shot was taken with the phone held sideways. */
async function readUpright(uri: string, isAlbum: boolean) {
  const base64 = await files.readBase64(uri);
  return isAlbum ? base64 : host.rotateImage(base64, -90);
}

/**
 * A photo is large: it goes out again only if no response came, not after a refusal. That of an ended login says
 * nothing of the photo.
 */
function askOnce<Asked>(ask: (asked: Asked) => Promise<ApiResponse>) {
  let kept: ApiResponse | undefined;

  return async (asked: Asked) => {
    const response = kept ?? (await ask(asked));
    if (User.isPreLogin()) kept = response;
    return response;
  };
}

function createSearch() {
  const recognise = askOnce(Api.ocrRes);
  const findMatches = askOnce(Api.ocrSearchRes);

  return async (base64: string) => {
    const recognised = await recognise({ base64 });
    return succeeded(recognised) ? findMatches({ search_res: dataOf(recognised) }) : recognised;
  };
}

const readMatches = (json: unknown) => fields(json).list('match_res', TestItem.parseJson);

/** What was found for a cropped photo. `picture` is the address of what is shown. */
export function usePhotoSearch(uri: string, isAlbum: boolean) {
  /** Empty for a file that is gone, or was not cropped here. */
  const [base64, setBase64] = useState<string>();
  useOpen(async () => {
    setBase64(croppedFiles.has(uri) ? await readUpright(uri, isAlbum).catch(() => '') : '');
  });
  useClose(() => croppedFiles.delete(uri) && files.deleteFile(uri));

  const [search] = useState(createSearch);
  const {
    value: matches = [],
    isLoading,
    need,
  } = useLoaded(() => (base64 ? search(base64) : undefined), readMatches, { key: base64 });

  return {
    picture: base64 ? `data:image/png;base64,${base64}` : '',
    matches,
    needMatches: need,
    isSearching: base64 !== '' && isLoading,
  };
}
