/*
 * Builds the native modules through which the app reaches its host, by running the preview's calls
 * on a `PlayedPhone` whose clock, events and screens come from the hardware. The calls are
 * gathered in one table and wrapped as promises before the app gets them. The store is a map made
 * anew by each `playHost`, so two phones do not share it.
 */
import { playChat } from '@preview/host/calls/chat';
import { deviceCalls } from '@preview/host/calls/device';
import { playHostedScreens } from '@preview/host/calls/hostedScreens';
import { otherAppsCalls } from '@preview/host/calls/otherApps';
import { openMemory } from '@preview/host/memory';
import type { PlayedPhone } from '@preview/host/types';

import { type Hardware, mapValues } from './nativeObject';

export const BACKEND_ORIGIN = 'http://localhost';

/** The host's own views, each with the properties that it takes. React Native asks the native half for these. */
export const hostViews: Record<string, object> = {
  AlbumImageView: { NativeProps: { imageId: 'String' } },
  RNTXCloudVideoView: { NativeProps: { url: 'String' } },
};

type Calls = Record<string, (...args: never[]) => unknown>;

/**
 * The async wrapper turns a thrown error into a rejected promise, and a plain result into a
 * resolved one.
 */
const asPromises = (calls: Calls) =>
  mapValues(
    calls,
    (call) =>
      async (...args: never[]) =>
        call(...args),
  );

/** The host app: the preview's stand-in, except for the calls that need a browser's files. */
export function playHost({ system, timeline, emit, startRoot }: Hardware) {
  const texts = new Map<string, string>();
  const store = { getItem: (key: string) => texts.get(key) ?? null, setItem: texts.set.bind(texts) };
  const ignored = () => {};
  const phone: PlayedPhone = {
    store,
    memory: openMemory(store),
    origin: BACKEND_ORIGIN,
    pace: 0,
    // Waits on the phone's timeline and not on Node's clock; even a pause of 0 goes through
    // `schedule`.
    pause: (duration = 0) => new Promise((resume) => timeline.schedule(duration, resume)),
    emit,
    drawScreen: startRoot,
    notify: ignored,
    relaunch: ignored,
    exit: ignored,
    previewImages: ignored,
    readFile: async () => undefined,
    pickDocument: async () => undefined,
    rotateImage: async (base64) => base64,
  };
  phone.memory.set({ system });

  const screens = playHostedScreens(phone);
  const album = {
    // Read from the memory at each call, so a status that is changed later shows.
    photoAuthorizationStatus: () => phone.memory.settings().photoStatus,
    requestPhotoAuthorization: () =>
      phone
        .pause()
        .then(() => emit('EventUserChangePhotoAuthorization', phone.memory.settings().photoStatus)),
    fetchAlbums: () => [{ albumId: 'recent', albumName: '最近项目' }],
    fetchPhotos: () => ['ecg', 'xray'],
    savePhotos: (ids: string[]) => ids.map((id) => `/cache/${id}.jpg`),
  };
  // Later entries win: a member of `album` replaces a preview call of the same name.
  const calls = {
    ...deviceCalls(phone),
    ...otherAppsCalls(phone),
    ...playChat(phone).calls,
    ...screens.calls,
    ...album,
  };

  return {
    screens,
    modules: {
      // Without `previewImages` the app draws its own viewer.
      VeskoRN: { ...asPromises(calls), previewImages: undefined },
      NetworkEngineManager: asPromises({
        uploadFile: () => ({ key: 'ecg.jpg' }),
        downloadFile: () => ({ tempFilePath: '/cache/download' }),
      }),
    },
  };
}
