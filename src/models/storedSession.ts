import { asText, isRecord } from '@/base/fields';
import { AppConfig } from '@/base/settings';
import { observed } from '@/platform/observed';
import { VE } from '@/platform/storage';

const keyOf = (name: string) => (AppConfig.debug ? `test.${name}` : name);

/** One half of the session, held in memory as it is stored and as it is read. */
function half<T>(name: string, read: (stored: unknown) => T | undefined) {
  const key = keyOf(name);
  const held = observed<T | undefined>(undefined);
  let stored: { value: unknown } | undefined;

  function hold(value: unknown) {
    stored = { value };
    held.set(read(value));
  }

  // What this run has written meanwhile is newer.
  const ready = VE.getStorage(key).then((value) => {
    if (!stored) hold(value);
    return read(value);
  });
  return { key, held, hold, ready, stored: () => stored?.value };
}

/**
 * The user and the token: in memory at once, and in the key-value store between launches. They are always stored
 * together, since a launch that found one member's user beside another's token would act for the wrong one.
 */
export function storedSession<Member extends { id: string }>(readUser: (json: unknown) => Member) {
  const user = half('User', (stored) => (isRecord(stored) ? readUser(stored) : undefined));
  const token = half('User.token', (stored) => asText(stored) || undefined);
  const loginOf = (member: Member | undefined, key: string | undefined) => `${member?.id} ${key}`;
  let storedLogin = '';
  const ready = Promise.all([user.ready, token.ready]).then((read) => {
    storedLogin = loginOf(...read);
  });
  let lastWrite = ready;
  let isWriteDue = false;

  async function write() {
    isWriteDue = false;
    const login = loginOf(user.held.get(), token.held.get());
    try {
      await VE.setStorageTogether({ [user.key]: user.stored(), [token.key]: token.stored() });
      storedLogin = login;
    } catch (failure) {
      // The same member's older profile stays, and with it their login.
      if (login !== storedLogin)
        await VE.setStorageTogether({ [user.key]: undefined, [token.key]: undefined }).catch(() => {});
      throw failure;
    }
  }

  /** A login sets both halves in one turn, and one write follows it. */
  function save() {
    if (isWriteDue) return;
    isWriteDue = true;
    lastWrite = lastWrite.then(write, write);
    // A failure is reported to whoever asks `saved`, and to nobody else.
    lastWrite.catch(() => {});
  }

  const writable = <T>({ held, hold }: ReturnType<typeof half<T>>) => ({
    held,
    write(value: unknown) {
      save();
      hold(value);
    },
  });

  return { user: writable(user), token: writable(token), ready, saved: () => lastWrite };
}
