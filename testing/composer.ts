import { act, fireEvent, screen } from '@testing-library/react-native';

import { choicesOf } from '@/components/Composer/choices';
import type { AppEvent, Undo } from '@/platform/events';
import { host, transfers } from '@/platform/host';
import { frontPageKey } from '@/platform/navigation/front';
import { openPageOf } from '@/platform/navigation/page';

import { pass, sentTo } from './steps';

// For tests of composers. They run under `jest.useFakeTimers()`.

export const postsSent = () => sentTo('/post/create');

/** What belongs to the composer in front, and its choosers would change. */
export function choicesInFront() {
  const composer = openPageOf(frontPageKey());
  if (!composer) throw new Error('No page is open');
  return choicesOf(composer);
}

/** Taps the add tile and answers as the photo picker does. */
export async function pickPictures(...tempFilePaths: string[]) {
  fireEvent.press(screen.getByLabelText('添加图片'));
  await answerPhotoPicker(...tempFilePaths);
}

/** For a form with several add tiles, one of which has just been tapped. */
export async function answerPhotoPicker(...tempFilePaths: string[]) {
  await pass();
  await act(async () => {
    await host.transferData({ moduleName: 'AlbumSelect', event: 'data', data: { tempFilePaths } });
    await host.closeModal('AlbumSelect');
  });
  await pass();
}

/** From now on every upload stands still until the test moves it. Needs `jest.restoreAllMocks()` afterwards. */
export function holdUploads() {
  const { uploadFile } = transfers;
  const ends = new Map<string, (succeeds: boolean) => void>();
  jest.spyOn(transfers, 'uploadFile').mockImplementation(async (...args) => {
    const succeeds = await new Promise<boolean>((end) => ends.set(args[2], end));
    if (!succeeds) throw new Error('The connection was lost');
    // The storage knows a video by its bytes, and a test's files have none.
    return args[2].endsWith('.mp4') ? { key: 'practice.mp4' } : uploadFile(...args);
  });

  async function end(succeeds: boolean, paths: string[]) {
    for (const path of paths) ends.get(path)?.(succeeds);
    await pass(50);
  }
  return {
    paths: () => [...ends.keys()],
    report: (url: string, value: number) =>
      act(() => hostStandIn.emit('EventProgressUpdate', { url, value })),
    finish: (...paths: string[]) => end(true, paths),
    fail: (...paths: string[]) => end(false, paths),
  };
}

/** Called at the top of a test file. Gives the names of these events, as they have been told in the present test. */
export function hearNames(...events: Pick<AppEvent<unknown>, 'name' | 'hear'>[]) {
  let names: string[] = [];
  let undos: Undo[] = [];
  beforeEach(() => {
    names = [];
    undos = events.map((event) => event.hear(() => names.push(event.name)));
  });
  afterEach(() => {
    for (const undo of undos) undo();
  });
  return () => names;
}
