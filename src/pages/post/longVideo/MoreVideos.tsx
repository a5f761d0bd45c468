import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { Post } from '@/models/Post';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Chip } from '@/ui/Chip';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';
import { postsIn } from '@/utils/posts/postFeed';

import { Section } from '../detail/Section';

const ifAny = (videos: readonly Post[]) => (videos.length > 0 ? videos : undefined);

/** Asked for with every new copy of the post. A response without videos keeps those shown. */
function useMoreVideos(post: Post) {
  const request = () => Api.moreVideo({ tag_id: post.tag_id || '', post_id: post.id });
  return useLoaded(request, (data) => ifAny(postsIn(data)), { version: post }).value ?? [];
}

/** The other videos of the post's course tag; nothing while there are none. */
export function MoreVideos({ post }: { post: Post }) {
  const videos = useMoreVideos(post);
  if (videos.length === 0) return null;
  return (
    <Section heading="更多视频">
      <View style={styles.rows}>
        {videos.map((video) => (
          <VideoRow key={video.id} video={video} />
        ))}
      </View>
    </Section>
  );
}

function VideoRow({ video: { id, medias, content, tag_name } }: { video: Post }) {
  const [media] = medias;
  return (
    <Tap
      role="link"
      feedback="ground"
      onPress={() => open('/pages/post/long-video', { postId: id })}
      style={styles.row}
    >
      <View>
        <Picture src={media?.thumbUrl} style={styles.still} />
        {!!media?.time && (
          <View style={styles.length}>
            <Text variant="micro" color="white">
              {media.time}
            </Text>
          </View>
        )}
      </View>
      <View style={styles.words}>
        <Text numberOfLines={2} style={styles.content}>
          {content}
        </Text>
        {tag_name !== '' && <Chip title={tag_name} />}
      </View>
    </Tap>
  );
}

const styles = createStyles({
  rows: { paddingTop: 4, paddingBottom: 8 },
  row: { flexDirection: 'row', gap: 12, paddingVertical: 8, paddingHorizontal: space.gutter },
  still: { width: 132, height: 74, borderRadius: radius.image },
  length: {
    position: 'absolute',
    right: 4,
    bottom: 4,
    paddingHorizontal: 4,
    borderRadius: radius.image,
    backgroundColor: color.shade,
  },
  words: { flex: 1, minWidth: 0, alignItems: 'flex-start', justifyContent: 'space-between' },
  content: { lineHeight: 22 },
});
