/*
 * Draws how far the video has come, as a bar with a dot between two times, and as a thin line for
 * when the controls are hidden. The lines take their widths from the player's animated values, so
 * a progress report moves them without a render. The played time and a drag are observed by small
 * components of their own, which keeps their renders away from the rest of the bar.
 */
import { Animated, StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';
import { useObserved } from '@/platform/observed';
import { phone } from '@/platform/phone';
import { Text } from '@/ui/Text';

import type { Player } from './createPlayer';
import type { PlayerState } from './playerState';
import { DOT_SHIFT, trackLength } from './seekDrag';
import { formatSeconds, getMaxdata } from './time';
import { DotTouchArea } from './TouchAreas';
import type { BarColors } from './types';
import { boxSize } from './VideoBox';

/**
 * In the small window, 375 points wide, the two times take 100, the margins of the area 20 and the
 * two buttons 80, which leaves 175 for the track. The width from trackLength has to fit into that
 * rest.
 */
const TIME_WIDTH = 50;
const BAR_HEIGHT = 34;

export interface PartProps {
  player: Player;
  state: PlayerState;
}

/** A time of the video as a part of `length`. */
function mapped(time: Animated.Value, { duration, admRePlay }: PlayerState, length: number) {
  // Before the video has loaded there is no range to map, so the line stays empty.
  if (admRePlay || duration <= 0) return 0;
  // At 20 s of 100 s, a track of 175 points is filled for 35. The clamp keeps a position past the
  // duration from running out of the track.
  return time.interpolate({ inputRange: [0, duration], outputRange: [0, length], extrapolate: 'clamp' });
}

export const totalText = ({ duration }: PlayerState) => (duration > 0 ? formatSeconds(duration) : '');

/** The progress bar between its two times. */
export function Speed({ player, state, colors }: PartProps & { colors: BarColors }) {
  const { cachColor = color.white, allSpeedColor = 'rgba(0,0,0,0.4)' } = colors;
  const track = trackLength(state.isFull);
  return (
    <View testID="progress-bar" style={styles.row}>
      <View testID="played-time">
        {state.admRePlay ? <TimeText text={formatSeconds(0)} /> : <PlayedTime player={player} />}
      </View>
      <View style={[styles.area, { width: track }]}>
        <View style={[styles.line, { width: track, backgroundColor: allSpeedColor }]} />
        <Animated.View
          style={[styles.line, { width: mapped(player.buffered, state, track), backgroundColor: cachColor }]}
        />
        <PlayedPart player={player} state={state} colors={colors} />
      </View>
      <TimeText text={state.admRePlay ? formatSeconds(0) : totalText(state)} />
    </View>
  );
}

function TimeText({ text }: { text: string }) {
  return (
    <Text color="white" numberOfLines={1} allowFontScaling={false} style={styles.time}>
      {text}
    </Text>
  );
}

/**
 * Observes the text by itself, so that a new second renders these few characters and not the whole
 * bar.
 */
function PlayedTime({ player }: { player: Player }) {
  return <TimeText text={useObserved(player.timeText)} />;
}

function PlayedPart({ player, state, colors }: PartProps & { colors: BarColors }) {
  const { speedColor = color.act, dotColor = color.act } = colors;
  const { length, ring = 'transparent' } = useObserved(player.drag.display);
  const track = trackLength(state.isFull);
  // While the drag gives a length, the line and its dot follow the finger; without one they follow
  // the played position again.
  const width = length === undefined ? mapped(player.played, state, track) : getMaxdata(length, track);
  return (
    <View style={styles.played}>
      <Animated.View
        testID="played-part"
        style={[styles.playedLine, { width, backgroundColor: speedColor }]}
      />
      <DotTouchArea player={player} style={styles.dotArea}>
        <View style={[styles.dot, { backgroundColor: dotColor, borderColor: ring }]} />
      </DotTouchArea>
    </View>
  );
}

/** The thin line along the box's bottom edge. */
export function BottomSpeed({ player, state, tint = color.act }: PartProps & { tint?: string }) {
  // The line spans the whole box and not the track, so the same second lies elsewhere on it than
  // on the progress bar.
  const width = mapped(player.played, state, boxSize(state.isFull).width);
  return (
    <View testID="thin-line" style={styles.bottom}>
      <Animated.View style={{ width, height: phone.isAndroid ? 2 : 3, backgroundColor: tint }} />
    </View>
  );
}

/**
 * The played line has to cover the other two exactly. Those start at 34 / 2 - 1 = 16 points. The
 * dot with its padding is 12 + 10 + 12 = 34 high, and the played line, centred beside it, starts
 * at 16 as well.
 */
const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  time: { width: TIME_WIDTH, fontSize: 11, lineHeight: 15, textAlign: 'center' },
  // Above the times, which the dot's touch area overlaps at both ends.
  area: { height: BAR_HEIGHT, marginHorizontal: 10, zIndex: 1 },
  line: { position: 'absolute', top: BAR_HEIGHT / 2 - 1, height: 2 },
  played: { flexDirection: 'row', alignItems: 'center' },
  playedLine: { height: 2 },
  dotArea: { marginLeft: -DOT_SHIFT, padding: 12 },
  dot: { width: 10, height: 10, borderRadius: 5, borderWidth: 4 },
  bottom: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
});
