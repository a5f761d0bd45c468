import { DeviceEventEmitter, NativeModules } from 'react-native';

import type { Heard } from '../events';

type Method = (...args: unknown[]) => unknown;

/**
 * One of the host's modules. It is looked up at each use: host builds differ in what they offer, and in the
 * preview and in tests a stand-in takes its place.
 */
function nativeModule(moduleName: 'VeskoRN' | 'NetworkEngineManager') {
  const methods = (): Partial<Record<string, Method>> => NativeModules[moduleName] ?? {};
  const offers = (name: string) => typeof methods()[name] === 'function';

  /** Calls at once, so that calls reach the host in their order. Every failure is a rejection. */
  async function ask(name: string, ...args: unknown[]) {
    const module = methods();
    if (!module[name]) throw new Error(`The host does not offer ${moduleName}.${name}`);
    return module[name](...args);
  }

  /** For a call whose outcome nobody reads, be it a failure or that the host lacks it. */
  function tell(name: string, ...args: unknown[]) {
    ask(name, ...args).catch(() => {});
  }

  function event<T>(name: string, read: (payload: unknown) => T): Heard<T> {
    return {
      hear(listener) {
        let listening = true;
        const subscription = DeviceEventEmitter.addListener(name, (payload: unknown) => {
          if (listening) listener(read(payload));
        });
        // An iOS module counts its listeners and stays silent while it has none.
        tell('addListener', name);
        return () => {
          if (!listening) return;
          listening = false;
          subscription.remove();
          tell('removeListeners', 1);
        };
      },
    };
  }

  return { offers, ask, tell, event };
}

export const veskoRN = nativeModule('VeskoRN');
export const networkEngine = nativeModule('NetworkEngineManager');
