/*
 * Shows pictures full screen on black and offers to save the one that is held. A long press stores
 * the picture's address, which brings up the menu; choosing to save clears it and, on success,
 * raises a count that shows a short notice. A tap, a pull down or the accessibility escape hides
 * the whole modal.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { color, radius } from '@/base/tokens';
import type { Modal } from '@/components/ModalHost';
import { PictureGallery } from '@/platform/PictureGallery';
import { createStyles } from '@/platform/size';
import { useLightStatusBar } from '@/platform/statusBar';
import { Hairline } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Overlay } from '@/ui/Overlay';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { saveToAlbum } from '@/utils/media/saveToAlbum';

const SAVED_NOTICE_MS = 2000;

export interface ViewerProps {
  /** Web addresses or local files. */
  images?: readonly string[];
  /**
   * The place in `images` to start from.
   */
  index?: number;
}

export function Viewer({ images = [], index = 0, modal }: ViewerProps & { modal: Modal }) {
  // Doubles as the menu's open state: the menu is there as long as an address is held.
  const [heldImage, setHeldImage] = useState<string>();
  // Serves as the notice's key. A second save turns 1 into 2, which mounts a new notice with a
  // full two seconds even if the first is still showing.
  const [savedCount, setSavedCount] = useState(0);
  useLightStatusBar();

  async function save(image: string) {
    // Cleared before the wait, so the menu does not stay up while the picture is being saved.
    setHeldImage(undefined);
    // The updater form counts correctly even when two saves overlap, as `savedCount` may be
    // outdated after the wait.
    if (await saveToAlbum(image)) setSavedCount((count) => count + 1);
  }

  return (
    <View role="dialog" aria-label="大图" onAccessibilityEscape={modal.hide} style={styles.viewer}>
      <PictureGallery
        pictures={images}
        initialIndex={index}
        onTap={modal.hide}
        onPullDown={modal.hide}
        onLongPress={(held) => setHeldImage(images[held])}
        failure={<Icon name="image" size={48} color="ink2" />}
      />
      {savedCount > 0 && <SavedNotice key={savedCount} />}
      {!!heldImage && <SaveMenu onSave={() => save(heldImage)} onClose={() => setHeldImage(undefined)} />}
    </View>
  );
}

/**
 * Both rows act through `leave`. Saving needs no call to `onClose`, because `save` clears the held
 * picture itself.
 */
function SaveMenu({ onSave, onClose }: { onSave: () => void; onClose: () => void }) {
  return (
    <Overlay place="bottom" role="menu" onClose={onClose}>
      {(leave) => (
        <>
          <MenuRow title="保存到相册" onPress={() => leave(onSave)} />
          <Hairline />
          <MenuRow title="取消" onPress={() => leave(onClose)} />
        </>
      )}
    </Overlay>
  );
}

function MenuRow({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Tap role="menuitem" feedback="ground" onPress={onPress} style={styles.row}>
      <Text variant="name" weight="400">
        {title}
      </Text>
    </Tap>
  );
}

function SavedNotice() {
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setOver(true), SAVED_NOTICE_MS);
    // Stops the timer when the viewer closes, or a newer notice takes over, before the time is up.
    return () => clearTimeout(timer);
  }, []);

  // The parent goes on rendering the notice once something was saved, so it has to blank itself.
  if (isOver) return null;
  return (
    <View style={styles.middle}>
      <View accessible role="alert" style={styles.notice}>
        <Text color="white">保存成功</Text>
      </View>
    </View>
  );
}

/**
 * Without `as const` the values would widen to `string` and no longer fit the style types.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * `middle` covers the whole viewer, so it lets touches through; otherwise the gallery would not
 * react while the notice is up.
 */
const styles = createStyles({
  viewer: { flex: 1, overflow: 'hidden', backgroundColor: color.black },
  row: { alignItems: 'center', paddingVertical: 15 },
  middle: { ...StyleSheet.absoluteFill, ...centred, pointerEvents: 'none' },
  notice: { ...centred, width: 100, height: 30, borderRadius: radius.image, backgroundColor: color.shade },
});
