import { useState } from 'react';

import { createTurns } from '@/base/turns';
import { SearchHistoryEntry } from '@/models/SearchHistoryEntry';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, dataOf, rowsAs, succeeded } from '@/services/response';

/** The `showHistory` of a query that leaves it out, and the only value that shows the history. */
export const WITH_HISTORY = '1';

const entriesIn = rowsAs(SearchHistoryEntry.parseJson);

/** The member's past searches, which the server keeps. A refusal or a failure changes nothing and shows nothing. */
export function useSearchHistory() {
  const [entries, setEntries] = useState<readonly SearchHistoryEntry[]>([]);
  const [takeTurn] = useState(createTurns);

  async function load() {
    const isNewest = takeTurn();
    const response = await attempt(Api.homeHistory());
    if (isNewest() && succeeded(response)) setEntries(entriesIn(dataOf(response)));
  }

  const [clear] = useSubmitOnce(async () => {
    if (!succeeded(await attempt(Api.homeDelete()))) return;
    // A history that is still on its way would bring the deleted entries back.
    takeTurn();
    setEntries([]);
  });

  return { entries, load, clear };
}
