import { hostEvents } from '@/platform/host';
import { phone } from '@/platform/phone';
import { whileServerAsked } from '@/platform/serverWait';

/** Seconds are counted, since the app may be suspended meanwhile. */
const STALLED_AFTER_SECONDS = 30;

/**
 * Fails a transfer of the host's once nothing has been transferred for half a minute. Any file's progress counts, since
 * the host may send one file after the other.
 */
export function unlessStalled<T>(transfer: Promise<T>): Promise<T> {
  let silentSeconds = 0;
  const goOn = () => {
    silentSeconds = 0;
  };
  const undos = [hostEvents.EventProgressUpdate.hear(goOn)];
  if (phone.isAndroid) undos.push(hostEvents.downloadFileProgress.hear(goOn));
  let clock: ReturnType<typeof setInterval> | undefined;
  const stalled = new Promise<never>((_, reject) => {
    clock = setInterval(
      () => ++silentSeconds === STALLED_AFTER_SECONDS && reject(new Error('Stalled')),
      1000,
    );
  });
  return whileServerAsked(Promise.race([transfer, stalled])).finally(() => {
    clearInterval(clock);
    for (const undo of undos) undo();
  });
}
