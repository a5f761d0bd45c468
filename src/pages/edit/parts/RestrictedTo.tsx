import { type ReactNode, useEffect, useState } from 'react';

import { User, useCurrentUser } from '@/models/User';
import { back, useIsShown, useOpen } from '@/platform/navigation';

interface Props {
  right: (user: User) => boolean;
  children: ReactNode;
}

/** A link can open any page. One that needs a right stands in this: without the right it goes back unseen. */
export function RestrictedTo({ right, children }: Props) {
  const user = useCurrentUser();
  const isShown = useIsShown();
  const [isSessionRead, setSessionRead] = useState(false);
  const isAllowed = user !== undefined && right(user);

  useOpen(() => User.ready.then(() => setSessionRead(true)));
  useEffect(() => {
    if (isSessionRead && isShown && !isAllowed) back();
  }, [isSessionRead, isShown, isAllowed]);

  return isAllowed && children;
}
