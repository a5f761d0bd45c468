import { type User, userChanged } from '@/models/User';
import { toast } from '@/platform/dialogs';
import { useEvent } from '@/platform/events';
import { Api } from '@/services/api';
import { type Toggle, toggleThrough } from '@/utils/posts/toggleAtOnce';

const memberFollow: Toggle<User> = {
  name: 'member follow',
  isOn: (member) => member.isFollow,
  turn: (member, on) => member.with({ isFollow: on }),
  send: ({ id }, on) => (on ? Api.followUser : Api.unfollowUser)(id),
};

/** Announces the turned copy by `userChanged`, which the posts of the member hear too. */
export const toggleFollow = (member: User, onAccepted?: (on: boolean) => void) =>
  toggleThrough(userChanged, member, memberFollow, onAccepted);

/** With `toasts` it says so once the server has agreed. */
export const toggleMemberFollow = (member: User, { toasts = true } = {}) =>
  toggleFollow(member, (on) => {
    if (toasts) toast(on ? '关注成功' : '取消关注成功');
  });

/**
 * Keeps a list of members current: `useMemberFollows(loader.setData)`. Only `isFollow` is taken over, since
 * another page's copy of the member may lack the fields that this list shows.
 */
export function useMemberFollows(update: (change: (members: readonly User[]) => User[]) => void) {
  useEvent(userChanged, ({ id, isFollow }) =>
    update((members) => members.map((member) => (member.id === id ? member.with({ isFollow }) : member))),
  );
}
