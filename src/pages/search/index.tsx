import { useState } from 'react';

import { TabStrip } from '@/components/TabStrip';
import { SearchKind } from '@/models/SearchKind';
import { ignoreSecondTap } from '@/platform/doubleTap/rule';
import { dismissKeyboard } from '@/platform/keyboard';
import { back } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { SearchField } from '@/ui/SearchField';

import { HistoryBlock } from './box/SearchHistory';
import { placeholderOf } from './box/searchKinds';
import { useSearchHistory } from './box/useSearchHistory';
import { LiveResults } from './live/LiveResults';
import { LIVE_TABS, useLiveSearch } from './live/useLiveSearch';

/** Searches while the member types. */
export default function LiveSearchPage() {
  const [text, setText] = useState('');
  /** Outlasts the box's own focus: only "取消" ends it. */
  const [isFocused, setFocused] = useState(false);
  const search = useLiveSearch(text);
  const history = useSearchHistory({ everyShow: true });

  function searchAgain(former: string) {
    setText(former);
    setFocused(true);
  }

  function cancel() {
    // The next tap on "取消" leaves the page.
    ignoreSecondTap();
    dismissKeyboard();
    setFocused(false);
    setText('');
    search.clear();
    void history.load();
    if (!text && !isFocused) back();
  }

  return (
    <>
      <SearchField
        keepsClearMark
        placeholder={placeholderOf(SearchKind.all)}
        value={text}
        // After "取消" the box may still report its unfinished pinyin.
        onChangeText={isFocused ? setText : undefined}
        onFocus={() => setFocused(true)}
        onClear={() => setText('')}
        onCancel={cancel}
      />
      {!isFocused && history.entries.length > 0 && (
        <HistoryBlock history={history} handleSearch={searchAgain} />
      )}
      {isFocused && !!text && (
        <TabStrip
          titles={LIVE_TABS}
          current={LIVE_TABS.indexOf(search.tab)}
          onChange={(index) => search.chooseTab(LIVE_TABS[index] ?? search.tab)}
          width={300}
          titleFontSizeActive={32}
          containerStyle={styles.strip}
        />
      )}
      {isFocused && <LiveResults search={search} />}
    </>
  );
}

const styles = createStyles({
  strip: { marginLeft: 5, borderBottomWidth: 0 },
});
