import { Platform } from 'react-native';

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
  // A browser's loader rejects by itself, and relies on the error to fetch a missing chunk.
  if (Platform.OS === 'web') return load();

  const handleFatal = ErrorUtils.getGlobalHandler();
  let failure: unknown;
  let loading: Promise<T>;
  ErrorUtils.setGlobalHandler((error: unknown) => (failure = error));
  try {
    loading = load();
  } finally {
    ErrorUtils.setGlobalHandler(handleFatal);
  }

  const loaded = await loading;
  if (failure || isMissing(loaded)) throw failure ?? new Error('The code failed to load earlier');
  return loaded;
}
