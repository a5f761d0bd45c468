import { type ReactElement, type ReactNode, useRef, useState } from 'react';
import { View } from 'react-native';

import { EmptyView, PagedList, type PagedListLoader, usePagedListLoader } from '@/components/PagedList';
import { toast } from '@/platform/dialogs';
import { dismissKeyboard } from '@/platform/keyboard';
import { type ApiResponse, rowsAs } from '@/services/response';
import { SearchField } from '@/ui/SearchField';

import { bareList } from './bareLists';

interface SearchRules<Item> {
  request: (text: string, page: number) => Promise<ApiResponse>;
  read: (row: unknown) => Item;
  /** The keyboard's search key always searches. */
  searchesOn: 'typing' | 'key';
  /** The clear icon or "取消" has emptied the box. */
  onCleared?: () => void;
}

/** The state of a `SearchHome`. */
export function useSearch<Item>({ request, read, searchesOn, onCleared }: SearchRules<Item>) {
  const [text, setText] = useState('');
  /** The text that the results belong to. While it is empty they are hidden, also those of a late response. */
  const [searched, setSearched] = useState('');
  const [isInSearchMode, setInSearchMode] = useState(false);
  /** `request` as it was at the search: further pages keep its filter, even if the page has changed that since. */
  const searchedWith = useRef(request);
  const results = usePagedListLoader({
    endless: true,
    isHandleRefresh: false,
    requestMethod: ({ name, page }: { name: string; page: number }) => searchedWith.current(name, page),
    requestData: { name: searched },
    handleData: rowsAs(read),
  });

  function search(name: string) {
    setSearched(name);
    searchedWith.current = request;
    results.getData(searched ? 'refresh' : 'restart', { name });
  }

  function write(next: string) {
    setText(next);
    if (!next) setSearched('');
    else if (searchesOn === 'typing') search(next);
  }

  function clear() {
    write('');
    onCleared?.();
  }

  function cancel() {
    dismissKeyboard();
    setInSearchMode(false);
    clear();
  }

  function focus() {
    setInSearchMode(true);
    if (results.isEmpty && !results.refreshLoading) setSearched('');
  }

  return {
    isSearching: isInSearchMode || text !== '',
    results: searched ? results : { ...results, data: NO_ROWS },
    isNothingFound: searched !== '' && results.isEmpty,
    write,
    field: {
      value: text,
      onChangeText: write,
      onFocus: focus,
      onSubmitEditing: () => (text ? search(text) : toast('请输入内容')),
      onClear: clear,
      onCancel: isInSearchMode ? cancel : undefined,
    },
  };
}

const NO_ROWS: readonly never[] = [];

interface SearchHomeProps<Item> {
  search: ReturnType<typeof useSearch<Item>>;
  placeholder: string;
  /** The rows while the member is not searching. */
  browsed?: PagedListLoader<Item>;
  renderItem: (item: Item) => ReactElement;
  aboveField?: ReactNode;
  /** Stands between the search box and the rows. */
  children: ReactNode;
}

/** One scrolling list under a search box: what the page offers, or the results while the member searches. */
export function SearchHome<Item>({
  search,
  placeholder,
  browsed,
  renderItem,
  aboveField,
  children,
}: SearchHomeProps<Item>) {
  return (
    <PagedList
      {...bareList}
      loader={search.isSearching || !browsed ? search.results : browsed}
      renderItem={renderItem}
      keyboardDismissMode="on-drag"
      showsVerticalScrollIndicator={false}
      header={
        <View>
          {aboveField}
          <SearchField {...search.field} placeholder={placeholder} />
          {children}
          {search.isNothingFound && <EmptyView title="未查询到相关内容" />}
        </View>
      }
    />
  );
}
