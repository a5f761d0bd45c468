/*
 * Answers the app's calls that need no other program: settings, a small permanent store, updates,
 * documents and image previews. Settings are read from the phone's memory at the moment of each
 * call, so a change made meanwhile counts at once. Results that take time come back as events
 * rather than as return values.
 */
import type { PermanentRecord } from '@/platform/host';

import type { PlayedPhone } from '../types';

const onlyNoted = () => {};

/** What the host knows and does by itself. */
export function deviceCalls(phone: PlayedPhone) {
  const { memory } = phone;
  return {
    getClientVersion: () => memory.settings().clientVersion,
    getClientChannel: () => memory.settings().clientChannel,
    phoneBrand: () => memory.settings().phoneBrand,
    getPushPermission: () => memory.settings().pushPermission,
    // `write` merges at the top level alone, so this record replaces the whole former one, and a
    // key left out of it is gone.
    permanentStore: (record: PermanentRecord) => memory.write({ permanentStore: record }),
    getPermanentStoreForKey: (key: keyof PermanentRecord) => memory.read().permanentStore?.[key],

    // The force flag comes in as text, "1" for true, and goes out in the event as a boolean.
    async updateRN({ isForceUpdate }: { isForceUpdate: string }) {
      await phone.pause();
      if (memory.settings().layerUpdate === 'none') phone.emit('EventNoNewRNVersion');
      else phone.emit('EventNewRNVersionReady', { isForce: isForceUpdate === '1' });
    },
    relaunch() {
      // A waiting update counts as installed by the relaunch. It is cleared first, so that the
      // restarted app's next check finds nothing new.
      if (memory.settings().layerUpdate === 'ready') memory.set({ layerUpdate: 'none' });
      phone.relaunch();
    },
    exitApplication: phone.exit,

    openAppSettings: () => phone.notify('已打开系统设置'),
    openDocument: () => phone.notify('已用系统的阅读器打开文件'),
    async openDocumentPicker() {
      // Without a picked document no event follows.
      const picked = await phone.pickDocument();
      if (picked) phone.emit('EventPickDocumentSuccess', picked);
    },
    previewImages: ({ urls, currentUrl }: { urls: string[]; currentUrl: string }) =>
      phone.previewImages(urls, currentUrl),
    rotateImage: phone.rotateImage,

    setAppBadge: onlyNoted,
    initJpush: onlyNoted,
    requestReadPhoneState: onlyNoted,
    startLogPage: onlyNoted,
    stopLogPage: onlyNoted,
  };
}
