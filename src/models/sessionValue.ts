import { AppConfig } from '@/base/settings';
import { observed } from '@/platform/observed';
import { VE } from '@/platform/storage';

/** One half of the session: held in memory at once, and kept in the key-value store between launches. */
export function sessionValue<T>(name: string, read: (stored: unknown) => T | undefined) {
  const key = AppConfig.debug ? `test.${name}` : name;
  const held = observed<T | undefined>(undefined);
  let lastWrite: Promise<void> | undefined;

  return {
    held,
    ready: VE.getStorage(key).then((stored) => {
      // What this run has written meanwhile is newer.
      if (!lastWrite) held.set(read(stored));
    }),
    saved: () => lastWrite,
    write(stored: unknown) {
      const written = VE.setStorage(key, stored);
      // A failure is reported to whoever asks `saved`, and to nobody else.
      written.catch(() => {});
      lastWrite = written;
      held.set(read(stored));
      return written;
    },
  };
}
