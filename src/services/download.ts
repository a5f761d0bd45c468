import { AppConfig } from '@/base/settings';
import { User } from '@/models/User';
import { transfers } from '@/platform/host';
import { RequestFailure } from '@/platform/http';
import { whileServerAsked } from '@/platform/serverWait';

import { bearer } from './request';

/** Fetches a file through the host. `tempFilePath` is empty when the host has no file to show for it. */
export async function downloadFile({ url, header = {} }: { url: string; header?: Record<string, string> }) {
  try {
    return await whileServerAsked(transfers.downloadFile(url, header));
  } catch (error) {
    throw new RequestFailure('transfer', error);
  }
}

/** A file of the backend, fetched with the session's token; neither parked nor logged. */
export async function downloadFromBackend(path: string) {
  await User.ready;
  return downloadFile({ url: AppConfig.serverHost + path, header: bearer(User.token) });
}
