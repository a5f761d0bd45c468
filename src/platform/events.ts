import { useEffect, useEffectEvent } from 'react';

export type Undo = () => void;

/** What can be listened to: an event of the app, of one page, or of the host. */
export interface Heard<T> {
  hear(listener: (payload: T) => void): Undo;
}

export interface AppEvent<T = void> extends Heard<T> {
  readonly name: string;
  tell(payload: T): void;
}

/**
 * An event, to be declared beside its owner: at the top of a module for the whole app, in a page's state
 * for that page alone. Listeners are called in the order in which they came.
 */
export function defineEvent<T = void>(name: string): AppEvent<T> {
  let entries: readonly { listener: (payload: T) => void }[] = [];
  return {
    name,
    hear(listener) {
      const entry = { listener };
      entries = [...entries, entry];
      return () => {
        entries = entries.filter((other) => other !== entry);
      };
    },
    tell(payload) {
      const atStart = entries;
      for (const entry of atStart) {
        // An earlier listener may have removed this one.
        if (entries === atStart || entries.includes(entry)) entry.listener(payload);
      }
    },
  };
}

/** Hears `event` for as long as the component is there, always with its newest `listener`. */
export function useEvent<T>(event: Heard<T>, listener: (payload: T) => void) {
  const newest = useEffectEvent(listener);
  useEffect(() => event.hear((payload) => newest(payload)), [event]);
}
