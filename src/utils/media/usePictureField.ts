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
  /** From the tap on, since the phone may need a while to hand over the choice. */
  const newest = useRef<Promise<Media | undefined>>(undefined);
  const picture = own ?? saved;

  async function pick() {
    const former = newest.current;
    const choice = pickImage();
    const upload = choice.then((path) => (path ? uploadPickedImage(page, path) : former));
    newest.current = upload;
    setChoices((count) => count + 1);
    if (!(await choice)) {
      setChoices((count) => count - 1);
      if (newest.current === upload) newest.current = former;
      return;
    }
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
      media = upload ? await upload : picture;
    }
    if (media || !upload) return media;
    newest.current = undefined;
    return FAILURE_TEXT;
  }

  /** `choices` stands for the picture in a form's `content`, since it grows before the upload has ended. */
  return { picture, choices, pick, uploaded };
}
