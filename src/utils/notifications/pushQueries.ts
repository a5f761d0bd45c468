import type { RawQuery } from '@/base/query';
import { type AppEvent, defineEvent } from '@/platform/events';

/** Keeps a query until somebody hears it: on a slow start the page may not be there yet when its query comes. */
function defineQueryEvent(name: string): AppEvent<RawQuery> {
  const event = defineEvent<RawQuery>(name);
  let unheard: RawQuery | undefined;
  return {
    name,
    tell(query) {
      unheard = query;
      event.tell(query);
    },
    hear(listener) {
      const stop = event.hear((query) => {
        unheard = undefined;
        listener(query);
      });
      if (unheard) event.tell(unheard);
      return stop;
    },
  };
}

// The query of a tapped push that aims at one of these pages, undecoded, half a second after the page came up.

export const homePushQuery = defineQueryEvent('EventHomeReceivePathQuery');
export const questionsPushQuery = defineQueryEvent('EventQAReceivePathQuery');
export const messagesPushQuery = defineQueryEvent('EventMessageReceivePathQuery');
