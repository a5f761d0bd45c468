import { randomUUID } from 'node:crypto';

import { BACKEND_ORIGIN } from './host';
import { type Hardware, mapValues, nativeObject } from './nativeObject';

const RESPONSE_AFTER_MS = 30;

/** A new class at each call, since Expo's script writes to the prototypes of the native classes while it loads. */
function sharedClass(...methodsWithoutEffect: string[]) {
  class Shared {
    addListener() {
      return { remove() {} };
    }
  }
  for (const name of ['removeListener', 'removeAllListeners', 'release', ...methodsWithoutEffect]) {
    Reflect.set(Shared.prototype, name, () => {});
  }
  return Shared;
}

/** On a phone the global `fetch` is Expo's, and stands on these two classes. */
function fetchModule({ timeline, fetch }: Hardware) {
  class NativeResponse extends sharedClass() {
    status = 0;
    _rawHeaders: [string, string][] = [];
    received = '';
    async text() {
      return this.received;
    }
  }

  class NativeRequest extends sharedClass('cancel') {
    constructor(private readonly response: NativeResponse) {
      super();
    }
    start(address: string, { method, headers }: RequestInit, body: RequestInit['body']) {
      const receive = async () => {
        const served = await fetch(address, { method, headers, body });
        this.response.status = served.status;
        this.response._rawHeaders = [...served.headers];
        this.response.received = await served.text();
      };
      return new Promise((resolve, reject) =>
        timeline.schedule(RESPONSE_AFTER_MS, () => receive().then(resolve, reject)),
      );
    }
  }

  return { NativeRequest, NativeResponse };
}

/** An update gives the app's folder on an iPhone another name. */
const appFolders = {
  android: { atDownload: '/data/user/0/vesko', now: '/data/user/0/vesko' },
  ios: {
    atDownload: '/var/mobile/Containers/Data/Application/FORMER',
    now: '/var/mobile/Containers/Data/Application/PRESENT',
  },
};

/** The one file on the disk: where it was downloaded to, and where it lies now. */
export const downloadedFile = (system: Hardware['system']) =>
  mapValues(appFolders[system], (folder) => `${folder}/Documents/guide.pdf`);

/** An entry of a disk that keeps nothing new. */
const diskEntryClass = (system: Hardware['system']) =>
  class extends sharedClass('validatePath', 'create', 'write', 'delete') {
    exists: boolean;
    size = 4;
    base64 = async () => 'AAAA';
    copy = async () => {};
    constructor(public uri: string) {
      super();
      this.exists = uri === `file://${downloadedFile(system).now}`;
    }
  };

/** iOS refuses a file whose name does not tell its kind. */
async function createAsset(address: string) {
  if (!/\.(jpg|png|mp4)$/.test(address)) throw new Error(`The album does not know the kind of ${address}`);
}

function imageManipulatorModule() {
  const size = { width: 1440, height: 1080 };
  class Image extends sharedClass() {
    width = size.width;
    height = size.height;
    saveAsync = async () => ({ uri: 'file:///cache/edited.jpg', ...size });
  }
  class Context extends sharedClass() {
    resize = () => this;
    rotate = () => this;
    crop = () => this;
    renderAsync = async () => new Image();
  }
  return { Context, Image, manipulate: () => new Context() };
}

const playerClass = () => sharedClass('play', 'pause', 'replace', 'seekTo');

const grant = async () => ({ granted: true });

/** The global `expo`. A module that is not listed here fails, by its name, the page that loads it. */
export function expoGlobal(hardware: Hardware) {
  const modules: Record<string, object> = {
    ExpoAsset: {},
    ExpoAudio: {
      AudioPlayer: playerClass(),
      AudioPlaylist: sharedClass(),
      AudioRecorder: sharedClass(),
      AudioStream: sharedClass(),
    },
    ExpoCamera: {
      getCameraPermissionsAsync: grant,
      requestCameraPermissionsAsync: grant,
      scanFromURLAsync: async () => [{ data: BACKEND_ORIGIN }],
    },
    ExpoClipboard: { getStringAsync: async () => '' },
    ExpoFetchModule: fetchModule(hardware),
    ExpoImage: { Image: sharedClass() },
    ExpoImageManipulator: imageManipulatorModule(),
    ExpoMediaLibraryNext: {
      getPermissionsAsync: grant,
      Album: sharedClass(),
      Asset: Object.assign(sharedClass(), { create: createAsset }),
      Query: sharedClass(),
    },
    ExponentConstants: { manifest: null },
    ExponentImagePicker: {
      launchImageLibraryAsync: async () => ({ assets: [{ uri: 'file:///cache/ecg.jpg' }] }),
    },
    ExpoScreenOrientation: {},
    ExpoVideo: { VideoPlayer: playerClass(), VideoThumbnail: sharedClass() },
    FileSystem: {
      cacheDirectory: `file://${appFolders[hardware.system].now}/Caches/`,
      FileSystemDirectory: diskEntryClass(hardware.system),
      FileSystemFile: diskEntryClass(hardware.system),
    },
  };
  const NativeModule = sharedClass();

  return {
    modules: mapValues(modules, (members) =>
      nativeObject(Object.assign(new NativeModule(), { ViewPrototypes: {}, ...members }), async () => {}),
    ),
    NativeModule,
    EventEmitter: sharedClass(),
    SharedObject: sharedClass(),
    SharedRef: sharedClass(),
    uuidv4: randomUUID,
    // Expo's views get none of their own properties and send no events.
    getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
  };
}
