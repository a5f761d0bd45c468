import type { Heard, Undo } from '../events';
import { host } from './calls';
import { hostEvents } from './hostEvents';
import type { HostedScreenName, HostedScreenProps, TransferDataPayload } from './types';

/** The host may never answer. `abandon` stops listening and resolves with nothing. */
export type Waiting<T> = Promise<T | undefined> & { abandon: Undo };

/**
 * Listens, then makes the call that the host answers by `event`, and resolves with the first answer.
 *
 *     const status = await onceHostEvent(hostEvents.EventUserChangePhotoAuthorization, host.requestPhotoAuthorization);
 */
export function onceHostEvent<T>(event: Heard<T>, call?: () => void): Waiting<T> {
  let abandon: Undo = () => {};
  const answer = new Promise<T | undefined>((resolve) => {
    const end = (payload?: T) => {
      stop();
      resolve(payload);
    };
    const stop = event.hear(end);
    abandon = () => end();
  });
  call?.();
  return Object.assign(answer, { abandon });
}

type OneOf<Events> = {
  [Kind in keyof Events]: { kind: Kind; payload: Events[Kind] extends Heard<infer T> ? T : never };
}[keyof Events];

/**
 * Several events as one, for a call with several outcomes.
 *
 *     const outcomes = anyOf({ paid: hostEvents.EventIAPPaySuccess, failed: hostEvents.EventIAPPayFail });
 *     const outcome = await onceHostEvent(outcomes, () => host.payForProduct(id));
 *     if (outcome?.kind === 'paid') verify(outcome.payload.receipt);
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
    hostEvents.EventTransferDataNotification.hear((answer) => {
      if (answer.moduleName === name) listener(answer);
    }),
});

const lastAsked = new Map<HostedScreenName, Undo>();

/**
 * Shows a hosted screen and resolves with its first answer. Only the newest asker gets that; an earlier one
 * (a double tap, or one whose screen the host closed without a word) is told "close".
 */
export async function askHostedScreen(
  name: HostedScreenName,
  props?: HostedScreenProps,
): Promise<TransferDataPayload> {
  lastAsked.get(name)?.();
  const waiting = onceHostEvent(answersOf(name), () => host.showModal(name, props));
  lastAsked.set(name, waiting.abandon);
  return (await waiting) ?? { moduleName: name, event: 'close' };
}
