import { useRef, useState } from 'react';

import type { Media } from '@/models/Media';
import { toast } from '@/platform/dialogs';
import { pickImage } from '@/platform/media';
import { usePage } from '@/platform/navigation';

import { uploadPickedImage } from './uploadPickedImage';

const FAILURE_TEXT = '图片上传失败，请重新选择';

/** A form's one picture: the newest that was uploaded, or else `saved`. */
export function usePictureField(saved?: Media) {
  const page = usePage();
  const [own, setOwn] = useState<Media>();
  const [choices, setChoices] = useState(0);
  const newest = useRef<Promise<Media | undefined>>(undefined);
  const picture = own ?? saved;

  async function pick() {
    const path = await pickImage();
    if (!path) return;
    setChoices((count) => count + 1);
    const upload = uploadPickedImage(page, path);
    newest.current = upload;
    const media = await upload;
    if (media) setOwn(media);
    else if (newest.current === upload && page.isOnTop()) toast(FAILURE_TEXT);
  }

  /**
   * The picture to send, after an upload under way; `undefined` when there is none. Of a failed upload it gives the
   * words for the member, once: the next call goes on with the former picture.
   */
  async function uploaded(): Promise<Media | string | undefined> {
    let upload: typeof newest.current;
    let media = picture;
    while (upload !== newest.current) {
      upload = newest.current;
      media = await upload;
    }
    if (media || !upload) return media;
    newest.current = undefined;
    return FAILURE_TEXT;
  }

  /** `choices` stands for the picture in a form's `content`, since it grows before the upload has ended. */
  return { picture, choices, pick, uploaded };
}
