import { createTurns } from '@/base/turns';
import { Media } from '@/models/Media';
import { showLoading, toast } from '@/platform/dialogs';
import type { Undo } from '@/platform/events';
import type { Page } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, rowsOf } from '@/services/response';

const OVERLAY_AFTER_MS = 500;

interface Options {
  /** The upload waits for its overlay, which takes every touch. Otherwise a quick upload shows none. */
  blocking?: boolean;
  /** Shown when the file does not reach the storage. A refused registration is always silent. */
  failureText?: string;
}

const turns = new WeakMap<Page, ReturnType<typeof createTurns>>();

function takeTurnOn(page: Page) {
  const takeTurn = turns.get(page) ?? createTurns();
  turns.set(page, takeTurn);
  return takeTurn();
}

/**
 * Uploads a page's one picture under the overlay "上传中". `undefined` when that fails, or when another has been
 * chosen there meanwhile.
 */
export async function uploadPickedImage(
  page: Page,
  path: string,
  { blocking = false, failureText = '' }: Options = {},
): Promise<Media | undefined> {
  const isNewest = takeTurnOn(page);

  let hideOverlay: Undo | undefined;
  const stopTimer = page.later(OVERLAY_AFTER_MS, () => {
    if (page.isOnTop() && isNewest()) hideOverlay = showLoading({ text: '上传中', mask: blocking });
  });
  if (blocking) await page.isOnTopAfter(OVERLAY_AFTER_MS);
  if (!page.isOpen()) return undefined;

  const stored = await attempt(Api.qiniuUploadMedia(path));
  const [json] = rowsOf(stored && (await attempt(Api.uploadQiniuKey({ keys: [stored.key] }))));
  stopTimer();
  hideOverlay?.();

  if (!isNewest()) return undefined;
  if (!stored) toast(failureText);
  const media = Media.parseJson(json);
  return media.id ? media : undefined;
}
