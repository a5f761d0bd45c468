import { useState } from 'react';

import { useOpen } from '@/platform/navigation';
import { type Answer, attempt, rowsOf } from '@/services/answer';

/** A list that is asked for once, at opening. It stays empty when that fails. */
export function useRows<Item>(request: () => Promise<Answer>, read: (row: unknown) => Item) {
  const [items, setItems] = useState<readonly Item[]>([]);
  useOpen(async () => setItems(rowsOf(await attempt(request())).map((row) => read(row))));
  return items;
}
