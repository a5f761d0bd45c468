import { encode as encodeJpeg } from 'jpeg-js';
import { encode as encodeQr } from 'uqr';

import { readPicture } from './camera';

const TEXT = 'vesko://jump-page?path=%2Fpages%2Fpost%2Findex';

function mockPicture() {
  const { data: modules, size } = encodeQr(TEXT, { border: 4 });
  const side = size * 6;
  const data = Buffer.alloc(side * side * 4, 255);
  for (let pixel = 0; pixel < side * side; pixel++) {
    const isDark = modules[Math.floor(pixel / side / 6)]?.[Math.floor((pixel % side) / 6)];
    if (isDark) data.fill(0, pixel * 4, pixel * 4 + 3);
  }
  const base64 = encodeJpeg({ data, width: side, height: side }, 90).data.toString('base64');
  return { width: side, height: side, saveAsync: async () => ({ base64 }) };
}

jest.mock('expo-camera', () => ({ scanFromURLAsync: () => Promise.reject(new Error('No reader')) }));
jest.mock('expo-image-manipulator', () => {
  const context = { resize: (): object => context, renderAsync: async () => mockPicture() };
  return { ImageManipulator: { manipulate: () => context }, SaveFormat: {} };
});

test('a phone without a reader of its own still finds the code in a picture', async () => {
  expect(await readPicture('/cache/picked.jpg')).toBe(TEXT);
});
