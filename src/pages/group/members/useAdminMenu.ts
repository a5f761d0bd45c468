import { useState } from 'react';

import type { User } from '@/models/User';
import { actionSheet, toastSuccess } from '@/platform/dialogs';
import { defineEvent, useEvent } from '@/platform/events';
import { Api } from '@/services/api';
import { type Toggle, toggleThrough } from '@/utils/posts/toggleAtOnce';

const adminOf = (circleId: string): Toggle<User> => ({
  name: `administrator of ${circleId}`,
  isOn: (member) => member.isCircleAdmin,
  turn: (member, isCircleAdmin) => member.with({ isCircleAdmin }),
  send: ({ id }, on) => (on ? Api.circleAddAdmin : Api.circleCancelAdmin)({ circleId, userId: id }),
});

/**
 * Returns the function that opens a member's sheet, to appoint them or to withdraw the role.
 * The listed member changes at once, and changes back when the server refuses.
 */
export function useAdminMenu(
  circleId: string,
  updateList: (change: (members: readonly User[]) => User[]) => void,
) {
  const [roleChanged] = useState(() => defineEvent<User>('roleChanged'));
  useEvent(roleChanged, (changed) =>
    updateList((members) => members.map((member) => (member.id === changed.id ? changed : member))),
  );

  return async (member: User) => {
    const row = member.isCircleAdmin
      ? { label: '取消管理员资格', destructive: true }
      : { label: '添加成管理员' };
    if (!(await actionSheet([row]))) return;
    await toggleThrough(roleChanged, member, adminOf(circleId), (on) =>
      toastSuccess(on ? '设置成功' : '取消成功'),
    );
  };
}
