import { type PickedMedia, uploadMoved } from '@/components/MediaPicker/pickedMedia';
import type { Heard } from '@/platform/events';

const STALLED_AFTER_MS = 30_000;

type UploadState = 'done' | 'running' | 'failed';

export function uploadState(items: readonly PickedMedia[]): UploadState {
  if (items.some((item) => item.failed)) return 'failed';
  return items.every((item) => item.url) ? 'done' : 'running';
}

/** Waits until the uploads are through, one has failed, none has moved for long, or the page is left. */
export function uploadsEnded(items: () => readonly PickedMedia[], redrawn: Heard<void>, left: Heard<void>) {
  type Outcome = 'done' | 'failed' | 'stalled' | 'left';

  return new Promise<Outcome>((resolve) => {
    const startTimer = () => setTimeout(() => end('stalled'), STALLED_AFTER_MS);
    let timer = startTimer();

    function check() {
      const state = uploadState(items());
      if (state !== 'running') end(state);
    }

    function noteProgress(path: string) {
      if (!items().some(({ tempPath }) => tempPath === path)) return;
      clearTimeout(timer);
      timer = startTimer();
      check();
    }

    const undos = [redrawn.hear(check), uploadMoved.hear(noteProgress), left.hear(() => end('left'))];

    function end(outcome: Outcome) {
      clearTimeout(timer);
      for (const undo of undos) undo();
      resolve(outcome);
    }
  });
}
