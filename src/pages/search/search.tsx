import { useState } from 'react';

import { SearchKind } from '@/models/SearchKind';
import { dismissKeyboard } from '@/platform/keyboard';
import { back, open, useQuery } from '@/platform/navigation';

import { SearchHistory } from './box/SearchHistory';
import { placeholderOf } from './box/searchKinds';
import { SearchRow } from './box/SearchRow';
import { WITH_HISTORY } from './box/useSearchHistory';

/** Where the global search starts: it takes a text, and stays under the results. */
export default function SearchEntryPage() {
  const query = useQuery<'/pages/search/search'>();
  const type = Number(query.type || SearchKind.all);
  const showHistory = query.showHistory || WITH_HISTORY;
  const [text, setText] = useState('');

  function search(content: string) {
    dismissKeyboard();
    open('/pages/search/search-detail', { content, type, showHistory });
  }

  return (
    <>
      <SearchRow
        autoFocus
        placeholder={placeholderOf(type)}
        value={text}
        onChangeText={setText}
        onSubmitEditing={() => search(text)}
        onClear={() => setText('')}
        onCancel={back}
      />
      {showHistory === WITH_HISTORY && <SearchHistory handleSearch={search} />}
    </>
  );
}
