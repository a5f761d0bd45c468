import { asText } from '@/base/fields';
import { files } from '@/platform/files';
import { host, hostEvents, onceHostEvent } from '@/platform/host';
import { phone } from '@/platform/phone';
import { useHostWait } from '@/platform/useHostWait';

export interface PickedDocument {
  /** Without "file://". */
  path: string;
  ext: string;
  filename: string;
  /** In bytes. */
  size: number;
  /** The path as the host gave it. */
  oriPath: string;
}

const pickedSinceStart = new Map<string, PickedDocument>();

/** A path in a page's query may come from a link. Only one that the picker gave in this run names a file. */
export const pickedAt = (oriPath: string) => pickedSinceStart.get(oriPath);

const afterLast = (mark: string, text: string) => text.slice(text.lastIndexOf(mark) + 1);

async function describe(oriPath: string, fileName: string) {
  const path = oriPath.replace('file://', '');
  const size = await files.sizeOf(path);
  if (size === undefined) return undefined;
  const picked = {
    path,
    ext: afterLast('.', oriPath),
    filename: afterLast('/', fileName || oriPath),
    size,
    oriPath,
  };
  pickedSinceStart.set(oriPath, picked);
  return picked;
}

/** Returns the pick, which resolves with `undefined` when it gives no readable file. A new pick ends the last. */
export function usePickDocument() {
  // The host says nothing when the member cancels.
  const waitFor = useHostWait();

  return async () => {
    if (phone.apiLevel < 29) {
      const askForStorage = () =>
        onceHostEvent(hostEvents.EventUserChangePhotoAuthorization, host.requestPhotoAuthorization);
      // Before Android 10 the host may need storage to read the file. A refusal does not keep the picker closed.
      if ((await waitFor(askForStorage)) === undefined) return undefined;
    }
    const reply = await waitFor(() =>
      onceHostEvent(hostEvents.EventPickDocumentSuccess, host.openDocumentPicker),
    );
    const filePath = asText(reply?.filePath);
    return filePath ? describe(filePath, asText(reply?.fileName)) : undefined;
  };
}
