import { asList, fields } from '@/base/fields';
import type { Datum } from '@/models/Datum';
import { defineEvent } from '@/platform/events';
import { files } from '@/platform/files';
import { VE } from '@/platform/storage';

/** A downloaded file. The stored record also holds the fields of its `Datum`, which are never read back. */
export interface LocalCopy {
  id: string;
  tempFilePath: string;
}

/** A document of the library has been downloaded, or found in the list when it was to be. */
export const updateDownLoadMedical = defineEvent<LocalCopy>('updateDownLoadMedical');

function readCopy(json: unknown): LocalCopy {
  const from = fields(json);
  return { id: from.text('id'), tempFilePath: files.locate(from.text('tempFilePath')) };
}

export type DownloadList = ReturnType<typeof defineDownloadList>;

/** The downloads of one kind, newest first. They belong to the phone, not to the account. */
function defineDownloadList(key: string) {
  let writes = Promise.resolve();

  /** Queued, so that two downloads that end together keep each other's records. A failed write is ignored. */
  function rewrite(id: string, inFront: object[]) {
    writes = writes.then(async () => {
      const others = asList(await VE.getStorage(key), (json) => json).filter(
        (json) => readCopy(json).id !== id,
      );
      await VE.setStorage(key, [...inFront, ...others]).catch(() => {});
    });
    return writes;
  }

  async function read() {
    await writes;
    return asList(await VE.getStorage(key), readCopy);
  }

  return {
    read,
    find: async (id: string) => (await read()).find((copy) => copy.id === id),
    add: (datum: Datum, tempFilePath: string) => rewrite(datum.id, [{ ...datum, tempFilePath }]),
    remove: (id: string) => rewrite(id, []),
  };
}

export const downloadLists = {
  documents: defineDownloadList('medicalSource'),
  guidelines: defineDownloadList('guideSource'),
  pathways: defineDownloadList('pathSource'),
};
