import { observed } from '@/platform/observed';
import { widerChangeCount } from '@/services/changes';
import { type ApiResponse, attempt, dataOf, type Envelope, succeeded } from '@/services/response';

export interface Source<T> {
  /** Sends nothing when it returns `undefined`. */
  request: () => Promise<ApiResponse> | undefined;
  /** Gets the `data` of a successful response, and the envelope for the few operations that put more beside it. */
  read: (data: unknown, envelope: Envelope) => T | undefined;
  /** Names what is loaded, such as an id or a filter. */
  key?: string | number;
}

interface Held<T> {
  key: Source<T>['key'];
  value?: T;
  /** How the first request for this key has ended; "come" since the first success, whatever `read` made of it. */
  status: 'loading' | 'refused' | 'failed' | 'come';
}

interface Answer<T> {
  response: ApiResponse | undefined;
  /** The new value, unless a newer request has overtaken this one. */
  fresh?: T | undefined;
}

/**
 * What `useLoaded` holds, for a value that other components than the one that loads it follow. `countChanges` leaves out
 * the changes that cannot touch it.
 */
export function createLoaded<T>(firstSource: Source<T>, countChanges = widerChangeCount) {
  let source = firstSource;
  const state = observed<Held<T>>({ key: source.key, status: 'loading' });
  let underWay: Promise<Answer<T>> | undefined;
  /** The changes of the member's that the newest request knew of. Unset when that has brought nothing. */
  let askedAt: number | undefined = countChanges();

  const heldFor = (key: Source<T>['key']): Held<T> =>
    state.get().key === key ? state.get() : { key, status: 'loading' };

  function ask() {
    const { request, read, key } = source;
    askedAt = countChanges();
    const sent = request();
    const answer: Promise<Answer<T>> | undefined =
      sent &&
      attempt(sent).then((response) => {
        if (underWay !== answer) return { response };
        underWay = undefined;
        const former = heldFor(key);
        if (!succeeded(response)) {
          askedAt = undefined;
          const status = response ? 'refused' : 'failed';
          if (former.status !== 'come' && former.status !== status) state.set({ ...former, status });
          return { response };
        }
        const fresh = read(dataOf(response), response.data);
        state.set({ key, value: fresh ?? former.value, status: 'come' });
        return { response, fresh };
      });
    underWay = answer;
    return answer;
  }

  return {
    state,
    held: () => heldFor(source.key),
    follow(newest: Source<T>) {
      source = newest;
    },

    /** The answer to the request that is under way, or else to a new one. */
    answer: () => underWay ?? ask(),

    /** Resolves with the new value, or with `undefined` when this request brought none. */
    reload: async () => (await ask())?.fresh,

    askForMissing() {
      if (!underWay && (askedAt === undefined || heldFor(source.key).status !== 'come')) void ask();
    },

    /** Whether the member has changed something since the value was asked for. */
    isOutdated: () => askedAt !== countChanges(),

    /** Changes the value without the server, as after a like. Does nothing while there is no value. */
    update(change: (value: T) => T) {
      const held = heldFor(source.key);
      if (held.value !== undefined) state.set({ ...held, value: change(held.value) });
    },

    /** Puts a newer value in place. A request that is under way knows nothing of it, and would undo it. */
    replace(value: T) {
      underWay = undefined;
      state.set({ key: source.key, value, status: 'come' });
    },
  };
}
