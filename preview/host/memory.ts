// What the stand-in keeps across a restart of the layer. Also read by the panel and by scripts in Node.

import { type AccountKey, accounts, DEFAULT_ACCOUNT } from '../accounts';

/** How the played phone behaves. */
export interface HostSettings {
  /** Holds from the app's next start. */
  system: 'android' | 'ios';
  clientVersion: string;
  clientChannel: string;
  /** 0 for a phone whose own market opens by scheme. */
  phoneBrand: number;
  /** 0 off, 1 on. */
  pushPermission: number;
  /** 1 given, 2 denied, 4 limited. */
  photoStatus: number;
  savePhotosFails: boolean;
  wechatInstalled: boolean;
  /** How WeChat's and Apple's logins end; "empty" answers without code or id. */
  login: 'answer' | 'abandoned' | 'empty';
  /** The seeded account that these logins answer for. */
  loginAccount: AccountKey;
  /** "unreported" pays, but the member leaves WeChat in a way of which the app is not told. */
  payment: 'success' | 'unreported' | 'cancel' | 'fail' | 'silence';
  alipayVerifies: boolean;
  /** What `updateRN` finds; "absent" for a host that lacks the call. */
  layerUpdate: 'none' | 'ready' | 'absent';
  offersQQ: boolean;
  offersPreviewImages: boolean;
  /** Goes back to "succeeds" once a transfer has met it. */
  nextTransfer: 'succeeds' | 'fails' | 'stalls';
  chatImageFails: boolean;
  chatTextRefused: boolean;
  peerAnswers: boolean;
  /** The user id for which the chat service answers 70107. */
  unregisteredChatUser: string;
}

export const defaultSettings: HostSettings = {
  system: 'android',
  clientVersion: '2.0.168',
  clientChannel: '1',
  phoneBrand: 0,
  pushPermission: 1,
  photoStatus: 1,
  savePhotosFails: false,
  wechatInstalled: true,
  login: 'answer',
  loginAccount: DEFAULT_ACCOUNT,
  payment: 'success',
  alipayVerifies: true,
  layerUpdate: 'none',
  offersQQ: true,
  offersPreviewImages: false,
  nextTransfer: 'succeeds',
  chatImageFails: false,
  chatTextRefused: false,
  peerAnswers: true,
  unregisteredChatUser: String(accounts.nameless.id),
};

export interface KeptMessage {
  id: number;
  from: string;
  to: string;
  fromName: string;
  /** The address of the sender's face. */
  fromFace: string;
  sentAt: number;
  /** The app cannot show a sound. */
  kind: 'text' | 'image' | 'sound';
  content: string;
  /** 1 sending, 2 sent, 3 failed. */
  status: number;
  read: boolean;
}

/** Lies as JSON text under `HOST_MEMORY_KEY` in localStorage. Whoever prepares it names only what matters. */
export interface HostMemory {
  settings?: Partial<HostSettings>;
  permanentStore?: Partial<Record<'token' | 'avatar' | 'nickName', string>>;
  messages?: KeptMessage[];
}

export const HOST_MEMORY_KEY = 'vesko.host';

export interface TextStore {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
}

/** Reads anew at each use, since the panel writes to the same store from outside the phone's frame. */
export function openMemory(store: TextStore) {
  const read = (): HostMemory => JSON.parse(store.getItem(HOST_MEMORY_KEY) ?? '{}');
  const write = (changes: HostMemory) =>
    store.setItem(HOST_MEMORY_KEY, JSON.stringify({ ...read(), ...changes }));
  return {
    read,
    write,
    settings: (): HostSettings => ({ ...defaultSettings, ...read().settings }),
    set: (changes: Partial<HostSettings>) => write({ settings: { ...read().settings, ...changes } }),
  };
}

export type Memory = ReturnType<typeof openMemory>;
