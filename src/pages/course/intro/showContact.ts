import { ImagePreview } from '@/components/ImagePreview';

/** Shows the picture with the teacher's contact, if the course has one. */
export function showContact(url: string | undefined) {
  if (url) ImagePreview.show({ images: [url], index: 0 });
}
