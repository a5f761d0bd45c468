export type Action<Data = unknown> = { type: string; data?: Data };

export const ACCOUNT_CHANGED = 'ACCOUNT_CHANGED';

/** A slice's reducer, and the means to declare its actions: each once, with its type, its data and its effect. */
export function defineSlice<State extends object>(initial: State) {
  const effects = new Map<string, (state: State, data: never) => Partial<State>>();

  /** `effect` gives the keys that the action replaces. Returns the action's creator. */
  function on<Data = void>(type: string, effect: (state: State, data: Data) => Partial<State>) {
    effects.set(type, effect);
    return (data: Data): Action<Data> => (data === undefined ? { type } : { type, data });
  }

  return {
    on,
    /** An action whose data becomes the value of `key`. */
    sets: <Key extends keyof State>(type: string, key: Key) =>
      on<State[Key]>(type, (state, data) => ({ ...state, [key]: data })),
    /** An action that takes the slice back to its start. */
    resets: (type: string) => on(type, () => initial),
    reducer(state: State = initial, action: Action): State {
      const effect = effects.get(action.type);
      return effect ? { ...state, ...effect(state, action.data as never) } : state;
    },
  };
}
