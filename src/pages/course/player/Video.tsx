/*
 * Puts the player together: the surface at the bottom, the touch area over it, then the bars or
 * the thin line, the boxes in the middle and the list of episodes. What happens is decided in one
 * player object made on the first render; this component hands it new props and draws its state.
 * Effects tell the player when the video changes and when the component goes.
 */
import { useEffect, useImperativeHandle, useInsertionEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';
import { PlatformImage } from '@/platform/Image';
import { useObserved } from '@/platform/observed';
import { phone } from '@/platform/phone';
import { useSafeArea } from '@/platform/safeArea';
import { Surface } from '@/platform/video';

import { ControlBar, TopBar } from './ControlBars';
import { createPlayer } from './createPlayer';
import { Loading, Paused, SpeedTipTime } from './middleParts';
import { BottomSpeed } from './Speed';
import { PictureTouchArea } from './TouchAreas';
import type { VideoProps } from './types';
import { VideoBox } from './VideoBox';

/** The player of recorded lessons, with controls of its own. */
export function Video({ ref, ...props }: VideoProps) {
  const { url, videoId, poster, repeat = false, statusBar, continuous, renderAllSeenList } = props;
  // Made once, with the first props. Later ones reach it through follow, below.
  const [player] = useState(() => createPlayer(props));
  const state = useObserved(player.state);
  const parts = { player, state };

  // Runs after every render and ahead of the layout effects, so forgetVideo and the listeners
  // already find the new props.
  useInsertionEffect(() => player.follow(props));
  useImperativeHandle(ref, () => player.handle, [player]);
  // Runs on mounting too, and before the screen is painted, so the former video's position and
  // state are not seen with the new one.
  useLayoutEffect(() => player.forgetVideo(), [player, url, videoId]);
  // Returned as the clean-up, so a pending restart or fade cannot touch the player after
  // unmounting.
  useEffect(() => player.stopTimers, [player]);

  return (
    <>
      {statusBar ? !state.isFull && statusBar() : <SafeAreaStrip />}
      <VideoBox isFull={state.isFull} onLeaveFull={player.handle.changeSmallBox}>
        <View style={[styles.picture, props.style]}>
          <Surface
            key={`${state.attempt} ${videoId} ${url}`}
            ref={(surface) => player.holdSurface(surface)}
            uri={url}
            controls={false}
            loop={repeat}
            paused={state.paused}
            fit="contain"
            {...player.reports}
          />
          {!state.hasPicture && !!poster && <PlatformImage src={poster} style={StyleSheet.absoluteFill} />}
        </View>
        <PictureTouchArea player={player} />
        {state.showConts ? (
          <>
            <TopBar {...parts} options={props} />
            <ControlBar {...parts} options={props} />
          </>
        ) : (
          <BottomSpeed {...parts} tint={props.bottomSpeedColor} />
        )}
        {state.showLoading && <Loading loadingText={props.loadingText} />}
        {state.paused && <Paused onPress={player.togglePlay} />}
        <View testID="seek-tip" style={styles.untouchable}>
          <SpeedTipTime {...parts} />
        </View>
        {continuous && state.showEpisodes && renderAllSeenList?.()}
      </VideoBox>
    </>
  );
}

/** On Android the page keeps the status bar free itself. */
function SafeAreaStrip() {
  const { top } = useSafeArea();
  return phone.isIos && <View style={{ height: top, backgroundColor: color.black }} />;
}

/**
 * The tip's layer covers the whole box, so it must let touches through to the picture and the bars
 * below.
 */
const styles = StyleSheet.create({
  picture: { flex: 1, backgroundColor: color.black, pointerEvents: 'none' },
  untouchable: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
