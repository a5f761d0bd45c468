import { useState } from 'react';

import { accountChanged } from '@/models/User';
import { useEvent } from '@/platform/events';

/** Changes with the account. As a `key` it mounts a tab's content anew, so that no response for the former member reaches it. */
export function useAccountKey() {
  const [key, setKey] = useState(0);
  useEvent(accountChanged, () => setKey((former) => former + 1));
  return key;
}
