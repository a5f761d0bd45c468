import { settings } from '@/base/settings';
import { hostEvents, type TransferProgress, transfers } from '@/platform/host';
import { RequestFailure } from '@/platform/http';

import { unlessStalled } from './unlessStalled';

type Region = keyof typeof settings.uploadAddresses;

/** `progress` is in percent, with fractions. */
export type OnProgress = (event: TransferProgress & { progress: number }) => void;

/** The storage service's response; `key` is empty when it refused the file. */
export interface StoredFile {
  key: string;
}

interface Upload {
  filePath: string;
  /** Kept for later uploads. The storage service always names the file, so no key is ever sent. */
  options: { region?: Region; uptoken?: string; shouldUseQiniuFileName?: true };
  progress?: OnProgress;
  success: (stored: StoredFile) => void;
  fail?: (failure: RequestFailure) => void;
}

let region: Region = 'ECN';
let token = '';

/** Sends files to the object storage through the host. Pages want `Api.uploadOneImage`, which does the rest too. */
export const QiniuUploader = {
  upload({ filePath, options, progress, success, fail }: Upload) {
    if (filePath) {
      region = options.region ?? region;
      token = options.uptoken || token;
    }
    if (!filePath || !token) {
      fail?.(new RequestFailure('transfer'));
      return;
    }

    const stopListening = hostEvents.EventProgressUpdate.hear((event) => {
      if (event.url === filePath) progress?.({ ...event, progress: 100 * event.value });
    });
    unlessStalled(transfers.uploadFile(settings.uploadAddresses[region], {}, filePath, 'file', { token }))
      .finally(stopListening)
      .then(success, (error) => fail?.(new RequestFailure('transfer', error)));
  },
};
