// The image store resizes and converts a picture as its address's query says.

/** Local files stay as they are, and so do addresses with a query of their own, which may be signed. */
const processed = (address: string, query: string) =>
  /^https?:\/\/[^?#]+$/i.test(address) ? `${address}?${query}` : address;

/** A square of `side` pixels in the picture's own format: avatars and logos. */
export const squareAddress = (address: string, side: number) =>
  processed(address, `imageView2/1/w/${Math.round(side)}`);

/** A JPEG thumbnail of `width` pixels. */
export const thumbnailAddress = (address: string, width: number) =>
  processed(address, `imageView2/1/w/${Math.round(width)}/format/jpg`);

/** The whole picture as a JPEG, for the viewer. */
export const jpegAddress = (address: string) => processed(address, 'imageView2/0/format/jpg');

/** Whether the store sends a JPEG for this address, whatever the picture's name ends in. */
export const isSentAsJpeg = (address: string) => address.endsWith('/format/jpg');

/** A little over half the size, for pictures too large for a viewer's memory. */
export const reducedAddress = (address: string) => processed(address, 'imageMogr2/thumbnail/!55p');
