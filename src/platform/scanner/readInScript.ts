import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { decode } from 'jpeg-js';
import findCode from 'jsqr';

/** Enough for the code in a screenshot. The script takes seconds for every further million pixels. */
const LONGEST_SIDE = 1280;

/** Reads a QR code without the system's reader. */
export async function readInScript(address: string): Promise<string | undefined> {
  const original = await ImageManipulator.manipulate(address).renderAsync();
  const scale = Math.min(1, LONGEST_SIDE / Math.max(original.width, original.height));
  const scaled = await ImageManipulator.manipulate(original)
    .resize({ width: Math.round(original.width * scale) })
    .renderAsync();
  const { base64 = '' } = await scaled.saveAsync({ format: SaveFormat.JPEG, base64: true });

  const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
  const { data, width, height } = decode(bytes, { useTArray: true });
  return findCode(new Uint8ClampedArray(data.buffer), width, height)?.data;
}
