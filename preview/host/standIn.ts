/*
 * Plays the native side of the app in a browser or a unit test. Installing it merges the given
 * surroundings over bare ones, builds the calls around one shared phone object, and puts them in
 * NativeModules behind wrappers that journal each call. The returned controls work on the same
 * phone, journal and screens, so what a person or test does there reaches the app as host events
 * or changed settings.
 */
import { DeviceEventEmitter, NativeModules } from 'react-native';

import { blobAt, dropTemporaryBlobs } from '@/platform/files/browserDisk';
import { setRequestTimeLimit } from '@/platform/http';
import { pressBackKey } from '@/platform/navigation/backKey';
import { playPhone } from '@/platform/phone';
import { playedAppState } from '@/platform/playedAppState';

import { albumCalls } from './calls/album';
import { playChat } from './calls/chat';
import { deviceCalls } from './calls/device';
import { playHostedScreens } from './calls/hostedScreens';
import { otherAppsCalls } from './calls/otherApps';
import { transferCalls } from './calls/transfers';
import { type HostSettings, openMemory } from './memory';
import type { HostCall, HostStandIn, PlayedPhone, Surroundings } from './types';

/**
 * Calls that a host may lack, by name; a call not listed here is offered whatever the settings
 * say.
 */
const offeredWhen: Record<string, (settings: HostSettings) => boolean> = {
  updateRN: (settings) => settings.layerUpdate !== 'absent',
  previewImages: (settings) => settings.offersPreviewImages,
  qqShareWebpage: (settings) => settings.offersQQ,
  qqShareImage: (settings) => settings.offersQQ,
};

/** For unit tests: nothing is shown, nothing takes time, and every local file exists. */
function bareSurroundings(): Surroundings {
  const texts = new Map<string, string>();
  const nothing = () => {};
  return {
    store: { getItem: (key) => texts.get(key) ?? null, setItem: (key, text) => texts.set(key, text) },
    pace: 0,
    origin: 'http://localhost',
    drawScreen: () => nothing,
    notify: nothing,
    relaunch: nothing,
    exit: nothing,
    // A path without a stored blob still gives a file, whose content is the path itself.
    readFile: async (path) => (await blobAt(path)) ?? new Blob([path]),
    previewImages: nothing,
    rotateImage: async (base64) => base64,
    pickDocument: async () => undefined,
  };
}

type Calls = Record<string, (...args: never[]) => unknown>;

/** Like a real module, it answers every call with a promise. Each call is noted in `journal`. */
function asNativeModule(calls: Calls, phone: PlayedPhone, journal: HostCall[]) {
  const module = {};
  for (const [name, answer] of Object.entries(calls)) {
    // Being async, it turns an error thrown by the answer into a rejection. The call is noted
    // first, so one that fails is in the journal too.
    const method = async (...args: never[]) => {
      journal.push({ name, args });
      return answer(...args);
    };
    const isOffered = () => offeredWhen[name]?.(phone.memory.settings()) ?? true;
    // A getter decides at each read, so a changed setting counts at once without installing anew.
    // With offersQQ off, qqShareImage reads as undefined, as a method does that the host lacks.
    Object.defineProperty(module, name, { get: () => (isOffered() ? method : undefined) });
  }
  return module;
}

/**
 * Takes the place of the host's native modules, and of any stand-in installed before.
 * The controls that it returns are also `globalThis.hostStandIn`.
 */
export function installHostStandIn(given: Partial<Surroundings> = {}): HostStandIn {
  const surroundings = { ...bareSurroundings(), ...given };
  const memory = openMemory(surroundings.store);
  // This names controls before they are declared, so it may run only once the installation has got
  // past them; the timers below do.
  const isInstalled = () => globalThis.hostStandIn === controls;
  const phone: PlayedPhone = {
    ...surroundings,
    memory,
    emit: (name, payload) => DeviceEventEmitter.emit(name, payload),
    pause: (milliseconds = surroundings.pace) =>
      new Promise((resolve) => {
        if (milliseconds === 0) resolve();
        else setTimeout(() => isInstalled() && resolve(), milliseconds);
      }),
  };

  const journal: HostCall[] = [];
  const screens = playHostedScreens(phone);
  const chat = playChat(phone);
  const calls = {
    ...deviceCalls(phone),
    ...otherAppsCalls(phone),
    ...albumCalls(phone),
    ...screens.calls,
    ...chat.calls,
  };
  NativeModules.VeskoRN = asNativeModule(calls, phone, journal);
  NativeModules.NetworkEngineManager = asNativeModule(transferCalls(phone), phone, journal);
  playPhone(memory.settings().system);

  const controls: HostStandIn = {
    settings: memory.settings,
    set(changes) {
      memory.set(changes);
      // The played system is kept outside the settings as well, so it is told again, but only when
      // the change names one.
      if (changes.system) playPhone(changes.system);
    },
    calls: journal,
    // The journal is one growing array, whereas this gives a new list for each question.
    callsOf: (name) => journal.filter((call) => call.name === name).map((call) => call.args),
    emit: phone.emit,
    push: (tapped) =>
      phone.emit('EventRemoteNotification', typeof tapped === 'string' ? { path: tapped } : tapped),
    // The address is encoded so that its own query stays inside path: /a?b=1 is sent as
    // path=%2Fa%3Fb%3D1.
    openFromWechat: (address) => phone.emit('EventWechatOpen', `path=${encodeURIComponent(address)}`),
    pressBackKey() {
      // The app is asked first and the topmost hosted screen second; the notice appears only when
      // neither has taken the key.
      if (!pressBackKey() && !screens.closeTopmost()) phone.notify('已是第一页，手机会在此回到桌面');
    },
    leaveApp: () => playedAppState.tell('background'),
    returnToApp: () => playedAppState.tell('active'),
    hostedScreens: screens.shown,
    showScreen: screens.showUnasked,
    receiveMessage: chat.receive,
    addConversations: chat.addConversations,
    clearFiles: dropTemporaryBlobs,
    relaunch: phone.relaunch,
    setRequestTimeLimit,
  };
  globalThis.hostStandIn = controls;
  return controls;
}
