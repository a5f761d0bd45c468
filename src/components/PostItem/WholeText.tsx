/*
 * Shows a post's text in one of three forms, or nothing if it is empty. Without `folds` it is the
 * whole text in reading size. With it, the short text comes first, and 展开 and 收起 switch between
 * that and the whole.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import type { Post } from '@/models/Post';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const FOLDED_LINES = 2;

/** The text of a post on its own page. One that `folds` starts without line breaks and, if long, cut short. */
export function WholeText({ post, folds }: { post: Post; folds?: boolean }) {
  // Holds the id of the unfolded post and not a flag, so a different post in the same component
  // starts folded without a reset.
  const [unfoldedId, setUnfoldedId] = useState<string>();
  if (!post.content) return null;
  if (!folds) {
    return (
      <Text variant="reading" style={styles.text}>
        {post.content}
      </Text>
    );
  }

  if (unfoldedId === post.id) {
    return (
      <Text color="ink2" style={styles.text}>
        <Text>{post.content}</Text>
        <Text role="button" color="actText" suppressHighlighting onPress={() => setUnfoldedId(undefined)}>
          {' 收起'}
        </Text>
      </Text>
    );
  }

  // A short text gets neither the line limit nor the 展开 button.
  const isLong = post.isShowContentAll;
  return (
    <View style={[styles.text, styles.folded]}>
      <Text color="ink2" numberOfLines={isLong ? FOLDED_LINES : undefined} style={styles.start}>
        {post.contentShort}
      </Text>
      {isLong && (
        <Tap hitSlop={12} onPress={() => setUnfoldedId(post.id)}>
          <Text color="actText">展开</Text>
        </Tap>
      )}
    </View>
  );
}

const styles = createStyles({
  text: { marginTop: 10, marginHorizontal: space.gutter },
  folded: { flexDirection: 'row', alignItems: 'flex-end' },
  start: { flex: 1, minWidth: 0 },
});
