import { useState } from 'react';

import type { Course } from '@/models/Course';
import type { PictureSize } from '@/platform/Image';
import { Picture } from '@/ui/Picture';

/** Until a picture without a stated size has loaded. */
const USUAL_RATIO = 4 / 3;

const ratioOf = ({ width, height }: PictureSize) => (width > 0 && height > 0 ? width / height : undefined);

/** Across the whole width, in its own proportions. */
export function IntroPicture({ picture }: { picture: Course['introduction'][number] }) {
  const [loadedRatio, setLoadedRatio] = useState<number>();
  return (
    <Picture
      src={picture.url}
      label="课程介绍图"
      fit="contain"
      onLoad={(size) => setLoadedRatio(ratioOf(size))}
      style={{ width: '100%', aspectRatio: ratioOf(picture) ?? loadedRatio ?? USUAL_RATIO }}
    />
  );
}
