import { useState } from 'react';

import { useOpen } from '@/platform/navigation';
import { type ApiResponse, attempt, rowsOf } from '@/services/response';

/** A list that is asked for once, at opening. It stays empty when that fails. */
export function useRows<Item>(request: () => Promise<ApiResponse>, read: (row: unknown) => Item) {
  const [items, setItems] = useState<readonly Item[]>([]);
  useOpen(async () => setItems(rowsOf(await attempt(request())).map((row) => read(row))));
  return items;
}
