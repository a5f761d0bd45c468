import type { Script } from 'node:vm';

import type { AccountKey } from '@preview/accounts';
import { createBackend } from '@preview/backend/backend';
import { guidelineIds } from '@preview/backend/seed/ids';

import { createEngine } from './engine';
import { downloadedFile, expoGlobal } from './modules/expo';
import { hostViews, playHost } from './modules/host';
import { type Hardware, mapValues, nativeObject } from './modules/nativeObject';
import { libraryModules, reactNativeModules } from './modules/reactNative';
import { createRenderer } from './renderer';
import { createScrollers } from './scrollers';
import { createTimeline } from './timeline';
import type { NativeView } from './views';

export type Phone = Awaited<ReturnType<typeof createPhone>>;

const LOG_LEVEL_WARNING = 2;
const TAP_MS = 50;

/** The key-value store of a phone on which `account` is signed in, has consented and has downloaded a guideline. */
async function signedInStorage({ system, fetch }: Pick<Hardware, 'system' | 'fetch'>, account: AccountKey) {
  const { user, token } = await (await fetch(`/preview/session/${account}`, {})).json();
  const guideSource = [{ id: guidelineIds.large, tempFilePath: downloadedFile(system).atDownload }];
  const stored = { User: user, 'User.token': token, isReadHint: 1, guideSource };
  return new Map(Object.entries(mapValues(stored, JSON.stringify)));
}

/** A phone with a backend of its own. One runs at a time: unhandled rejections count for the newest. */
export async function createPhone(system: Hardware['system'], account: AccountKey) {
  const faults: string[] = [];
  const report = (fault: string) => void faults.push(fault);
  const reportError = (kind: string, error: unknown) => report(`${kind}: ${Object(error).stack ?? error}`);
  const onThrow = (error: unknown) => reportError('fatal', error);
  process.removeAllListeners('unhandledRejection');
  process.on('unhandledRejection', (error) => reportError('unhandled rejection', error));

  const { loadYoga } = await import('yoga-layout/load');
  const timeline = createTimeline(onThrow);
  const renderer = createRenderer(await loadYoga(), timeline, report);
  const global = createEngine(timeline.timers);
  const { request: fetch } = createBackend().app;
  // React gives the even tags to views.
  let lastRootTag = -1;

  function startRoot(name: string, initialProps: object = {}) {
    const rootTag = (lastRootTag += 2);
    timeline.schedule(0, () =>
      global.RN$AppRegistry.runApplication(name, { rootTag, initialProps, fabric: true }),
    );
    return () => void timeline.schedule(0, () => global.RN$stopSurface(rootTag));
  }

  const emit = (event: string, payload?: unknown) => global.__rctDeviceEventEmitter.emit(event, payload);
  const storage = await signedInStorage({ system, fetch }, account);
  const hardware: Hardware = { system, timeline, renderer, global, storage, fetch, emit, startRoot, onThrow };
  const host = playHost(hardware);
  const modules: Record<string, object> = {
    ...reactNativeModules(hardware),
    ...libraryModules(hardware),
    ...host.modules,
  };

  Object.assign(global, {
    expo: expoGlobal(hardware),
    nativeModuleProxy: mapValues(modules, nativeObject),
    nativeFabricUIManager: nativeObject(renderer.uiManager),
    nativeLoggingHook: (line: string, level: number) =>
      level >= LOG_LEVEL_WARNING && report(`logged: ${line}`),
    __nativeComponentRegistry__hasComponent: () => true,
    RN$Bridgeless: true,
    RN$registerCallableModule() {},
    // A copy, since React Native adds to it.
    RN$LegacyInterop_UIManager_getConstants: () => ({ ...hostViews }),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: (name: string) => hostViews[name],
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
    // A module that throws while `import()` loads it is reported here, and rejects nothing.
    RN$handleException(error: unknown, isFatal: boolean) {
      reportError(isFatal ? 'fatal' : 'error', error);
      return true;
    },
  });

  async function tap(view: NativeView) {
    const { pageX, pageY } = renderer.frameOf(view);
    const finger = () => ({ identifier: 0, target: view.tag, pageX, pageY, timestamp: timeline.now() });
    renderer.dispatch(view, 'topTouchStart', {
      ...finger(),
      changedTouches: [finger()],
      touches: [finger()],
    });
    await timeline.wait(TAP_MS);
    renderer.dispatch(view, 'topTouchEnd', { ...finger(), changedTouches: [finger()], touches: [] });
  }

  /** Types one character at the end of a text box, and returns the commands that the app then sent to the box. */
  async function type(box: NativeView, character: string) {
    renderer.dispatch(box, 'topFocus');
    await timeline.wait(TAP_MS);
    const sentBefore = renderer.commands.length;
    renderer.dispatch(box, 'topChange', { text: `${box.props.text ?? ''}${character}`, eventCount: 1 });
    await timeline.wait(TAP_MS);
    return renderer.commands.slice(sentBefore).flatMap(({ tag, name }) => (tag === box.tag ? [name] : []));
  }

  /** The member looks at another app for so long. */
  function leaveFor(duration: number) {
    emit('appStateDidChange', { app_state: 'background' });
    timeline.sleep(duration);
    emit('appStateDidChange', { app_state: 'active' });
  }

  return {
    /** All that has gone wrong so far. */
    faults,
    global,
    renderer,
    hostedScreens: host.screens,
    load: (bundle: Script) => void bundle.runInContext(global),
    startRoot,
    push: (path: string) => emit('EventRemoteNotification', { path }),
    wait: timeline.wait,
    leaveFor,
    tap,
    type,
    ...createScrollers(system, renderer, timeline),
  };
}
