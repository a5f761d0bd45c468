import { createTurns } from '@/base/turns';
import type { Media } from '@/models/Media';
import { showLoading } from '@/platform/dialogs';
import type { Undo } from '@/platform/events';
import type { Page } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt } from '@/services/response';

const OVERLAY_AFTER_MS = 500;

const turns = new WeakMap<Page, ReturnType<typeof createTurns>>();

function takeTurnOn(page: Page) {
  const takeTurn = turns.get(page) ?? createTurns();
  turns.set(page, takeTurn);
  return takeTurn();
}

/**
 * Uploads a page's one picture, under the overlay "上传中" if that takes long. `undefined` when it fails, or when
 * another has been chosen there meanwhile.
 */
export async function uploadPickedImage(page: Page, path: string): Promise<Media | undefined> {
  const isNewest = takeTurnOn(page);

  let hideOverlay: Undo | undefined;
  const stopTimer = page.later(OVERLAY_AFTER_MS, () => {
    if (page.isOnTop() && isNewest()) hideOverlay = showLoading({ text: '上传中' });
  });

  const media = await attempt(Api.uploadOneImage(path));
  stopTimer();
  hideOverlay?.();

  return isNewest() && media?.id ? media : undefined;
}
