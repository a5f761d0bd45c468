import { View } from 'react-native';

import { picturesOf } from '@/models/Media';
import type { Post } from '@/models/Post';
import { lazyView } from '@/platform/lazyView';
import { createStyles } from '@/platform/size';
import { soleVideo } from '@/utils/posts/postActions';

import { ImageGrid } from './media/ImageGrid';
import { MediaBlock } from './media/MediaBlock';
import { aspectOf } from './media/mediaBox';
import { FULL_WIDTH, scaled } from './media/units';

const VideoPlayer = lazyView(async () => (await import('@/platform/video')).VideoPlayer);

export function PostMedia({ post, inDetails }: { post: Post; inDetails: boolean }) {
  const { medias, isQuestion, viewCount } = post;
  const video = inDetails && !isQuestion ? soleVideo(post) : undefined;
  if (video) {
    return (
      <View style={[styles.area, { height: scaled(FULL_WIDTH) / aspectOf(video) }]}>
        <VideoPlayer uri={video.url} poster={video.thumbUrl} controls style={styles.player} />
      </View>
    );
  }
  return (
    <View style={styles.area}>
      {isQuestion ? (
        <ImageGrid medias={picturesOf(medias)} />
      ) : (
        <MediaBlock
          medias={medias}
          playCount={viewCount}
          isShowAllImages={inDetails}
          isFullScreen={inDetails}
        />
      )}
    </View>
  );
}

const styles = createStyles({
  area: { marginTop: 10 },
  player: { flex: 1 },
});
