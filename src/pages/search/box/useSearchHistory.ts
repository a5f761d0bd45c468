import { SearchHistoryEntry } from '@/models/SearchHistoryEntry';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, rowsAs, succeeded } from '@/services/response';
import { type LoadOptions, useLoaded } from '@/utils/loading/useLoaded';

/** The `showHistory` of a query that leaves it out, and the only value that shows the history. */
export const WITH_HISTORY = '1';

const entriesIn = rowsAs(SearchHistoryEntry.parseJson);

/** The member's past searches, which the server keeps. */
export function useSearchHistory(options?: LoadOptions) {
  const { value: entries = [], reload, replace } = useLoaded(Api.homeHistory, entriesIn, options);
  const [clear] = useSubmitOnce(async () => {
    if (succeeded(await attempt(Api.homeDelete()))) replace([]);
  });
  return { entries, load: reload, clear };
}
