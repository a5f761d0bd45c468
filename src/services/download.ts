import { AppConfig } from '@/base/settings';
import { User } from '@/models/User';
import { transfers } from '@/platform/host';
import { RequestFailure } from '@/platform/http';

import { bearer } from './request';
import { unlessStalled } from './unlessStalled';

/** Fetches a file through the host. `tempFilePath` is empty when the host has no file to show for it. */
export const downloadFile = ({ url, header = {} }: { url: string; header?: Record<string, string> }) =>
  unlessStalled(transfers.downloadFile(url, header)).catch((error) => {
    throw new RequestFailure('transfer', error);
  });

/**
 * A file of the backend, fetched with the session's token; neither parked nor logged. The host saves whatever the
 * backend responds: after a refusal that is the text of its envelope.
 */
export async function downloadFromBackend(path: string) {
  await User.ready;
  return downloadFile({ url: AppConfig.serverHost + path, header: bearer(User.token) });
}
