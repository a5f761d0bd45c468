/*
 * Takes a photo with the camera or picks one from the album, and hands it to `onPhoto` with a mark
 * of its origin. `PhotoCamera` reports a ready camera, which is kept in state and enables the
 * shutter. Both ways run through `useSubmitOnce`, and the album button is disabled while a shot is
 * being taken. A way that yields no picture leaves the viewfinder as it is.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { pickImage } from '@/platform/media';
import { useHide, useIsShown } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { PhotoCamera, type ReadyCamera } from '@/platform/scanner';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';

import type { Photo } from '../crop/QuestionCropModal';
import { CloseButton } from './CloseButton';
import { SidewaysTip } from './SidewaysTip';

/** The viewfinder with its grid, shutter and album button. The camera runs only while the page is in front. */
export function QuestionCamera({ onPhoto }: { onPhoto: (photo: Photo) => void }) {
  const isShown = useIsShown();
  const { bottom } = useSafeArea();
  const [camera, setCamera] = useState<ReadyCamera>();
  // Hiding the page unmounts `PhotoCamera`, and the kept camera goes with it. Clearing it disables
  // the shutter until the next `onReady`.
  useHide(() => setCamera(undefined));

  const [shoot, isShooting] = useSubmitOnce(async (ready: ReadyCamera) => {
    // A failed shot becomes undefined, so `onPhoto` is not called and the shutter can be pressed
    // again.
    const uri = await ready.takePicture().catch(() => undefined);
    if (uri) onPhoto({ uri, isAlbum: 0 });
  });
  useLoadingOverlay(isShooting, '加载中...');

  const [pick] = useSubmitOnce(async () => {
    const uri = await pickImage();
    if (uri) onPhoto({ uri, isAlbum: 1 });
  });

  // The camera comes first so that the grid, the tip and the buttons lie over it. The empty view
  // after the shutter is as wide as the album button and keeps the shutter in the middle.
  return (
    <>
      {isShown && <PhotoCamera onReady={setCamera} />}
      <View style={styles.middleColumn} />
      <View style={styles.middleRow} />
      <SidewaysTip text="横屏拍照，请正对题目拍清晰哦" />
      <View style={[styles.tools, { marginBottom: bottom }]}>
        <Tap label="相册" disabled={isShooting} onPress={pick} hitSlop={8} style={styles.side}>
          <Icon name="image" size={39} color="white" />
        </Tap>
        <Tap label="拍照" disabled={!camera} onPress={() => camera && shoot(camera)} style={styles.shutter}>
          <View style={styles.disc} />
        </Tap>
        <View style={styles.side} />
      </View>
      <CloseButton />
    </>
  );
}

/**
 * Each grid view spans the middle third and draws two of its edges. Together they give lines at
 * about 33% and 67% of the width and height, and so nine fields.
 */
const THIRD = '33.33%';
/**
 * Spread before `left`, `right`, `top` and `bottom`, which have to override the zeros of
 * `absoluteFill`. The views cover part of the screen and must not catch touches.
 */
const gridLines = { ...StyleSheet.absoluteFill, borderColor: color.white, pointerEvents: 'none' } as const;

const styles = createStyles({
  middleColumn: {
    ...gridLines,
    left: THIRD,
    right: THIRD,
    borderLeftWidth: space.hair,
    borderRightWidth: space.hair,
  },
  middleRow: {
    ...gridLines,
    top: THIRD,
    bottom: THIRD,
    borderTopWidth: space.hair,
    borderBottomWidth: space.hair,
  },
  tools: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 30,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-around',
  },
  side: { width: 39, height: 39 },
  shutter: {
    width: 65,
    height: 65,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderColor: color.white,
    borderRadius: radius.pill,
  },
  disc: { width: 54, height: 54, borderRadius: radius.pill, backgroundColor: color.white },
});
