import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { BarIcon } from '@/components/NavigationBar';
import { PlayMark } from '@/components/PostItem/media/PlayMark';
import type { Media } from '@/models/Media';
import { AbovePage, useBackKey } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { useLightStatusBar } from '@/platform/statusBar';
import { VideoPlayer } from '@/platform/video';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';

/** A still that plays over the whole screen at a tap. */
export function ExplanationVideo({ video }: { video: Media }) {
  const [isPlaying, setPlaying] = useState(false);
  return (
    <>
      <Tap label="播放视频讲解" onPress={() => setPlaying(true)} style={styles.still}>
        <Picture src={video.thumbUrl} style={StyleSheet.absoluteFill} />
        <View style={styles.mark}>
          <PlayMark size={36} />
        </View>
      </Tap>
      {isPlaying && (
        <AbovePage>
          <FullScreen video={video} onClose={() => setPlaying(false)} />
        </AbovePage>
      )}
    </>
  );
}

function FullScreen({ video, onClose }: { video: Media; onClose: () => void }) {
  const { top, bottom } = useSafeArea();
  useLightStatusBar();
  useBackKey(onClose);
  return (
    <View aria-modal style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <BarIcon label="关闭视频" icon="x" color="white" onPress={onClose} />
      <VideoPlayer controls autoPlay uri={video.url} poster={video.thumbUrl} style={styles.player} />
    </View>
  );
}

const styles = createStyles({
  still: { width: 238, height: 134, marginTop: 4, borderRadius: radius.image, overflow: 'hidden' },
  mark: { width: 60, height: 60 },
  screen: { ...StyleSheet.absoluteFill, backgroundColor: color.black },
  player: { flex: 1 },
});
