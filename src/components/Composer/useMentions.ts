import { useState } from 'react';

import type { User } from '@/models/User';
import { useEvent } from '@/platform/events';
import { collectMentionIds } from '@/utils/posts/mentions';

import { useChoices } from './choices';

/** Has each member whom the mention picker hands back appended to the text. Gives the `at_users` of a text. */
export function useMentions(append: (mention: string) => void) {
  const [picked, setPicked] = useState<readonly User[]>([]);

  useEvent(useChoices().memberMentioned, (user) => {
    setPicked((users) => [...users.filter(({ id }) => id !== user.id), user]);
    append(` @${user.nickName} `);
  });

  return (text: string) => collectMentionIds(text, picked);
}
