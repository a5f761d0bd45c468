import { useState } from 'react';

import type { User } from '@/models/User';
import { useEvent } from '@/platform/events';
import { atUser, collectMentionIds } from '@/utils/posts/mentions';

/** Hears the mention picker and has each mention appended to the text. Gives the `at_users` of a text. */
export function useMentions(append: (mention: string) => void) {
  const [picked, setPicked] = useState<readonly User[]>([]);

  useEvent(atUser, (user) => {
    setPicked((users) => [...users.filter(({ id }) => id !== user.id), user]);
    append(` @${user.nickName} `);
  });

  return (text: string) => collectMentionIds(text, picked);
}
