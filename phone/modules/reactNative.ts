/*
 * Supplies the native halves of React Native and of the libraries outside Expo, as plain objects
 * keyed by module name. Whatever takes time goes through the hardware's timeline, so callbacks
 * come in the phone's own time. Views are answered from the renderer, and failures that the app
 * would not show are handed to `onThrow`. The two systems differ in the names of some modules as
 * well as in their contents.
 */
import { version } from 'react-native/package.json';

import { FRAME_MS } from '../timeline';
import { display, flatten } from '../views';
import { type Hardware, nativeMark, nativeObject, withConstants } from './nativeObject';

/**
 * Shared by the status bar's height and the safe area's first metrics, so the two agree.
 */
const insets = { top: 47, right: 0, bottom: 34, left: 0 };

/** A spring names no frames. */
const FRAMES_OF_A_SPRING = 20;

/** Nothing moves, but each animation reports its end on time: sheets and pop-ups close only then. */
function animatedModule({ timeline }: Hardware) {
  // Maps an animation's id to its scheduled ending, so that `stopAnimation` can cancel it; the end
  // callback of a cancelled one is not called.
  const endings = new Map<number, number>();
  type Animation = { frames?: number[]; toValue: number };
  return {
    startAnimatingNode(id: number, _node: number, animation: Animation, onEnd: (result: object) => void) {
      const duration = (animation.frames?.length ?? FRAMES_OF_A_SPRING) * FRAME_MS;
      endings.set(
        id,
        timeline.schedule(duration, () => onEnd({ finished: true, value: animation.toValue })),
      );
    },
    stopAnimation: (id: number) => timeline.cancel(endings.get(id)),
    // Android would pack its calls into this one.
    queueAndExecuteBatchedOperations: undefined,
  };
}

/**
 * The work is done at once and only the callback waits for the timeline. A `multiGet` issued right
 * after a `multiSet` therefore sees the new texts, even before the first callback has run. A
 * missing key is reported as null.
 */
function storageModule({ timeline, storage }: Hardware) {
  const method =
    <Item>(each: (item: Item) => unknown) =>
    (items: Item[], onDone: (errors: null, results: unknown[]) => void) => {
      const results = items.map(each);
      timeline.schedule(0, () => onDone(null, results));
    };
  return {
    multiGet: method((key: string) => [key, storage.get(key) ?? null]),
    multiSet: method(([key, text]: [string, string]) => storage.set(key, text)),
    multiRemove: method((key: string) => storage.delete(key)),
  };
}

export function reactNativeModules(hardware: Hardware) {
  // Read from the installed package, so the native side names the same version as the script:
  // "1.2.3" would give 1, 2 and 3.
  const [major, minor, patch] = version.split('.').map(Number);
  const reactNativeVersion = { major, minor, patch };
  const linking = { canOpenURL: async () => true, openURL: async () => {} };
  const isOff = (give: (isOn: boolean) => void) => give(false);

  // Both tables are built at each call, but only the one for `hardware.system` is handed out.
  const bySystem = {
    android: {
      PlatformConstants: withConstants({ reactNativeVersion, Version: 34 }),
      SourceCode: withConstants({ scriptURL: 'assets://index.android.bundle' }),
      NativeAnimatedModule: animatedModule(hardware),
      IntentAndroid: linking,
      AccessibilityInfo: { isReduceMotionEnabled: isOff },
      DeviceEventManager: {},
      SoundManager: {},
    },
    ios: {
      PlatformConstants: withConstants({ reactNativeVersion, osVersion: '18.0', interfaceIdiom: 'phone' }),
      SourceCode: withConstants({ scriptURL: 'file:///Vesko.app/main.jsbundle' }),
      NativeAnimatedTurboModule: animatedModule(hardware),
      LinkingManager: linking,
      AccessibilityManager: { getCurrentReduceMotionState: isOff },
      KeyboardObserver: {},
    },
  };

  return {
    ...bySystem[hardware.system],
    AppState: withConstants({ initialAppState: 'active' }),
    BlobModule: withConstants({}),
    DeviceInfo: withConstants({ Dimensions: { window: display, screen: display } }),
    FileReaderModule: {},
    I18nManager: withConstants({ isRTL: false }),
    ImageLoader: {},
    // A view's ref measures through this module.
    NativeDOMCxx: {
      ...hardware.renderer.measurements,
      isConnected: () => true,
      linkRootNode: (tag: number) => ({ tag }),
    },
    NativeMicrotasksCxx: {
      // The task runs in a later microtask. If it throws, the error goes to `onThrow` and does not
      // become an unhandled rejection in Node.
      queueMicrotask: (task: () => void) => Promise.resolve().then(task).catch(hardware.onThrow),
    },
    NativeReactNativeFeatureFlagsCxx: {},
    StatusBarManager: withConstants({ HEIGHT: insets.top }),
    Vibration: {},
  };
}

/** Android draws into a file without the graphics chip, and fails at a picture that lies in the chip's memory. */
async function captureRef({ system, renderer, onThrow }: Hardware, tag: number) {
  // `flatten` adds the descendants, so a picture deep inside the captured view counts too. A tag
  // that is not on the screen gives an empty list, and so no fault.
  const captured = renderer.views().filter((view) => view.tag === tag);
  const inGraphicsMemory = flatten(captured).some(({ type }) => type.includes('ExpoImage'));
  // The app takes the failure quietly, so it is reported here.
  if (system === 'android' && inGraphicsMemory) onThrow(new Error('A picture cannot be drawn into the file'));
  return 'file:///cache/capture.png';
}

/** The modules of the libraries that are not Expo's. */
export function libraryModules(hardware: Hardware) {
  const frame = { x: 0, y: 0, width: display.width, height: display.height };
  // There is no UI thread: a worklet is accepted and never run.
  const uiThread = nativeObject({ getSettledUpdates: () => [] }, () => ({ ...nativeMark }));
  // The installer puts the proxy on the bundle's global object, not on Node's, and returns true if
  // that worked. Both installers hand out the same `uiThread`, on which any unlisted method
  // returns a new marked object.
  const installing = (globalName: string) => ({
    installTurboModule: () => Reflect.set(hardware.global, globalName, uiThread),
  });

  return {
    ReanimatedModule: installing('__reanimatedModuleProxy'),
    RNCAsyncStorage: storageModule(hardware),
    RNCSafeAreaContext: withConstants({ initialWindowMetrics: { frame, insets } }),
    RNCWebViewModule: {},
    RNGestureHandlerModule: {},
    RNSModule: {},
    RNViewShot: { captureRef: (tag: number) => captureRef(hardware, tag) },
    WorkletsModule: installing('__workletsModuleProxy'),
  };
}
