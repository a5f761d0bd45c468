import { type Announced, postChanged } from '@/models/postEvents';
import { accountChanged } from '@/models/User';
import { accepted, type Answer, attempt } from '@/services/answer';

import { followChanges } from './followChanges';

/** Something that a member switches on and off on a record: a like, a collection, a follow. */
export interface Toggle<T> {
  name: string;
  isOn: (record: T) => boolean;
  turn: (record: T, on: boolean) => T;
  send: (record: T, on: boolean) => Promise<Answer>;
}

/** The toggles whose request is under way, by name and record. */
const underWay = new Map<string, symbol>();
accountChanged.hear(() => underWay.clear());

/**
 * Announces the turned record at once, then tells the server. Taps during the request show at once too and are
 * sent after it, so that they cannot overtake it. On a refusal or silence the server's state comes back.
 */
export async function toggleAtOnce<T extends Announced>(
  record: T,
  { name, isOn, turn, send }: Toggle<T>,
  onAccepted?: (on: boolean, answer: Answer) => void,
) {
  const key = `${name} ${record.id}`;
  let onServer = isOn(record);
  const turned = turn(record, !onServer);
  postChanged.tell(turned);
  if (underWay.has(key)) return;

  const run = Symbol(key);
  underWay.set(key, run);
  const { newest, stop } = followChanges(turned);
  try {
    while (isOn(newest()) !== onServer) {
      const answer = await attempt(send(record, !onServer));
      if (underWay.get(key) !== run) return;
      if (accepted(answer)) {
        onServer = !onServer;
        onAccepted?.(onServer, answer);
      } else if (isOn(newest()) !== onServer) {
        postChanged.tell(turn(newest(), onServer));
      }
    }
  } finally {
    stop();
    if (underWay.get(key) === run) underWay.delete(key);
  }
}
