/*
 * Draws a shared document as a list card: the author's row, the short text unless it is empty,
 * then a grey box with the file's icon, title and size. The check-in row is left out inside a
 * group. A tap on the frame goes to the handler that the parent passes in.
 */
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { FileIcon, fileKindIcon } from '@/images/FileIcon';
import type { Post } from '@/models/Post';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

import { CardFrame } from './CardFrame';
import { greyBox } from './greyBox';
import { PostHeader } from './header/PostHeader';
import type { CardOptions } from './options';
import { CheckInRow } from './PostChips';

/**
 * What is left of the options after `borderTop` goes on to the header, where `inQuestion` is set
 * last and so is false whatever the caller passed.
 */
interface SourcePostCardProps extends CardOptions {
  post: Post;
  onClickPost: () => void;
}

/**
 * Turns bytes into the printed size: 1572864 / 1048576 gives '1.50M'.
 */
const MEGABYTE = 1024 * 1024;

/** A post that shares a document, in a list. */
export function SourcePostCard({ post, onClickPost, borderTop = true, ...options }: SourcePostCardProps) {
  const { title, ext, size } = post.clinic;
  return (
    <CardFrame onPress={onClickPost} hairline={borderTop} padded>
      <PostHeader {...options} post={post} inQuestion={false} />
      {post.contentShort !== '' && <Text style={styles.text}>{post.contentShort}</Text>}
      <View style={styles.document}>
        <FileIcon kind={fileKindIcon(ext)} />
        <View style={styles.words}>
          <Text variant="name" numberOfLines={2}>
            {title}
          </Text>
          <Text variant="meta" color="meta">{`${(size / MEGABYTE).toFixed(2)}M`}</Text>
        </View>
      </View>
      {!options.inCircle && <CheckInRow post={post} />}
    </CardFrame>
  );
}

const styles = createStyles({
  text: { marginTop: 9, marginHorizontal: space.gutter },
  document: { ...greyBox, flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, minWidth: 0, gap: 4 },
});
