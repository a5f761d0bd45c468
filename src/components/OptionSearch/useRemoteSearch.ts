import { useState } from 'react';

import { usePagedListLoader } from '@/components/PagedList';
import { ProfessionOption } from '@/models/ProfessionOption';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';

/** Searches the address that a form item names. An empty filter asks for nothing and keeps the rows. */
export function useRemoteSearch(address: string) {
  const [filter, setFilter] = useState('');
  const found = usePagedListLoader({
    requestMethod: (data: { filter: string }) => Api.request({ url: address, method: 'GET', data }),
    requestData: { filter },
    handleData: rowsAs(ProfessionOption.parseJson),
    isHandleRefresh: false,
    endless: true,
  });

  function search(text: string) {
    setFilter(text);
    if (text && address) found.getData('refresh', { filter: text });
  }

  function loadMore() {
    if (filter && found.data.length > 0) found.getData('more');
  }

  return { found, search, loadMore };
}
