/** Missing in a browser, where an `import()` that throws rejects by itself. */
const errorUtils = () => (typeof ErrorUtils === 'undefined' ? undefined : ErrorUtils);

/** After a failed load the phone's loader gives `{ default: undefined }`, then and at every later try. */
const isMissing = (loaded: unknown) =>
  typeof loaded === 'object' && loaded !== null
    ? Object.values(loaded).every((exported) => exported === undefined)
    : loaded === undefined;

/**
 * Wraps every `import()`: `loadCode(() => import('expo-audio'))`. On a phone the module runs at once, and if it throws,
 * as a library does whose native half the host lacks, the loader ends the app. Here that becomes a rejection.
 */
export async function loadCode<T>(load: () => Promise<T>): Promise<T> {
  const handleFatal = errorUtils()?.getGlobalHandler();
  let failure: unknown;
  let loading: Promise<T>;
  errorUtils()?.setGlobalHandler((error: unknown) => (failure = error));
  try {
    loading = load();
  } finally {
    if (handleFatal) errorUtils()?.setGlobalHandler(handleFatal);
  }

  const loaded = await loading;
  if (failure || isMissing(loaded)) throw failure ?? new Error('The code failed to load earlier');
  return loaded;
}
