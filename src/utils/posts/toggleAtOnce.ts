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

/** What the member last wanted of each toggle whose request is under way, by the toggle's name and the record's id. */
type UnderWay = Map<string, { wanted: boolean }>;

/** By the record's class, since each kind has ids of its own. A release build does not keep the names of classes. */
const underWayByKind = new Map<unknown, UnderWay>();
accountChanged.hear(() => underWayByKind.forEach((underWay) => underWay.clear()));

function underWayFor({ constructor: kind }: object) {
  const underWay: UnderWay = underWayByKind.get(kind) ?? new Map();
  underWayByKind.set(kind, underWay);
  return underWay;
}

/** A record that has just been loaded, as the member wants it: the server may not have heard of the last tap yet. */
export function asWanted<T extends Identified>(record: T, { name, turn }: Toggle<T>) {
  const run = underWayFor(record).get(`${name} ${record.id}`);
  return run ? turn(record, run.wanted) : record;
}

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
  const underWay = underWayFor(record);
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
