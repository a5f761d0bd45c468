import { type ApiResponse, rowsIn } from '@/services/response';

import { type LoadOptions, useLoaded } from './useLoaded';

const NONE: readonly never[] = [];

/** `useLoaded` for a list that is not paged: empty until it has come. */
export function useRows<Item>(
  request: () => Promise<ApiResponse> | undefined,
  read: (row: unknown) => Item,
  options?: LoadOptions,
): readonly Item[] {
  return useLoaded(request, (data) => rowsIn(data).map((row) => read(row)), options).value ?? NONE;
}
