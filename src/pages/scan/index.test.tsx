/*
 * Runs the scan page through its camera and album paths, and checks which page is on top
 * afterwards or which message is shown. Camera codes arrive as `read` events on the element
 * `scanner`, album codes through the mocked `readCodeInPicture`. Each test starts with cleared
 * mock calls and a signed-in member.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { back, currentPage } from '@/platform/navigation';
import { readCodeInPicture, requestCameraPermission } from '@/platform/scanner';
import { settle, showPage, signIn } from '@testing/app';
import { pass } from '@testing/steps';

jest.mock('@/platform/sound');

const SCANNER = '/pages/scan/index';
const TARGET = '/pages/web-view/index';
/**
 * The path is percent-encoded so that its slashes arrive as part of the `path` parameter.
 */
const LINK = `vesko://jump-page?path=${encodeURIComponent(TARGET)}`;

/**
 * The testing library turns the event name `read` into a call of the `onRead` handler.
 */
async function read(text: string) {
  fireEvent(screen.getByTestId('scanner'), 'read', text);
  await settle();
}

async function chooseFromAlbum() {
  fireEvent.press(screen.getByLabelText('相册'));
  await settle();
}

beforeEach(async () => {
  jest.clearAllMocks();
  await signIn();
});

test('a known code replaces the scanner by its page', async () => {
  await showPage(SCANNER);
  await read(LINK);
  await waitFor(() => expect(currentPage().path).toBe(TARGET));
  // Going back leads to the home page and not to the scanner, which proves that the scanner was
  // replaced and not covered.
  back();
  expect(currentPage().path).toBe('/pages/tabbar/home');
});

test('a foreign code is told once while it is in view, and the scanner goes on', async () => {
  jest.useFakeTimers();
  await showPage(SCANNER);
  await read('https://example.com');
  expect(screen.getByText('这不是Vesko的二维码')).toBeVisible();
  // Five more reads, 400 ms apart, keep the code in view for 2000 ms. Each renews the time of the
  // last sight, so the first message has gone by then and no second one has followed.
  for (let reads = 0; reads < 5; reads++) {
    await pass(400);
    await read('https://example.com');
  }
  expect(screen.queryByText('这不是Vesko的二维码')).toBeNull();
  await read(LINK);
  await pass(400);
  expect(currentPage().path).toBe(TARGET);
  jest.useRealTimers();
});

test('a picture without a code is told, and does not use up the scan', async () => {
  await showPage(SCANNER);
  await chooseFromAlbum();
  expect(screen.getByText('未识别到二维码')).toBeVisible();
  // Holds for the next picture alone. That the second tap works at all shows that the first
  // attempt has released the button.
  jest.mocked(readCodeInPicture).mockResolvedValueOnce(LINK);
  await chooseFromAlbum();
  await waitFor(() => expect(currentPage().path).toBe(TARGET));
});

test('without the camera permission it goes back', async () => {
  jest.mocked(requestCameraPermission).mockResolvedValueOnce(false);
  await showPage(SCANNER);
  expect(currentPage().path).toBe('/pages/tabbar/home');
});
