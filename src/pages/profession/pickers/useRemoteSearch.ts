import { useRef, useState } from 'react';

import { ProfessionOption } from '@/models/ProfessionOption';
import { Api } from '@/services/api';
import { attempt, rowsOf, succeeded } from '@/services/response';

interface Found {
  filter: string;
  /** The last page that had rows. */
  page: number;
  rows: readonly ProfessionOption[];
}

/** Searches the address that a form item names. Unlike a feed it has no end: an empty page is asked for again. */
export function useRemoteSearch(address: string) {
  const [found, setFound] = useState<Found>();
  const newest = useRef({ filter: '', isRunning: false });

  async function query(filter: string, page: number, earlier: Found['rows'] = []) {
    const request = { filter, isRunning: !!filter && !!address };
    newest.current = request;
    if (!request.isRunning) return;

    const response = await attempt(Api.request({ url: address, method: 'GET', data: { filter, page } }));
    if (newest.current !== request) return;
    newest.current = { filter, isRunning: false };

    const rows = rowsOf(response).map(ProfessionOption.parseJson);
    if (succeeded(response) && (page === 1 || rows.length > 0))
      setFound({ filter, page, rows: [...earlier, ...rows] });
  }

  function loadMore() {
    const { filter, isRunning } = newest.current;
    if (isRunning || !found?.rows.length) return;
    // The rows shown may be an older filter's, when the newest one was refused.
    void (found.filter === filter ? query(filter, found.page + 1, found.rows) : query(filter, 1));
  }

  return { found, search: (filter: string) => void query(filter, 1), loadMore };
}
