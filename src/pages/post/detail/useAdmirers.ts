import { useEffect, useEffectEvent, useState } from 'react';

import { fields } from '@/base/fields';
import { createTurns } from '@/base/turns';
import { User } from '@/models/User';
import { Api } from '@/services/api';
import { attempt, rowsOf, succeeded } from '@/services/response';

export type AdmirerList = ReturnType<typeof useAdmirers>;

const readAdmirer = (reward: unknown) => User.parseJson(fields(reward).raw('user'));

/** Who has rewarded a post or an article. Given its id they load once; given the record, with every new copy. */
export function useAdmirers(rewarded: string | { id: string } | undefined) {
  const postId = typeof rewarded === 'object' ? rewarded.id : rewarded;
  const [list, setList] = useState({ users: [] as User[], isUnfolded: false });
  const [takeTurn] = useState(createTurns);

  function reload() {
    const isNewest = takeTurn();
    void attempt(Api.admireList({ postId })).then((response) => {
      if (isNewest() && succeeded(response))
        setList({ users: rowsOf(response).map(readAdmirer), isUnfolded: false });
    });
  }

  const load = useEffectEvent(reload);
  useEffect(() => {
    if (rewarded) load();
  }, [rewarded]);

  return { ...list, reload, unfold: () => setList({ ...list, isUnfolded: true }) };
}
