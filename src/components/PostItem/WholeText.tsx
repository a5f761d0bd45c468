import { useState } from 'react';

import { space } from '@/base/tokens';
import { Text } from '@/components/Text';
import type { Post } from '@/models/Post';
import { createStyles } from '@/platform/size';

/** The text of a post on its own page. One that `folds` starts without its line breaks. */
export function WholeText({ post, folds }: { post: Post; folds?: boolean }) {
  const [unfoldedId, setUnfoldedId] = useState<string>();
  if (!post.content) return null;
  if (!folds) {
    return (
      <Text variant="reading" style={styles.text}>
        {post.content}
      </Text>
    );
  }

  const isFolded = unfoldedId !== post.id;
  return (
    <Text color="ink2" style={styles.text}>
      <Text>{isFolded ? post.contentShort : post.content}</Text>
      {post.isShowContentAll && (
        <Text
          role="button"
          color="actText"
          suppressHighlighting
          onPress={() => setUnfoldedId(isFolded ? post.id : undefined)}
        >
          {isFolded ? ' 展开' : ' 收起'}
        </Text>
      )}
    </Text>
  );
}

const styles = createStyles({
  text: { marginTop: 10, marginHorizontal: space.gutter },
});
