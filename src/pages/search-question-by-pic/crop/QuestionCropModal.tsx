/*
 * Shows a photo with a crop frame, cuts out the marked part and opens the results with it. On
 * opening, a resized working copy is made; its size and that of the room give `shown`, the
 * picture's edges on the screen. The frame starts there and follows the member's drags. `crop`
 * converts it to an area of the working copy, notes the new file in `croppedFiles` and passes it
 * to `showResults`. Photo and working copy are deleted on closing.
 */
import { useRef, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';

import { color, motion, radius } from '@/base/tokens';
import { files } from '@/platform/files';
import { type PictureSize, PlatformImage } from '@/platform/Image';
import { useEased, useReducedMotion } from '@/platform/motion';
import { open, useBackKey, useClose, useOpen, usePage } from '@/platform/navigation';
import { cropPicture, resizePicture } from '@/platform/pictureEditor';
import type { PictureFile } from '@/platform/pictureEditor/sizes';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';

import { SidewaysTip } from '../camera/SidewaysTip';
import { CropFrame } from './CropFrame';
import { croppedFiles } from './croppedFiles';
import { areaInFrame, type Edges, shownEdges } from './geometry';

const WORKING_SIZE = { width: 1920, height: 1080 };
const TOP_MARGIN = 64;
/** In the phone's own units: a drag sideways that begins nearer to the edge is Android's way back. */
const SIDE_MARGIN = 32;

/**
 * The modal takes over the file behind `uri` and deletes it on closing, so it can't be used
 * afterwards.
 */
export interface Photo {
  uri: string;
  /** 0 for a shot of the camera. */
  isAlbum: 0 | 1;
}

/** Has the member mark one question in the photo, and opens the results for that part. */
export function QuestionCropModal({ photo, onToggleModal }: { photo: Photo; onToggleModal: () => void }) {
  const page = usePage();
  const entrance = useEntrance();
  const { bottom } = useSafeArea();
  // The working copy, which is both displayed and cut. Undefined until the resizing is done.
  const [picture, setPicture] = useState<PictureFile>();
  // Known after the first layout; until then there is no frame, and the confirm button is
  // disabled.
  const [room, setRoom] = useState<PictureSize>();
  // 'whole' follows the picture's shown edges, so it needs no size in advance and adapts if the
  // room changes before the first drag. 'none' takes the frame away after a confirmation that
  // found no area, which also disables the confirm button.
  const [marked, setMarked] = useState<Edges | 'whole' | 'none'>('whole');
  // A ref, because resizing and cropping may finish after the close. They would see a state value
  // as it was in their own render.
  const isClosed = useRef(false);

  const shown = picture && room && shownEdges(picture, room);
  const frame = marked === 'none' ? undefined : marked === 'whole' ? shown : marked;

  useBackKey(onToggleModal);
  useClose(() => {
    isClosed.current = true;
    discard(photo.uri);
    discard(picture?.uri);
  });

  function showResults(uri: string) {
    // A cut that finishes too late has no results page to use it, so its file is deleted here and
    // nothing opens over the page the member has gone to.
    if (isClosed.current || !page.isOnTop()) return discard(uri);
    onToggleModal();
    open('/pages/search-question-by-pic/search-detail', { uri, isAlbum: photo.isAlbum });
  }

  useOpen(async () => {
    // The results page turns every shot, so one that the phone has already turned is turned back.
    const resized = await resizePicture(photo.uri, { within: WORKING_SIZE, asPortrait: !photo.isAlbum });
    // The close ran before this copy was in `picture` and could not delete it, so that is made up
    // for here.
    if (isClosed.current) discard(resized?.uri);
    else if (resized) setPicture(resized);
    else showResults('');
  });

  const [crop, isCropping] = useSubmitOnce(async () => {
    if (!picture || !shown || !frame) return;
    // The frame is in points of the screen and the cut needs pixels of the picture, hence all
    // three sizes. In a picture 1920 wide that is shown 320 wide, one point covers 6 pixels.
    const area = areaInFrame(frame, shown, picture);
    if (!area) return setMarked('none');
    const cropped = await cropPicture(picture.uri, area);
    // A failed cut leaves the modal and the frame as they are, ready for another try.
    if (!cropped) return;
    croppedFiles.add(cropped.uri);
    showResults(cropped.uri);
  });
  useLoadingOverlay(isCropping, '处理中...');

  // The picture and the frame fill the same view, the one that is measured as the room, so they
  // share one origin. The frame is rendered later and therefore lies on top.
  return (
    <Animated.View style={[styles.screen, { paddingTop: TOP_MARGIN, paddingBottom: bottom }, entrance]}>
      <View
        testID="crop-room"
        style={[styles.room, { marginHorizontal: SIDE_MARGIN }]}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}
      >
        {picture && <PlatformImage src={picture.uri} fit="contain" style={StyleSheet.absoluteFill} />}
        {frame && room && <CropFrame frame={frame} room={room} onChange={setMarked} />}
        <SidewaysTip text="请选择题目区域，每次一题哦" />
      </View>
      <View style={styles.tools}>
        <View style={styles.side} />
        <Tap label="确定" disabled={!frame} onPress={crop} style={styles.confirm}>
          <Icon name="check-bold" size={26} color="white" />
        </Tap>
        <Tap label="返回" onPress={() => onToggleModal()} hitSlop={8} style={styles.side}>
          <Icon name="arrow-u-up-left" size={32} color="white" />
        </Tap>
      </View>
    </Animated.View>
  );
}

/** The phone's cache would keep these megabytes for months. */
function discard(uri?: string) {
  // Accepts a missing uri, as when no working copy was made. The deletion is not awaited, since
  // nothing depends on its end.
  if (uri) void files.deleteFile(uri);
}

/**
 * Slides the screen up from below, or fades it in where the phone asks for reduced motion. With a
 * window 800 high, a progress of 0.5 leaves it 400 below its place.
 */
function useEntrance() {
  const { height } = useWindowDimensions();
  const progress = useEased(1, motion.sheet, 0);
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return useReducedMotion() ? { opacity: progress } : { transform: [{ translateY }] };
}

const styles = createStyles({
  screen: { flex: 1, backgroundColor: color.black },
  room: { flex: 1, backgroundColor: color.nightLine },
  tools: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-around', paddingVertical: 20 },
  side: { width: 32, height: 32 },
  confirm: {
    width: 50,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: color.act,
  },
});
