import { settings } from '@/base/settings';
import { hostEvents, type TransferProgress, transfers } from '@/platform/host';
import { RequestFailure } from '@/platform/http';
import { whileServerAsked } from '@/platform/serverWait';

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

/**
 * An upload fails once nothing has been transferred for so long: the host may send one file after the other. Seconds are
 * counted, since the app may be suspended meanwhile.
 */
const STALLED_AFTER_SECONDS = 30;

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

    let silentSeconds = 0;
    const stopListening = hostEvents.EventProgressUpdate.hear((event) => {
      silentSeconds = 0;
      if (event.url === filePath) progress?.({ ...event, progress: 100 * event.value });
    });
    let clock: ReturnType<typeof setInterval> | undefined;
    const stalled = new Promise<never>((_, reject) => {
      clock = setInterval(
        () => ++silentSeconds === STALLED_AFTER_SECONDS && reject(new Error('Stalled')),
        1000,
      );
    });
    const stored = transfers.uploadFile(settings.uploadAddresses[region], {}, filePath, 'file', { token });
    whileServerAsked(Promise.race([stored, stalled]))
      .finally(() => {
        clearInterval(clock);
        stopListening();
      })
      .then(success, (error) => fail?.(new RequestFailure('transfer', error)));
  },
};
