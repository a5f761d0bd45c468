/*
 * Builds the global scope that a bundle runs in: a fresh Node context with the caller's timers and
 * `TextEncoder`, which a script then alters from within. A bundle must be run only afterwards, or
 * it could pick up the built-ins and the clock that the script takes away.
 */
import vm from 'node:vm';

/** Runs inside the context. A bare context lacks `crypto` and the DOM already. */
const BECOME_HERMES = `{
  const iteratorPrototype = Object.getPrototypeOf(Object.getPrototypeOf([].keys()));
  const lacking = [
    [Array.prototype, ['toSorted']],
    [Array, ['fromAsync']],
    [Object, ['groupBy']],
    [Map, ['groupBy']],
    [iteratorPrototype, Object.getOwnPropertyNames(iteratorPrototype)],
    [globalThis, ['Iterator', 'console']],
  ];
  for (const [owner, names] of lacking) for (const name of names) delete owner[name];

  globalThis.global = globalThis;
  // Otherwise React Native installs a Promise of its own, whose unhandled rejections Node cannot see.
  globalThis.HermesInternal = { hasPromise: () => true };

  const bootedAt = Date.now();
  Date.now = () => bootedAt + nativePerformanceNow();

  // An error from a native module belongs to Node's realm. React Native would drop its message and stack.
  const isInstance = Function.prototype[Symbol.hasInstance];
  Object.defineProperty(Error, Symbol.hasInstance, {
    value(thing) {
      return isInstance.call(this, thing) || (this === Error && typeof thing?.stack === 'string');
    },
  });
}`;

/** A JavaScript context with only the built-ins that the phones' engine has. */
export function createEngine(timers: object) {
  // The script's `Date.now` looks up `nativePerformanceNow` as a global at each call, so `timers`
  // has to bring it.
  const context = vm.createContext({ ...timers, TextEncoder });
  vm.runInContext(BECOME_HERMES, context);
  return context;
}
