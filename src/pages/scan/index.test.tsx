import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { back, currentPage } from '@/platform/navigation';
import { readCodeInPicture, requestCameraPermission } from '@/platform/scanner';
import { playSignal } from '@/platform/sound';
import { settle, showPage, signIn } from '@testing/app';

jest.mock('@/platform/sound');

const SCANNER = '/pages/scan/index';
const TARGET = '/pages/web-view/index';
const LINK = `vesko://jump-page?path=${encodeURIComponent(TARGET)}`;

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
  back();
  expect(currentPage().path).toBe('/pages/tabbar/home');
});

test('after an unknown code it stays, and reads no other', async () => {
  await showPage(SCANNER);
  await read('Vesko');
  await read(LINK);
  expect(playSignal).toHaveBeenCalledTimes(1);
  expect(currentPage().path).toBe(SCANNER);
});

test('a picture without a code does not use up the scan', async () => {
  await showPage(SCANNER);
  await chooseFromAlbum();
  expect(playSignal).not.toHaveBeenCalled();
  jest.mocked(readCodeInPicture).mockResolvedValueOnce(LINK);
  await chooseFromAlbum();
  await waitFor(() => expect(currentPage().path).toBe(TARGET));
});

test('without the camera permission it goes back', async () => {
  jest.mocked(requestCameraPermission).mockResolvedValueOnce(false);
  await showPage(SCANNER);
  expect(currentPage().path).toBe('/pages/tabbar/home');
});
