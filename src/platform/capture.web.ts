import type * as OnPhone from './capture';
import { keepTemporaryBlob } from './files/browserDisk';

const PHONE_PIXEL_RATIO = 3;

export const captureView: typeof OnPhone.captureView = async (view) => {
  if (!(view instanceof HTMLElement)) throw new Error('The view to capture is gone');
  const { domToBlob } = await import('modern-screenshot');
  const picture = await domToBlob(view, { scale: PHONE_PIXEL_RATIO, onCloneEachNode: restoreLineLimit });
  return keepTemporaryBlob('capture.png', picture);
};

/** The copy that is drawn keeps `numberOfLines` but loses the two styles that make it work. */
function restoreLineLimit(copy: Node) {
  if (copy instanceof HTMLElement && copy.style.webkitLineClamp) {
    Object.assign(copy.style, { display: '-webkit-box', webkitBoxOrient: 'vertical' });
  }
}
