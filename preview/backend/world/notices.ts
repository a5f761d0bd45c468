import { defineState } from '../frame/state';
import { type Notice, NOTICES, UNREAD } from '../seed/notices';
import type { Member } from './members';
import type { World } from './world';

/** One list of one member, newest first. */
type Inbox = { notices: Notice[]; unread: number };

/** By "<member id> <list>". */
const inboxes = defineState(() => new Map<string, Inbox>());

function seededInbox({ id, nickname }: Member, list: number): Inbox {
  // An account without a nickname has done nothing that anybody could react to.
  const notices = ((nickname && NOTICES[list]) || []).filter(({ to = id }) => to === id);
  return { notices, unread: Math.min(UNREAD[list] ?? 0, notices.length) };
}

export function inboxOf(world: World, member: Member, list: number) {
  const key = `${member.id} ${list}`;
  const inbox = inboxes(world).get(key) ?? seededInbox(member, list);
  inboxes(world).set(key, inbox);
  return inbox;
}

export function notify(world: World, member: Member, list: number, notice: Omit<Notice, 'hoursAgo'>) {
  const inbox = inboxOf(world, member, list);
  inbox.notices.unshift({ ...notice, hoursAgo: 0 });
  inbox.unread++;
}
