import type { addressBar as phones } from './addressBar';
import { type Stack, startingAt } from './stack';

/** The browser's address bar shows the address of the page in front, so that back and reload work. */
export const addressBar: typeof phones = {
  first: () => location.pathname + location.search,
  linking: {
    prefixes: [],
    getStateFromPath: (address) => ({ routes: [...startingAt(address)] }),
    getPathFromState({ routes }) {
      const address = (routes as unknown as Stack).at(-1)?.params.address ?? '/';
      // Exactly as the browser will write it: the navigator finds its history entries by this text.
      const { pathname, search } = new URL(address.replaceAll('#', '%23'), location.origin);
      return pathname + search;
    },
  },
};
