/*
 * Shows a directory with its counts and decides which page a directory opens. The row itself does
 * not navigate: its button calls `onPress`, and the caller chooses whether that leads to
 * `openDirectory`.
 */
import { View } from 'react-native';

import type { Id } from '@/base/fields';
import type { TestChapter } from '@/models/TestChapter';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

import { entryFrame } from './EntryRow';

/** Opens the directory's chapters, or the directory itself as a chapter when it has none. */
export function openDirectory({ id: testId, chapterCount }: TestChapter, bank?: { topicType: Id }) {
  // With 12 chapters the contents page opens, with `topicType` added if a bank was given. With 0
  // the directory's own id goes to the chapter page, and `bank` is not used.
  if (chapterCount > 0) open('/pages/test-bank/contents', { testId, ...bank });
  else open('/pages/test-bank/chapter', { testId, chapterNumName: '' });
}

interface MainListItemProps {
  item: TestChapter;
  /** Says "0个章节" instead of leaving the chapters out. */
  countsNoChapters?: boolean;
  /**
   * Runs from the button only; the rest of the row takes no tap.
   */
  onPress: () => void;
}

/** A directory with the member's progress in it. */
export function MainListItem({ item, countsNoChapters = false, onPress }: MainListItemProps) {
  return (
    <View testID="entry" style={styles.card}>
      <View style={styles.line}>
        <Text variant="title" numberOfLines={2} style={styles.name}>
          {item.name}
        </Text>
        <Text variant="meta" color="meta">{`已答${item.answer_count}题`}</Text>
      </View>
      <View style={styles.line}>
        <Text variant="meta" color="meta">{`${item.test_count}题`}</Text>
        {(item.chapterCount !== 0 || countsNoChapters) && (
          <Text variant="meta" color="meta">{`${item.chapterCount}个章节`}</Text>
        )}
        <Button title="进入题库" kind="soft" size={28} onPress={onPress} style={styles.button} />
      </View>
    </View>
  );
}

/**
 * The automatic left margin keeps the button at the right edge whether or not the chapter count is
 * shown.
 */
const styles = createStyles({
  card: { ...entryFrame, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1, minWidth: 0 },
  button: { marginLeft: 'auto' },
});
