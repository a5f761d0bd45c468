import { useState } from 'react';

import { fields } from '@/base/fields';
import { postChanged } from '@/models/postEvents';
import { User } from '@/models/User';
import { useEvent } from '@/platform/events';
import { usePage } from '@/platform/navigation';
import { Api } from '@/services/api';
import { rowsIn } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

export type AdmirerList = ReturnType<typeof useAdmirers>;

const readAdmirer = (reward: unknown) => User.parseJson(fields(reward).raw('user'));

const NONE: readonly User[] = [];

/** Who has rewarded a post or an article. Given its id they load once; given the record, with every new copy. */
export function useAdmirers(rewarded: string | { id: string } | undefined) {
  const page = usePage();
  const postId = typeof rewarded === 'object' ? rewarded.id : rewarded;
  const { value: users = NONE, reload } = useLoaded(
    () => (postId ? Api.admireList({ postId }) : undefined),
    (data) => rowsIn(data).map(readAdmirer),
    // Only a reward adds to them, and its page then calls `reload`.
    { version: rewarded, followsChanges: false },
  );
  const [unfoldedId, setUnfoldedId] = useState<string>();
  const fold = () => setUnfoldedId(undefined);

  // A like on this page folds them again, a return to it does not.
  useEvent(postChanged, ({ id }) => {
    if (typeof rewarded === 'object' && id === postId && page.isOnTop()) fold();
  });

  return {
    users,
    isUnfolded: unfoldedId === postId,
    unfold: () => setUnfoldedId(postId),
    reload() {
      fold();
      return reload();
    },
  };
}
