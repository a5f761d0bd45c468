import { type Announced, postChanged } from '@/models/postEvents';
import { accountChanged } from '@/models/User';
import type { Heard } from '@/platform/events';
import { accepted, type ApiResponse, attempt } from '@/services/response';

import { followChanges, type Identified } from './followChanges';

/** Something that a member switches on and off on a record: a like, a collection, a follow. */
export interface Toggle<T> {
  name: string;
  isOn: (record: T) => boolean;
  turn: (record: T, on: boolean) => T;
  send: (record: T, on: boolean) => Promise<ApiResponse>;
}

type OnAccepted = (on: boolean, response: ApiResponse) => void;

/** What the member last wanted of each toggle whose request is under way, by name and record. */
const underWay = new Map<string, { wanted: boolean }>();
accountChanged.hear(() => underWay.clear());

/**
 * Announces the turned record at once, then tells the server. Taps during the request show at once too and are
 * sent after it, so that they cannot overtake it. On a refusal or silence the server's state comes back.
 */
export async function toggleThrough<T extends Identified>(
  changed: Heard<Identified> & { tell: (record: T) => void },
  record: T,
  { name, isOn, turn, send }: Toggle<T>,
  onAccepted?: OnAccepted,
) {
  const key = `${name} ${record.id}`;
  let onServer = isOn(record);
  const turned = turn(record, !onServer);
  changed.tell(turned);
  const earlier = underWay.get(key);
  if (earlier) {
    earlier.wanted = !onServer;
    return;
  }

  const run = { wanted: !onServer };
  underWay.set(key, run);
  const { newest, stop } = followChanges(turned, changed);
  try {
    while (run.wanted !== onServer) {
      const response = await attempt(send(record, run.wanted));
      if (underWay.get(key) !== run) return;
      if (!accepted(response)) {
        if (isOn(newest()) !== onServer) changed.tell(turn(newest(), onServer));
        return;
      }
      onServer = !onServer;
      onAccepted?.(onServer, response);
    }
  } finally {
    stop();
    if (underWay.get(key) === run) underWay.delete(key);
  }
}

/** For the records that the post events carry. */
export const toggleAtOnce = <T extends Announced>(record: T, toggle: Toggle<T>, onAccepted?: OnAccepted) =>
  toggleThrough(postChanged, record, toggle, onAccepted);
