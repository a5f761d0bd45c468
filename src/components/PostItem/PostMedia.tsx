/*
 * Lays out the pictures and videos of a post below its text. A question gives its pictures to a
 * grid and stops there. For other posts the videos may be drawn first, as a player or a still
 * preview, and `MediaBlock` takes what remains.
 */
import { View } from 'react-native';

import { picturesOf } from '@/models/Media';
import type { Post } from '@/models/Post';
import { lazyView } from '@/platform/lazyView';
import { createStyles } from '@/platform/size';

import { ImageGrid } from './media/ImageGrid';
import { MediaBlock } from './media/MediaBlock';
import { aspectOf } from './media/mediaBox';
import { SingleMedia } from './media/SingleMedia';
import { FULL_WIDTH, scaled } from './media/units';

/**
 * The import inside the function keeps the video module from loading along with this one.
 */
const VideoPlayer = lazyView(async () => (await import('@/platform/video')).VideoPlayer);

interface PostMediaProps {
  post: Post;
  /** Plays the video in place and shows every picture. */
  inDetails: boolean;
  /** Shows a video above its pictures. A card has no room for both. */
  showsVideo: boolean;
}

export function PostMedia({ post, inDetails, showsVideo }: PostMediaProps) {
  const { medias, isQuestion, viewCount } = post;
  if (isQuestion) {
    return (
      <View style={styles.area}>
        <ImageGrid medias={picturesOf(medias)} />
      </View>
    );
  }

  // An empty list sends all media to `MediaBlock`, videos included. Once videos are drawn here,
  // the block gets the pictures alone, so no video appears twice.
  const videos = showsVideo ? medias.filter(({ isVideo }) => isVideo) : [];
  return (
    <View style={styles.area}>
      {videos.map((video) =>
        inDetails ? (
          <View key={video.url} style={{ height: scaled(FULL_WIDTH) / aspectOf(video) }}>
            <VideoPlayer uri={video.url} poster={video.thumbUrl} controls style={styles.player} />
          </View>
        ) : (
          <SingleMedia key={video.url} media={video} playCount={viewCount} />
        ),
      )}
      <MediaBlock
        medias={videos.length > 0 ? picturesOf(medias) : medias}
        playCount={viewCount}
        isShowAllImages={inDetails}
      />
    </View>
  );
}

const styles = createStyles({
  area: { gap: 10, marginTop: 10 },
  player: { flex: 1 },
});
