import { useEffect, useId, useState } from 'react';
import {
  ActivityIndicator,
  Image,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';

import { color, font, radius } from '@/base/tokens';

import { usePress } from '../doubleTap/usePress';
import { displayUri } from '../files';
import { lazyView } from '../lazyView';
import { useIsShown } from '../navigation';
import { observed, useObserved } from '../observed';
import { createStyles } from '../size';
import type { SurfaceProps } from './Surface.types';

export type { SurfaceHandle } from './Surface.types';

export const Surface = lazyView(async () => (await import('./Surface')).Surface);

/** The player that started last. All others are silent. */
const leadingPlayer = observed<string | undefined>(undefined);

interface VideoPlayerProps extends Partial<Pick<SurfaceProps, 'loop' | 'paused' | 'fit' | 'onProgress'>> {
  uri: string;
  /** Shown until the video's first picture is there. */
  poster?: string;
  /** Waits for a tap, then shows the system's controls. Without, it plays at once and takes no touches. */
  controls?: boolean;
  /** Plays at once although it has `controls`. */
  autoPlay?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A video on black. It says itself when it cannot be played, and offers to try again. */
export function VideoPlayer(props: VideoPlayerProps) {
  return <Playback key={props.uri} {...props} />;
}

function Playback(props: VideoPlayerProps) {
  const { uri, poster, controls = false, loop = false, fit = 'contain' } = props;
  // A covered page keeps its views, and its video would go on sounding under the next one.
  const paused = !useIsShown() || !!props.paused;
  const [stage, setStage] = useState<'waiting' | 'loading' | 'showing' | 'failed'>(
    controls && !props.autoPlay ? 'waiting' : 'loading',
  );
  const hasSurface = stage === 'loading' || stage === 'showing';
  const { mustYield, takeTurn } = useTurn(hasSurface && !paused);

  const start = usePress(() => {
    takeTurn();
    setStage('loading');
  });

  return (
    <View style={[styles.player, !controls && styles.letsTouchesThrough, props.style]}>
      {hasSurface && (
        <View style={[StyleSheet.absoluteFill, !controls && styles.untouchable]}>
          <Surface
            uri={displayUri(uri)}
            controls={controls}
            loop={loop}
            paused={paused || mustYield}
            fit={fit}
            onPlay={takeTurn}
            onFirstFrame={() => setStage('showing')}
            onProgress={props.onProgress}
            onFailure={() => setStage('failed')}
          />
        </View>
      )}
      {stage !== 'showing' && !!poster && (
        <Image source={{ uri: displayUri(poster) }} resizeMode={fit} style={styles.poster} />
      )}
      {stage === 'waiting' && (
        <Pressable role="button" aria-label="播放视频" style={styles.cover} onPress={start}>
          <View style={styles.playMark}>
            <View style={styles.triangle} />
          </View>
        </Pressable>
      )}
      {stage === 'loading' && <ActivityIndicator color={color.white} />}
      {stage === 'failed' && (
        <Pressable role="button" style={styles.retry} onPress={start}>
          <Text style={styles.retryText}>视频加载失败，点击重试</Text>
        </Pressable>
      )}
    </View>
  );
}

function useTurn(wantsToPlay: boolean) {
  const id = useId();
  const leader = useObserved(leadingPlayer);
  useEffect(() => {
    if (!wantsToPlay) return undefined;
    leadingPlayer.set(id);
    return () => {
      if (leadingPlayer.get() === id) leadingPlayer.set(undefined);
    };
  }, [id, wantsToPlay]);
  return { mustYield: leader !== undefined && leader !== id, takeTurn: () => leadingPlayer.set(id) };
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = createStyles({
  player: { ...centred, backgroundColor: color.black, overflow: 'hidden' },
  letsTouchesThrough: { pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
  // A poster in the player's own proportions would leave a black hairline where the player's height is rounded.
  poster: { position: 'absolute', inset: -1 },
  cover: { ...centred, position: 'absolute', inset: 0 },
  playMark: { ...centred, width: 54, height: 54, borderRadius: radius.pill, backgroundColor: color.shade },
  triangle: {
    marginLeft: 5,
    borderLeftWidth: 19,
    borderTopWidth: 12,
    borderBottomWidth: 12,
    borderColor: 'transparent',
    borderLeftColor: color.white,
  },
  retry: {
    paddingHorizontal: 18,
    paddingVertical: 12,
    borderRadius: radius.pill,
    backgroundColor: color.toast,
  },
  retryText: { ...font.small, color: color.white },
});
