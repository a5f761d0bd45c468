/*
 * Draws the bars that lie over the picture: a back button at the top, and the progress bar with
 * its buttons at the bottom. Both take their opacity from the one value in the player's controls,
 * so they fade together without a render. A press goes to the player or to the page's own options,
 * and a changed state comes back to the bars as new props.
 */
import { Animated, StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';
import { BackArrow } from '@/images/BackArrow';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { BoxButton, BUTTON_SIZE, CONTROL_SHADE, WindowButton } from './BoxButton';
import { type PartProps, Speed } from './Speed';
import type { VideoProps } from './types';
import { boxSize } from './VideoBox';

const TOP_BAR_HEIGHT = 30;
/** In full screen the bars keep clear of the phone's own bars and round corners. */
const EDGE = 30;
/**
 * The back button and the series row are both indented by this length in full screen, so that
 * their left edges stay in line.
 */
const SERIES_SIDE = 45;

type BarProps = PartProps & { options: VideoProps };

export function TopBar({ player, state: { isFull }, options }: BarProps) {
  const { showSmallCont = true, continuous, backVideoName, backVideoNameStyle, onSmallBack } = options;
  // Full screen keeps the bar whatever showSmallCont says, because the arrow leads back to the
  // small window there.
  if (!isFull && !showSmallCont) return null;
  const place = { top: isFull ? EDGE : 0, left: isFull && continuous ? SERIES_SIDE : 5 };
  return (
    <Animated.View style={[styles.top, place, { opacity: player.controls.opacity }]}>
      <Tap
        label="返回"
        hitSlop={8}
        onPress={() => (isFull ? player.handle.changeSmallBox() : onSmallBack?.())}
        style={styles.back}
      >
        <BackArrow tint={color.white} />
        {!!backVideoName && (
          <Text
            color="white"
            numberOfLines={1}
            style={[styles.words, { maxWidth: boxSize(isFull).width / 3 }, backVideoNameStyle]}
          >
            {backVideoName}
          </Text>
        )}
      </Tap>
    </Animated.View>
  );
}

export function ControlBar({ player, state, options }: BarProps) {
  const { isFull, paused } = state;
  // A series in full screen moves the play and window buttons to a second row, which leaves the 80
  // points they took to the progress bar. The bar is two rows high in full screen either way:
  // without a series, an empty row fills the place.
  const hasSeriesRow = isFull && options.continuous;
  const playButton = (
    <BoxButton
      label={paused ? '播放' : '暂停'}
      icon={paused ? 'play-fill' : 'pause-fill'}
      onPress={player.togglePlay}
    />
  );
  const windowButton = <WindowButton isFull={isFull} onChange={player.handle.changeWindows} />;

  return (
    <Animated.View
      style={[styles.bottom, { bottom: hasSeriesRow ? EDGE : 0, opacity: player.controls.opacity }]}
    >
      <View style={styles.row}>
        {!hasSeriesRow && playButton}
        <Speed player={player} state={state} colors={options} />
        {!hasSeriesRow && windowButton}
      </View>
      {isFull && !hasSeriesRow && <View style={styles.row} />}
      {hasSeriesRow && (
        <View style={[styles.row, styles.series]}>
          {playButton}
          <BoxButton label="下一集" icon="skip-forward-fill" onPress={() => options.nextBtnFun?.()} />
          <Tap
            onPress={() => player.change({ showConts: false, showEpisodes: true })}
            style={styles.episodes}
          >
            <Text color="white" style={styles.words}>
              选集
            </Text>
          </Tap>
          {windowButton}
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  top: { position: 'absolute' },
  back: {
    height: TOP_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 11,
    borderRadius: TOP_BAR_HEIGHT / 2,
    backgroundColor: CONTROL_SHADE,
  },
  words: { fontSize: 15, lineHeight: 20 },
  bottom: { position: 'absolute', left: 0, right: 0, backgroundColor: CONTROL_SHADE },
  row: { height: BUTTON_SIZE, flexDirection: 'row', alignItems: 'center' },
  series: { marginHorizontal: SERIES_SIDE },
  episodes: { marginLeft: 'auto', padding: 10 },
});
