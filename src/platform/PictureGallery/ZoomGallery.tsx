import { type ReactNode, useRef, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import {
  fitContainer,
  Gallery,
  type GalleryRefType,
  type PanGestureEvent,
  type VerticalPullOptions,
} from 'react-native-zoom-toolkit';

import { color } from '@/base/tokens';

import { isTouchDropped } from '../doubleTap/rule';
import { type PictureSize, PlatformImage } from '../Image';
import { preventClick } from '../preventClick';
import { createStyles } from '../size';

const PULL_DISTANCE = 100;
const LARGEST_ZOOM = 5;

interface ZoomGalleryProps {
  /** Web addresses or local files. */
  pictures: readonly string[];
  initialIndex: number;
  onTap: () => void;
  onLongPress: (index: number) => void;
  /** The picture was pulled down by more than 100 points and let go. */
  onPullDown: () => void;
  /** Stands in the middle in place of a picture that cannot be loaded. */
  failure?: ReactNode;
}

/** The library calls this on the thread that draws, and goes on calling while the picture springs back. */
const pullListener =
  (isFarEnough: SharedValue<boolean>, onPullDown: () => void) => (pull: VerticalPullOptions) => {
    'worklet';
    if (pull.released && isFarEnough.get()) scheduleOnRN(onPullDown);
    isFarEnough.set(!pull.released && pull.translateY > PULL_DISTANCE);
  };

export function ZoomGallery(props: ZoomGalleryProps) {
  const { pictures, initialIndex, onTap, onLongPress, onPullDown, failure } = props;
  const [room, setRoom] = useState<PictureSize>();
  const gallery = useRef<GalleryRefType>(null);
  const isPulledFar = useSharedValue(false);

  /** The library knows a pull by its first speed, and takes a very slow one for a pan. */
  function endPan({ translationX, translationY }: PanGestureEvent) {
    const isZoomed = gallery.current?.getState().scale !== 1;
    if (!isZoomed && translationY > Math.max(PULL_DISTANCE, Math.abs(translationX))) onPullDown();
  }

  return (
    <GestureHandlerRootView style={styles.fill}>
      <View
        style={styles.fill}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}
        onTouchEnd={preventClick}
      >
        {room && pictures.length > 0 && (
          <Gallery
            ref={gallery}
            data={[...pictures]}
            initialIndex={Math.max(0, Math.min(pictures.length - 1, initialIndex))}
            keyExtractor={(src, index) => `${index} ${src}`}
            renderItem={(src) => <FittedPicture src={src} room={room} failure={failure} />}
            windowSize={3}
            maxScale={LARGEST_ZOOM}
            tapOnEdgeToItem={false}
            onTap={() => isTouchDropped() || onTap()}
            onLongPress={(_, index) => onLongPress(index)}
            onVerticalPull={pullListener(isPulledFar, onPullDown)}
            onPanEnd={endPan}
          />
        )}
      </View>
    </GestureHandlerRootView>
  );
}

/** Exactly as large as the picture shows, so that a zoomed one stops at its own edges. */
function FittedPicture({ src, room, failure }: { src: string; room: PictureSize; failure: ReactNode }) {
  const [loaded, setLoaded] = useState<PictureSize | 'failed'>();
  const hasSize = typeof loaded === 'object' && loaded.width > 0 && loaded.height > 0;
  const { width, height } = hasSize ? fitContainer(loaded.width / loaded.height, room) : room;

  return (
    <View style={[styles.frame, { width, height }]}>
      {loaded === 'failed' ? (
        failure
      ) : (
        <PlatformImage
          src={src}
          fit="fill"
          style={[styles.picture, !loaded && styles.unseen]}
          onLoad={setLoaded}
          onError={() => setLoaded('failed')}
        />
      )}
      {!loaded && <ActivityIndicator size="large" color={color.act} />}
    </View>
  );
}

const styles = createStyles({
  fill: { flex: 1 },
  frame: { alignItems: 'center', justifyContent: 'center' },
  picture: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  unseen: { opacity: 0 },
});
