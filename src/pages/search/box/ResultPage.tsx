import { type ReactNode, useState } from 'react';

import { dismissKeyboard } from '@/platform/keyboard';
import { back, useQuery } from '@/platform/navigation';

import { SearchHistory } from './SearchHistory';
import { SearchRow } from './SearchRow';
import { WITH_HISTORY } from './useSearchHistory';

type ResultPath = `/pages/search/search-${'detail' | 'group' | 'case' | 'circle-data'}`;

interface ResultPageProps {
  placeholder: string;
  /** Opens with the keyboard up and no results. */
  startsEditing?: boolean;
  /** Mounted anew at every end of editing, so the text never changes under a list. */
  renderResults: (text: string) => ReactNode;
}

/** A search row above the results for its text, which give way to the history while the text is edited. */
export function ResultPage({ placeholder, startsEditing = false, renderResults }: ResultPageProps) {
  const { content = '', showHistory } = useQuery<ResultPath>();
  const [text, setText] = useState(content);
  const [isEditing, setEditing] = useState(startsEditing);
  const showsHistory = (showHistory || WITH_HISTORY) === WITH_HISTORY;

  function endEditing() {
    dismissKeyboard();
    setEditing(false);
  }

  function searchFor(chosen: string) {
    setText(chosen);
    endEditing();
  }

  // Changes count only while editing: a box that loses the focus may still report its unfinished pinyin.
  const controls = isEditing
    ? { onChangeText: setText, onClear: () => setText(''), onCancel: () => searchFor(content) }
    : { onBack: back };

  return (
    <>
      <SearchRow
        autoFocus={startsEditing}
        placeholder={placeholder}
        value={text}
        onFocus={() => setEditing(true)}
        onSubmitEditing={endEditing}
        {...controls}
      />
      {isEditing
        ? showsHistory && <SearchHistory isSecondPage handleSearch={searchFor} />
        : renderResults(text)}
    </>
  );
}
