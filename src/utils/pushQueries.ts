import type { RawQuery } from '@/base/query';
import { type AppEvent, defineEvent } from '@/platform/events';

/** For a page that the push itself opens: on a slow start it may not be there yet when its query comes. */
function keptUntilHeard(event: AppEvent<RawQuery>): AppEvent<RawQuery> {
  let unheard: RawQuery | undefined;
  return {
    name: event.name,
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

export const homePushQuery = defineEvent<RawQuery>('EventHomeReceivePathQuery');
export const questionsPushQuery = keptUntilHeard(defineEvent('EventQAReceivePathQuery'));
export const messagesPushQuery = defineEvent<RawQuery>('EventMessageReceivePathQuery');
