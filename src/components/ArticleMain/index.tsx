/*
 * Renders an article as a card that opens its details page, with nested thumbnails that open the
 * image preview instead. The number of pictures decides the layout: from three on, a row of them
 * stands under the title, and below that the article's cover may stand beside it. Both layouts
 * draw their images through `Thumbnail`.
 */
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { ImagePreview } from '@/components/ImagePreview';
import type { Article } from '@/models/Article';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/**
 * Both the number of pictures shown in the row and the least number that brings the row about.
 */
const IN_A_ROW = 3;

interface ArticleMainProps {
  post: Article;
  /** Draws the title in normal weight. */
  isUnTitleWeight?: boolean;
}

/** An article in a list: its cover beside the title, or three of its pictures under it. */
export function ArticleMain({ post, isUnTitleWeight = false }: ArticleMainProps) {
  const pictures = post.images.map(({ url }) => url);
  // Without pictures the cover shows only if it has an address. One or two pictures are not shown
  // themselves but call for the cover, and three or more rule it out.
  const hasCover = pictures.length === 0 ? !!post.face.url : pictures.length < IN_A_ROW;
  // Beside a cover the title may run to any length; without one it is cut after two lines.
  return (
    <Tap
      role="link"
      feedback="none"
      onPress={() => open('/pages/post/article-details', { id: post.id })}
      style={styles.card}
    >
      <View style={styles.words}>
        <Text
          variant="title"
          weight={isUnTitleWeight ? '400' : '600'}
          numberOfLines={hasCover ? undefined : 2}
        >
          {post.title}
        </Text>
        {pictures.length >= IN_A_ROW && (
          <View style={styles.pictures}>
            {pictures.slice(0, IN_A_ROW).map((_, index) => (
              <Thumbnail key={index} images={pictures} index={index} />
            ))}
          </View>
        )}
        <View style={styles.source}>
          <Text variant="meta" color="meta" numberOfLines={1} style={styles.name}>
            {post.createUser.name}
          </Text>
          <Text variant="meta" color="meta" style={styles.likes}>{`赞 ${post.likeCount}`}</Text>
        </View>
      </View>
      {hasCover && <Thumbnail images={[post.face.url]} index={0} />}
    </Tap>
  );
}

/**
 * `images` is the whole set to page through, not just what the card shows: with five pictures the
 * row has three, and the preview still gets all five.
 */
function Thumbnail({ images, index }: { images: string[]; index: number }) {
  const picture = <Picture src={images[index]} style={styles.picture} />;
  // Without an address there is nothing to preview, so the picture gets no tap target of its own.
  if (!images[index]) return picture;
  return (
    <Tap label="查看图片" feedback="none" onPress={() => ImagePreview.show({ images, index })}>
      {picture}
    </Tap>
  );
}

/**
 * On a layout 375 wide the margins leave 345; three pictures take 340.5, and the remaining 4.5
 * become the two gaps.
 */
const styles = createStyles({
  card: {
    minHeight: 100,
    flexDirection: 'row',
    gap: 12,
    marginHorizontal: 15,
    paddingVertical: 12,
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  words: { flex: 1, minWidth: 0, justifyContent: 'space-between', gap: 8 },
  pictures: { flexDirection: 'row', justifyContent: 'space-between' },
  picture: { width: 113.5, height: 75, borderRadius: radius.image },
  source: { flexDirection: 'row', gap: 12 },
  name: { flexShrink: 1 },
  likes: { flexShrink: 0 },
});
