import { createTurns } from '@/base/turns';
import { Media } from '@/models/Media';
import { showLoading, toast } from '@/platform/dialogs';
import type { Undo } from '@/platform/events';
import { pickImage } from '@/platform/media';
import type { Page } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, rowsOf } from '@/services/response';

const OVERLAY_AFTER_MS = 500;

interface Options {
  /** `pickImageOrTakePhoto` offers the camera too. */
  pick?: () => Promise<string | undefined>;
  /** The upload waits for its overlay, which takes every touch. Otherwise a quick upload shows none. */
  blocking?: boolean;
  /** Shown when the file does not reach the storage. A refused registration is always silent. */
  failureText?: string;
}

const takeTurn = createTurns();

/**
 * Lets the member choose one picture, and uploads it under the overlay "上传中". `undefined` when they cancel,
 * when the upload fails, or when they have chosen another picture meanwhile.
 */
export async function pickAndUploadImage(
  page: Page,
  { pick = pickImage, blocking = false, failureText = '' }: Options = {},
): Promise<Media | undefined> {
  const path = await pick();
  if (!path) return undefined;
  const isNewest = takeTurn();

  let hideOverlay: Undo | undefined;
  const stopTimer = page.later(OVERLAY_AFTER_MS, () => {
    if (page.isOnTop() && isNewest()) hideOverlay = showLoading({ text: '上传中', mask: blocking });
  });
  if (blocking && !(await page.isOnTopAfter(OVERLAY_AFTER_MS))) return undefined;

  const stored = await attempt(Api.qiniuUploadMedia(path));
  const [json] = rowsOf(stored && (await attempt(Api.uploadQiniuKey({ keys: [stored.key] }))));
  stopTimer();
  hideOverlay?.();

  if (!isNewest()) return undefined;
  if (!stored) toast(failureText);
  const media = Media.parseJson(json);
  return media.id ? media : undefined;
}
