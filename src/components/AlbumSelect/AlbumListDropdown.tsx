/*
 * Drops a list of albums from under the picker's bar and slides it back up. One animated value,
 * running from 0 to 1, drives both the dimming of the mask and the position of the panel. A tap on
 * the mask or on an album only sets `closing`; the effect then runs the way back and reports
 * `onClose` at its end, so the parent should keep the component mounted until then.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { AlbumImageView } from '@/platform/host';
import { easeTo } from '@/platform/motion';
import { createStyles, px } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import type { FilledAlbum } from './usePhotoLibrary';

export const BAR_HEIGHT = 46;
const ROW_HEIGHT = 80;
const FOOT = 15;
/**
 * Counts the bar as well, so the panel itself gets at most 350 - 46 = 304.
 */
const MAX_HEIGHT = 350;
const OPENING_MS = 500;
const CLOSING_MS = 300;

interface AlbumListDropdownProps {
  albums: readonly FilledAlbum[];
  /** Where the picker's bar starts, in the phone's own units. */
  top: number;
  /**
   * Called at the tap, before the panel has gone up, with the position in `albums`.
   */
  onChoose: (index: number) => void;
  /** Called once it has gone up again. */
  onClose: () => void;
}

export function AlbumListDropdown({ albums, top, onChoose, onClose }: AlbumListDropdownProps) {
  // Kept in state so that every render shares one value; a new one would lose the animation's
  // progress.
  const [shown] = useState(() => new Animated.Value(0));
  const [closing, setClosing] = useState(false);
  // Calls the latest `onClose` without being a dependency, so a new callback from the parent
  // doesn't restart the animation.
  const gone = useEffectEvent(onClose);

  useEffect(() => {
    const animation = closing ? easeTo(shown, 0, CLOSING_MS) : easeTo(shown, 1, OPENING_MS);
    animation.start(({ finished }) => {
      // A stopped animation reports `finished` as false, so neither an interruption nor an unmount
      // calls `onClose`.
      if (finished && closing) gone();
    });
    return () => animation.stop();
  }, [closing, shown]);

  function choose(index: number) {
    // Once the closing state has rendered, further taps on rows choose nothing.
    if (!closing) onChoose(index);
    setClosing(true);
  }

  // Three albums take 3 * 80 + 15 = 255; four would take 335, so the panel stops at 304 and
  // scrolls.
  const height = px(Math.min(ROW_HEIGHT * albums.length + FOOT, MAX_HEIGHT - BAR_HEIGHT));
  // At 0 the panel sits its full height above its place, where `overflow: 'hidden'` on `belowBar`
  // clips it from view.
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [-height, 0] });

  return (
    <View style={[styles.belowBar, { top: top + px(BAR_HEIGHT) }]}>
      <Animated.View style={[styles.mask, { opacity: shown }]}>
        <Pressable
          aria-label="收起相册列表"
          onPress={() => setClosing(true)}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
      <Animated.View style={[styles.panel, { height, transform: [{ translateY }] }]}>
        <ScrollView>
          {albums.map((album, index) => (
            <AlbumRow key={album.albumId} album={album} onPress={() => choose(index)} />
          ))}
        </ScrollView>
      </Animated.View>
    </View>
  );
}

function AlbumRow({ album, onPress }: { album: FilledAlbum; onPress: () => void }) {
  // Undefined for an empty album, which then shows just the grey ground.
  const [firstPhoto] = album.photoIds;
  return (
    <Tap feedback="ground" onPress={onPress} style={styles.row}>
      <View style={styles.thumbnail}>
        {!!firstPhoto && <AlbumImageView imageId={firstPhoto} style={StyleSheet.absoluteFill} />}
      </View>
      <View style={styles.words}>
        <Text numberOfLines={1}>{album.albumName}</Text>
        <Text variant="meta" color="meta">
          {album.photoIds.length}
        </Text>
      </View>
    </Tap>
  );
}

const styles = createStyles({
  belowBar: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  mask: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.24)' },
  panel: {
    paddingBottom: FOOT,
    borderBottomLeftRadius: radius.dialog,
    borderBottomRightRadius: radius.dialog,
    backgroundColor: color.white,
  },
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: space.gutter,
  },
  thumbnail: {
    width: 56,
    height: 56,
    borderRadius: radius.image,
    overflow: 'hidden',
    backgroundColor: color.ground,
  },
  words: { flex: 1, minWidth: 0 },
});
