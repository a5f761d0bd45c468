import { View } from 'react-native';

import { color, radius, shadow } from '@/base/tokens';
import type { Post } from '@/models/Post';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** An open class, as a tile for two columns. */
export function VideoPostCard({ post }: { post: Post }) {
  const [video] = post.medias;
  return (
    <Tap
      feedback="none"
      onPress={() => open('/pages/post/long-video', { postId: post.id })}
      style={styles.card}
    >
      <View>
        <Picture src={video?.thumbUrl} missing={false} style={styles.poster} />
        {!!video?.time && (
          <View style={styles.duration}>
            <Text variant="micro" color="white">
              {video.time}
            </Text>
          </View>
        )}
      </View>
      <Text variant="small" weight="700" numberOfLines={2} style={styles.content}>
        {post.content}
      </Text>
      <View style={styles.foot}>
        <Text variant="micro" color="meta" numberOfLines={1} style={styles.tag}>
          {post.video_tags[0]?.name}
        </Text>
        <Text variant="micro" color="meta">{`${post.viewCount}人观看`}</Text>
      </View>
    </Tap>
  );
}

const styles = createStyles({
  card: {
    width: 174,
    minHeight: 180,
    paddingBottom: 7,
    borderRadius: radius.image,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
  poster: { height: 110, borderTopLeftRadius: radius.image, borderTopRightRadius: radius.image },
  duration: {
    position: 'absolute',
    right: 6,
    bottom: 6,
    paddingHorizontal: 6,
    borderRadius: radius.pill,
    backgroundColor: color.overVideo,
  },
  content: { marginTop: 6, marginHorizontal: 8 },
  foot: { flexDirection: 'row', gap: 8, marginTop: 'auto', marginHorizontal: 8 },
  tag: { flex: 1, minWidth: 0 },
});
