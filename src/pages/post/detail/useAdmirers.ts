import { useState } from 'react';

import { fields } from '@/base/fields';
import { User } from '@/models/User';
import { Api } from '@/services/api';
import { rowsIn } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

export type AdmirerList = ReturnType<typeof useAdmirers>;

const readAdmirer = (reward: unknown) => User.parseJson(fields(reward).raw('user'));

const NONE: readonly User[] = [];

/** Who has rewarded a post or an article. Given its id they load once; given the record, with every new copy. */
export function useAdmirers(rewarded: string | { id: string } | undefined) {
  const postId = typeof rewarded === 'object' ? rewarded.id : rewarded;
  const { value: users = NONE, reload } = useLoaded(
    () => (postId ? Api.admireList({ postId }) : undefined),
    (data) => rowsIn(data).map(readAdmirer),
    { version: rewarded },
  );
  const [unfolded, setUnfolded] = useState<readonly User[]>();

  return { users, isUnfolded: unfolded === users, reload, unfold: () => setUnfolded(users) };
}
