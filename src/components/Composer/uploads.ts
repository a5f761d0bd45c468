import { type PickedMedia, uploadMoved } from '@/components/MediaPicker/pickedMedia';
import type { Observed } from '@/platform/observed';

const STALLED_AFTER_MS = 30_000;

/** The words for the member about a failed upload, an empty text once all are through, and `undefined` before that. */
function outcomeOf(items: readonly PickedMedia[]) {
  if (items.some((item) => item.failed)) return '上传失败，请删除后重试';
  return items.every((item) => item.url) ? '' : undefined;
}

/**
 * Waits until all that was picked is uploaded. Resolves with the words that tell the member why it is not, which is
 * also when no upload has got further for long, and else with an empty text.
 */
export function uploadsEnded(redrawn: Observed<unknown>['subscribe'], picked: () => readonly PickedMedia[]) {
  return new Promise<string>((resolve) => {
    const startTimer = () => setTimeout(() => end('还在上传，请稍后再发布'), STALLED_AFTER_MS);
    let timer = startTimer();

    function check() {
      const outcome = outcomeOf(picked());
      if (outcome !== undefined) end(outcome);
    }

    function noteProgress(path: string) {
      if (!picked().some(({ tempPath }) => tempPath === path)) return;
      clearTimeout(timer);
      timer = startTimer();
      check();
    }

    const undos = [redrawn(check), uploadMoved.hear(noteProgress)];

    function end(outcome: string) {
      clearTimeout(timer);
      for (const undo of undos) undo();
      resolve(outcome);
    }
    check();
  });
}
