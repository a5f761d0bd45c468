import { useState } from 'react';

import { useHide, useIsShown } from '@/platform/navigation';
import type { ApiResponse } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

/**
 * `useLoaded` for what a hand-in on a page above changes. `value` and `need` give only what has come since the page
 * was last covered. `shown` is for drawing: the former value stands until then.
 */
export function useLoadedAnew<T>(
  request: () => Promise<ApiResponse> | undefined,
  read: (data: unknown) => T,
  key: string | number,
) {
  const isShown = useIsShown();
  const [visit, setVisit] = useState(0);
  useHide(() => setVisit(visit + 1));
  const loaded = useLoaded(() => (isShown ? request() : undefined), read, {
    everyShow: true,
    key: `${key} ${visit}`,
  });

  const { value } = loaded;
  const [latest, setLatest] = useState({ key, value });
  if (value && value !== latest.value) setLatest({ key, value });
  return { ...loaded, shown: latest.key === key ? latest.value : undefined };
}
