import { StyleSheet, View } from 'react-native';

import { color, space } from '@/base/tokens';
import { PlayMark } from '@/components/PostItem/media/PlayMark';
import { type Observed, useObserved } from '@/platform/observed';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { VideoPlayer } from '@/platform/video';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { AuthorLine, Foot } from './rows';
import type { Clip } from './useVideoFeed';

interface VideoFeedItemProps {
  clip: Clip;
  /** True for the screen in view alone; the others show their words on black. */
  hasPlayer: boolean;
  onComments: (postId: string) => void;
}

/** One screen of the feed. A tap beside its buttons pauses the video, or lets it go on. */
export function VideoFeedItem({ clip, hasPlayer, onComments }: VideoFeedItemProps) {
  const { post, percentPlayed } = clip;
  const [video] = post.medias;
  const isPaused = useObserved(clip.isPaused);
  const safeArea = useSafeArea();

  return (
    <Tap
      role="group"
      accessible={false}
      feedback="none"
      onPress={() => clip.isPaused.set(!isPaused)}
      style={styles.screen}
    >
      {hasPlayer && video && (
        <VideoPlayer
          uri={video.url}
          poster={video.thumbUrl}
          loop
          paused={isPaused}
          // Covering an upright screen would cut most of a wide video away.
          fit={video.height > video.width ? 'cover' : 'contain'}
          onProgress={(seconds, length) =>
            percentPlayed.set(Math.min(100, Math.ceil((seconds * 100) / length)))
          }
          style={StyleSheet.absoluteFill}
        />
      )}
      <View style={[styles.band, { paddingBottom: safeArea.bottom }]}>
        {post.content !== '' && (
          <Text color="white" numberOfLines={10} style={styles.caption}>
            {post.content}
          </Text>
        )}
        <AuthorLine post={post} onComments={() => onComments(post.id)} />
        <Progress percentPlayed={percentPlayed} />
        <Foot post={post} />
      </View>
      {isPaused && <PlayMark size={54} />}
    </Tap>
  );
}

/** Follows the player by itself, so that its reports redraw nothing else. */
function Progress({ percentPlayed }: { percentPlayed: Observed<number> }) {
  const percent = useObserved(percentPlayed);
  return (
    <View accessible role="progressbar" aria-label="播放进度" aria-valuenow={percent} style={styles.track}>
      <View style={[styles.played, { width: `${percent}%` }]} />
    </View>
  );
}

const styles = createStyles({
  screen: { flex: 1, justifyContent: 'flex-end' },
  band: { backgroundColor: color.overVideo },
  caption: { marginTop: 12, marginHorizontal: space.gutter, lineHeight: 23 },
  track: { height: 1, backgroundColor: 'rgba(255,255,255,0.3)' },
  played: { flex: 1, backgroundColor: color.white },
});
