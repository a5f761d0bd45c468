/*
 * Lists past searches under a heading with a button that clears them. `SearchHistory` loads the
 * entries and leaves the drawing to `HistoryBlock`, which can also be given a history loaded
 * elsewhere. A tapped entry only hands its text to `handleSearch`; the owner decides what to do
 * with it.
 */
import { ScrollView, View } from 'react-native';

import { space } from '@/base/tokens';
import { AboveKeyboard } from '@/platform/keyboard';
import { createStyles, px } from '@/platform/size';
import { DashedLine } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { useSearchHistory } from './useSearchHistory';

interface SearchHistoryProps {
  handleSearch: (text: string) => void;
  /** Loads once, when it is created, instead of at every show of the page. */
  isSecondPage?: boolean;
}

export function SearchHistory({ handleSearch, isSecondPage = false }: SearchHistoryProps) {
  // `ResultPage` mounts this anew whenever editing begins, so loading once still brings a fresh
  // list there.
  const history = useSearchHistory({ everyShow: !isSecondPage });
  return <HistoryBlock history={history} handleSearch={handleSearch} />;
}

interface HistoryBlockProps extends Pick<SearchHistoryProps, 'handleSearch'> {
  history: ReturnType<typeof useSearchHistory>;
}

/** Fills the page under the search row. It takes the first tap also while the keyboard is up. */
export function HistoryBlock({ history, handleSearch }: HistoryBlockProps) {
  // The position is part of the key, so entries with the same id do not collide. An entry without
  // text keeps its row but cannot be tapped and is hidden from screen readers. After "清空" the rows
  // go only if the server agreed.
  return (
    <AboveKeyboard>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.block}>
        <SectionHeading title="历史搜索" style={styles.heading}>
          <Tap label="清空历史搜索" hitSlop={px(12)} onPress={() => history.clear()}>
            <Text variant="small" color="meta">
              清空
            </Text>
          </Tap>
        </SectionHeading>
        {history.entries.map(({ id, text }, position) => (
          <View key={`${id}_${position}`}>
            <Tap disabled={!text} aria-hidden={!text} onPress={() => handleSearch(text)} style={styles.entry}>
              <Icon name="clock" size={17} color="idle" />
              <Text numberOfLines={1} style={styles.words}>
                {text}
              </Text>
            </Tap>
            <DashedLine />
          </View>
        ))}
      </ScrollView>
    </AboveKeyboard>
  );
}

const styles = createStyles({
  block: { paddingHorizontal: space.gutter, paddingBottom: 34 },
  heading: { marginTop: 14, marginBottom: 5 },
  entry: { height: 45, flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1, minWidth: 0 },
});
