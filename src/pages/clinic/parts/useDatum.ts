import { isRecord } from '@/base/fields';
import type { Datum } from '@/models/Datum';
import { usePostEvents } from '@/models/postEvents';
import type { ApiResponse } from '@/services/response';
import { type LoadOptions, useLoaded } from '@/utils/loading/useLoaded';

export type DatumKind = new (json?: unknown) => Datum;

/** The document, guideline or pathway of a page, kept current by the post events of its kind. */
export function useDatum(Kind: DatumKind, request: () => Promise<ApiResponse>, options?: LoadOptions) {
  const loaded = useLoaded(request, (data) => (isRecord(data) ? new Kind(data) : undefined), options);
  usePostEvents(Kind, { changed: (next) => loaded.update((shown) => (shown.id === next.id ? next : shown)) });
  return loaded;
}
