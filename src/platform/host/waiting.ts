import type { Heard, Undo } from '../events';
import { host } from './calls';
import { hostEvents } from './hostEvents';
import type { HostedScreenName, HostedScreenProps, TransferDataPayload } from './types';

/** The host may never answer. `abandon` stops listening and resolves with `undefined`. */
export type Waiting<T> = Promise<T | undefined> & { abandon: Undo };

/**
 * Listens, then makes the call that the host answers by `event`, and resolves with the first reply. Not for a payment,
 * which outlives the page that waits for it: see `usePurchase`.
 *
 *     const status = await onceHostEvent(hostEvents.EventUserChangePhotoAuthorization, host.requestPhotoAuthorization);
 */
export function onceHostEvent<T>(event: Heard<T>, call?: () => void): Waiting<T> {
  let abandon: Undo = () => {};
  const reply = new Promise<T | undefined>((resolve) => {
    const end = (payload?: T) => {
      stop();
      resolve(payload);
    };
    const stop = event.hear(end);
    abandon = () => end();
  });
  call?.();
  return Object.assign(reply, { abandon });
}

type OneOf<Events> = {
  [Kind in keyof Events]: { kind: Kind; payload: Events[Kind] extends Heard<infer T> ? T : never };
}[keyof Events];

/**
 * Several events as one, for a call with several outcomes.
 *
 *     const outcomes = anyOf({ ready: hostEvents.EventNewRNVersionReady, none: hostEvents.EventNoNewRNVersion });
 *     const outcome = await onceHostEvent(outcomes, () => host.updateRN({ isForceUpdate: '1' }));
 *     if (outcome?.kind === 'ready') offerRestart();
 */
export function anyOf<Events extends Record<string, Heard<unknown>>>(events: Events): Heard<OneOf<Events>> {
  return {
    hear(listener) {
      const stops = Object.entries(events).map(([kind, event]) =>
        event.hear((payload) => listener({ kind, payload } as OneOf<Events>)),
      );
      return () => stops.forEach((stop) => stop());
    },
  };
}

const answersOf = (name: HostedScreenName): Heard<TransferDataPayload> => ({
  hear: (listener) =>
    hostEvents.EventTransferDataNotification.hear((reply) => {
      if (reply.moduleName === name) listener(reply);
    }),
});

/** Until a screen is up, the page under it can still be tapped. */
const COMING_UP_MS = 500;

const unanswered = new Map<HostedScreenName, { since: number; abandon: Undo }>();

/**
 * Shows a hosted screen and resolves with its first reply. The second of two quick taps shows nothing and is
 * told "close". So is an earlier asker whose screen the host closed without a word, once the next one asks.
 */
export async function askHostedScreen(
  name: HostedScreenName,
  props?: HostedScreenProps,
): Promise<TransferDataPayload> {
  const closed = { moduleName: name, event: 'close' } as const;
  const earlier = unanswered.get(name);
  if (earlier && Math.abs(Date.now() - earlier.since) < COMING_UP_MS) return closed;
  earlier?.abandon();

  const waiting = onceHostEvent(answersOf(name), () => host.showModal(name, props));
  unanswered.set(name, { since: Date.now(), abandon: waiting.abandon });
  const reply = await waiting;
  if (reply) unanswered.delete(name);
  return reply ?? closed;
}
