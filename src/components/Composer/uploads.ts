import { type PickedMedia, videosToCome } from '@/components/MediaPicker';
import { keyboardShown } from '@/platform/keyboard';
import type { Page } from '@/platform/navigation';
import type { Observed } from '@/platform/observed';
import { NOT_SENT } from '@/utils/forms/useSendForm';

interface Draft {
  media?: readonly PickedMedia[];
}

/** `true` once all are through, and `undefined` before that. */
function outcomeOf(items: readonly PickedMedia[]) {
  if (items.some((item) => item.failed)) return '上传失败，请删除后重试';
  return (videosToCome.get() === 0 && items.every((item) => item.url)) || undefined;
}

/**
 * Waits until all that was picked is uploaded. Resolves with `true`, or with the words that tell the member why not. A
 * member who deletes an item or goes on writing is not done yet, and knows it without words.
 */
export function uploadsEnded(draft: Omit<Observed<Draft>, 'set'>, page: Page) {
  return new Promise<string | true>((resolve) => {
    const picked = () => draft.get().media ?? [];
    const count = picked().length;
    const stops = [
      draft.subscribe(check),
      videosToCome.subscribe(check),
      keyboardShown.hear(() => page.isOnTop() && end(NOT_SENT)),
    ];

    function end(outcome: string | true) {
      for (const stop of stops) stop();
      resolve(outcome);
    }

    function check() {
      const outcome = picked().length < count ? NOT_SENT : outcomeOf(picked());
      if (outcome !== undefined) end(outcome);
    }
    check();
  });
}
