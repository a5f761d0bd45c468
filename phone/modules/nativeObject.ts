import type { Renderer } from '../renderer';
import type { Timeline } from '../timeline';

/** The parts of the phone that its native modules work with. */
export interface Hardware {
  system: 'android' | 'ios';
  timeline: Timeline;
  renderer: Renderer;
  /** The bundle's global object. */
  global: Record<string, unknown>;
  /** The key-value store. */
  storage: Map<string, string>;
  fetch(address: string, request: RequestInit): Response | Promise<Response>;
  emit(event: string, payload?: unknown): void;
  /** Starts a registered React root, and returns the function that stops it. */
  startRoot(name: string, props: object): () => void;
  onThrow(error: unknown): void;
}

/** Worklets copies every object that a worklet uses, whole trees of views too, unless it carries this key. */
export const nativeMark = { REANIMATED_MAGIC_KEY: true };

/** With these a module would be taken for a promise or for an ES module. */
const NEVER_FILLED_IN = ['then', '__esModule'];

/**
 * A native object of which only `members` matter: any other name is the method `fallback`.
 * A method that must be absent is therefore listed as `undefined`.
 */
export function nativeObject(members: object, fallback: () => unknown = () => {}) {
  const isFilledIn = (name: string | symbol) =>
    typeof name === 'string' && !(name in members) && !NEVER_FILLED_IN.includes(name);
  return new Proxy(members, { get: (_, name) => (isFilledIn(name) ? fallback : Reflect.get(members, name)) });
}

export const withConstants = (constants: object) => ({ getConstants: () => constants });

export const mapValues = <From, To>(record: Record<string, From>, change: (value: From) => To) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, change(value)]));
