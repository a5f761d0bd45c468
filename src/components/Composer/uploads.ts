import type { PickedMedia } from '@/components/MediaPicker/pickedMedia';
import type { Observed } from '@/platform/observed';

/** The words for the member about a failed upload, an empty text once all are through, and `undefined` before that. */
function outcomeOf(items: readonly PickedMedia[]) {
  if (items.some((item) => item.failed)) return '上传失败，请删除后重试';
  return items.every((item) => item.url) ? '' : undefined;
}

/**
 * Waits until all that was picked is uploaded. Resolves with the words that tell the member why it is not, and else with
 * an empty text.
 */
export function uploadsEnded(redrawn: Observed<unknown>['subscribe'], picked: () => readonly PickedMedia[]) {
  return new Promise<string>((resolve) => {
    const stop = redrawn(check);

    function check() {
      const outcome = outcomeOf(picked());
      if (outcome === undefined) return;
      stop();
      resolve(outcome);
    }
    check();
  });
}
