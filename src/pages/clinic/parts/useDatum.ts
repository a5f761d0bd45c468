import { isRecord } from '@/base/fields';
import type { Datum } from '@/models/Datum';
import { usePostEvents } from '@/models/postEvents';
import type { ApiResponse } from '@/services/response';
import { type LoadOptions, useLoaded } from '@/utils/loading/useLoaded';
import { asWanted, type Toggle } from '@/utils/posts/toggleAtOnce';

export interface DatumKind {
  Record: new (json?: unknown) => Datum;
  collect: Toggle<Datum>;
}

/** The document, guideline or pathway of a page, kept current by the post events of its kind. */
export function useDatum(
  { Record, collect }: DatumKind,
  request: () => Promise<ApiResponse>,
  options?: LoadOptions,
) {
  const loaded = useLoaded(
    request,
    (data) => (isRecord(data) ? asWanted(new Record(data), collect) : undefined),
    options,
  );
  usePostEvents(Record, {
    changed: (next) => loaded.update((shown) => (shown.id === next.id ? next : shown)),
  });
  return loaded;
}
