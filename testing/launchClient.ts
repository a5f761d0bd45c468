export const SERVER = 'https://backend.test';

/** A request as it left the app. */
interface Sent {
  method: string;
  /** Path and query for the backend, the whole address for any other server. */
  address: string;
  headers: Record<string, string>;
  body: string | undefined;
}

/**
 * Takes the place of `fetch` for tests of the client itself, which care for the bytes and need no backend.
 * Every path succeeds with no data until `replies` says otherwise, with a body, a whole response or a promise of one; a
 * reply that is an error is a lost network.
 */
function tapWire() {
  const sent: Sent[] = [];
  const replies: Record<string, unknown> = {};

  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, init = {}) => {
    const whole = String(url);
    const address = whole.startsWith(`${SERVER}/`) ? whole.slice(SERVER.length) : whole;
    sent.push({
      method: init.method ?? 'GET',
      address,
      headers: init.headers as Sent['headers'],
      body: init.body as Sent['body'],
    });
    const path = address.replace(/\?.*/, '');
    const reply = path in replies ? await replies[path] : { code: 200 };
    if (reply instanceof Error) throw reply;
    if (reply instanceof Response) return reply.clone();
    return new Response(JSON.stringify(reply));
  });

  return { sent, replies };
}

interface Launch {
  /** What the former run left in the key-value store. */
  stored?: Record<string, unknown>;
  clientVersion?: Promise<string>;
}

/** Lets everything run that waits for no timer. */
export const settle = () => new Promise((resolve) => setTimeout(resolve));

/** The backend client as it is right after a launch, before the stored session has been read. */
export function launchClient({
  stored = { 'User.token': 'stored-token' },
  clientVersion = Promise.resolve('3.1.0'),
}: Launch = {}) {
  jest.restoreAllMocks();
  jest.resetModules();

  const { settings, AppConfig }: typeof import('@/base/settings') = require('@/base/settings');
  Object.assign(AppConfig, { serverHost: SERVER, appId: 'wx-app', version: '2.0.168' });
  Object.assign(settings, { developerToken: 'developer-token', fileCdn: 'https://files.test' });
  settings.uploadAddresses.ECN = 'https://upload.test';

  const { VE }: typeof import('@/platform/storage') = require('@/platform/storage');
  jest.spyOn(VE, 'getStorage').mockImplementation(async (key) => stored[key]);
  const setStorage = jest.spyOn(VE, 'setStorage').mockResolvedValue();
  jest.spyOn(VE, 'setStorageTogether').mockResolvedValue();

  const { NativeModules, DeviceEventEmitter }: typeof import('react-native') = require('react-native');
  const host = { getClientVersion: () => clientVersion, permanentStore: jest.fn() };
  const transfers = { uploadFile: jest.fn(), downloadFile: jest.fn() };
  Object.assign(NativeModules, { VeskoRN: host, NetworkEngineManager: transfers });
  const emit = (name: string, payload: unknown) => DeviceEventEmitter.emit(name, payload);

  const { Api }: typeof import('@/services/api') = require('@/services/api');
  const { User }: typeof import('@/models/User') = require('@/models/User');
  const { files }: typeof import('@/platform/files') = require('@/platform/files');
  const { playPhone }: typeof import('@/platform/phone') = require('@/platform/phone');
  return { Api, User, files, playPhone, host, transfers, emit, setStorage, ...tapWire() };
}

export type Client = ReturnType<typeof launchClient>;
