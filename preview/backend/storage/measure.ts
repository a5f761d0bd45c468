export type Measures = { type: string; width?: number; height?: number; duration?: number };

/** What a file's own bytes say it is. A phone sends no reliable content type with an upload. */
export function measure(bytes: Buffer): Measures | undefined {
  const holds = (text: string, at: number) => bytes.toString('latin1', at, at + text.length) === text;
  try {
    if (holds('PNG', 1))
      return { type: 'image/png', width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
    if (holds('\xff\xd8', 0)) return { type: 'image/jpeg', ...jpegSize(bytes) };
    if (holds('<svg', 0)) return { type: 'image/svg+xml', ...svgSize(bytes.toString()) };
    if (holds('ftyp', 4)) return { type: 'video/mp4', ...mp4Measures(bytes) };
    if (holds('%PDF', 0)) return { type: 'application/pdf' };
  } catch {
    // A file that ends too early has no measures.
  }
  return undefined;
}

const JPEG_FRAME_MARKERS = [0xffc0, 0xffc1, 0xffc2];

function jpegSize(bytes: Buffer) {
  let at = 2;
  while (!JPEG_FRAME_MARKERS.includes(bytes.readUInt16BE(at))) at += 2 + bytes.readUInt16BE(at + 2);
  return { width: bytes.readUInt16BE(at + 7), height: bytes.readUInt16BE(at + 5) };
}

function svgSize(text: string) {
  const [, width, height] = /^<svg[^>]* width="(\d+)" height="(\d+)"/.exec(text) ?? [];
  return width && height ? { width: Number(width), height: Number(height) } : {};
}

function mp4Measures(bytes: Buffer) {
  const movie = bytes.indexOf('mvhd');
  const track = bytes.indexOf('tkhd');
  if (movie < 0 || track < 0) return {};

  // Version 1 of the movie's header writes its times in eight bytes instead of four.
  const [scaleAt, lengthAt] = bytes[movie + 4] === 1 ? [24, 32] : [16, 20];
  const trackEnd = track - 4 + bytes.readUInt32BE(track - 4);
  return {
    width: bytes.readUInt16BE(trackEnd - 8),
    height: bytes.readUInt16BE(trackEnd - 4),
    duration: Math.round(bytes.readUInt32BE(movie + lengthAt) / bytes.readUInt32BE(movie + scaleAt)),
  };
}
