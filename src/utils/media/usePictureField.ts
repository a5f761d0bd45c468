import { useRef, useState } from 'react';

import type { Media } from '@/models/Media';
import { pickImage } from '@/platform/media';
import { usePage } from '@/platform/navigation';

import { uploadPickedImage } from './uploadPickedImage';

/** A form's one picture: the newest that was uploaded, or else `saved`. */
export function usePictureField(saved?: Media) {
  const page = usePage();
  const [own, setOwn] = useState<Media>();
  const [choices, setChoices] = useState(0);
  const upload = useRef<Promise<Media | undefined>>(undefined);
  const picture = own ?? saved;

  async function pick() {
    const path = await pickImage();
    if (!path) return;
    setChoices((count) => count + 1);
    const uploading = uploadPickedImage(page, path).finally(() => {
      if (upload.current === uploading) upload.current = undefined;
    });
    upload.current = uploading;
    const uploaded = await uploading;
    if (uploaded) setOwn(uploaded);
  }

  /** Waits for an upload under way. `undefined` when it fails, or when there is no picture. */
  async function uploaded() {
    let latest = picture;
    while (upload.current) latest = await upload.current;
    return latest;
  }

  /** `choices` stands for the picture in a form's `content`, since it grows before the upload has ended. */
  return { picture, choices, pick, uploaded };
}
