import { type ReactNode, useState } from 'react';

import { useTabsInHeader } from '@/components/TabStrip/useTabsInHeader';
import type { DiscussionOrder } from '@/models/Comment';

/** `useTabsInHeader` for the orders of a discussion. Until the member chooses one, a case ends with its last comment. */
export function useOrdersInHeader(header: ReactNode, sort: DiscussionOrder) {
  const { contentContainerStyle, ...list } = useTabsInHeader(header);
  const [opening] = useState(sort);
  const [hasChosen, setChosen] = useState(false);
  if (sort !== opening && !hasChosen) setChosen(true);
  return { ...list, contentContainerStyle: hasChosen ? contentContainerStyle : undefined };
}
