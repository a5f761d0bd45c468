/*
 * Lets the member choose photos across albums or take a new one, and hands the file paths to
 * whoever opened the screen. The library hook supplies the albums, while this component owns the
 * selection, the album shown and the open state of dropdown and tip. Camera and confirm button
 * both end in `answerWith`, which submits the paths and closes; an empty list of paths means there
 * is nothing to answer, and the picker stays open. The grid is keyed by album, so another album
 * starts with a fresh grid.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { toggled } from '@/base/toggled';
import { color } from '@/base/tokens';
import { screenFrame } from '@/components/HostedScreen';
import { toast, withLoading } from '@/platform/dialogs';
import { host } from '@/platform/host';
import { takePhoto } from '@/platform/media';
import { useBackKey, usePage } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { AlbumListDropdown, BAR_HEIGHT } from './AlbumListDropdown';
import { LimitedPhotosTip } from './LimitedPhotosTip';
import { PhotoGrid } from './PhotoGrid';
import { SelectionBar } from './SelectionBar';
import { usePhotoLibrary } from './usePhotoLibrary';

const MAX_PHOTOS = 9;
/** Android's status bar, where the host reports no safe area for it. */
const ANDROID_TOP = 20;

const frame = screenFrame<{ tempFilePaths: readonly string[] }>('AlbumSelect');

/**
 * A cancelled camera gives no path and becomes an empty list, which `answerWith` ignores.
 */
const photograph = () => takePhoto().then((path) => (path ? [path] : []));

/** The photo picker, a hosted screen. Pages come here through `pickPhotos`. */
export default function AlbumSelect() {
  const page = usePage();
  const safeArea = useSafeArea();
  const { albums, isLimited } = usePhotoLibrary();
  const [albumIndex, setAlbumIndex] = useState(0);
  // Ids in the order chosen, which is the order of export. It belongs to no album, so switching
  // albums or a change in the library leaves it alone.
  const [selection, setSelection] = useState<readonly string[]>([]);
  const [choosingAlbum, setChoosingAlbum] = useState(false);
  // Lasts as long as this screen is mounted.
  const [tipDismissed, setTipDismissed] = useState(false);
  // An index past the end falls back to the first album, for instance index 1 once only one album
  // is left. Before the albums arrive this is undefined, and the title is left out.
  const album = albums[albumIndex] ?? albums[0];
  const isFull = selection.length >= MAX_PHOTOS;
  // On Android an inset of 0 becomes 20, while one of 24 stays 24. Elsewhere the inset is used as
  // it is.
  const top = Math.max(safeArea.top, phone.isAndroid ? ANDROID_TOP : 0);

  useBackKey(frame.close);

  const [answerWith] = useSubmitOnce(async (getPaths: () => Promise<readonly string[]>) => {
    const tempFilePaths = await getPaths();
    // The member may have left meanwhile, and a late reply would reach the picker's next opener.
    if (tempFilePaths.length === 0 || !page.isOpen()) return;
    // The data goes out before the close, because closing with nothing submitted tells the opener
    // `close`.
    frame.submit({ tempFilePaths });
    frame.close();
  });

  // A failure turns into a toast and an empty list, so the picker stays open with its selection
  // and the member can try again.
  const exportSelection = () =>
    withLoading(host.savePhotos(selection), { mask: true }).catch(() => {
      toast('读取失败，请重试');
      return [];
    });

  // With nine chosen, a tenth id is added at the end and cut off again, whereas removing one still
  // works. Working from the previous ids keeps quick taps from overwriting each other.
  const flip = (id: string) => setSelection((ids) => toggled(ids, id).slice(0, MAX_PHOTOS));

  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: safeArea.bottom }]}>
      <View style={styles.bar}>
        <Tap label="关闭" onPress={frame.close} style={styles.close}>
          <Icon name="x" />
        </Tap>
        {album && (
          <Tap
            aria-expanded={choosingAlbum}
            onPress={() => setChoosingAlbum(!choosingAlbum)}
            style={styles.album}
          >
            <Text variant="bar" numberOfLines={1} style={styles.albumName}>
              {album.albumName}
            </Text>
            <Icon name={choosingAlbum ? 'caret-up-bold' : 'caret-down-bold'} size={13} />
          </Tap>
        )}
      </View>
      <PhotoGrid
        key={album?.albumId}
        photoIds={album?.photoIds ?? []}
        selection={selection}
        isFull={isFull}
        onFlip={flip}
        onCamera={() => answerWith(photograph)}
        onAdd={isLimited ? host.editLimitedPhotos : undefined}
      />
      {selection.length > 0 && (
        <SelectionBar
          selection={selection}
          isFull={isFull}
          onRemove={flip}
          onConfirm={() => answerWith(exportSelection)}
        />
      )}
      {isLimited && selection.length === 0 && !tipDismissed && (
        <LimitedPhotosTip onClose={() => setTipDismissed(true)} />
      )}
      {choosingAlbum && (
        <AlbumListDropdown
          albums={albums}
          top={top}
          onChoose={setAlbumIndex}
          onClose={() => setChoosingAlbum(false)}
        />
      )}
    </View>
  );
}

/**
 * The bar's padding is equal on both sides, so the album name stays centred although only the left
 * has a button.
 */
const styles = createStyles({
  screen: { flex: 1, backgroundColor: color.white },
  bar: {
    zIndex: 1,
    height: BAR_HEIGHT,
    flexDirection: 'row',
    justifyContent: 'center',
    paddingHorizontal: 56,
  },
  close: {
    position: 'absolute',
    left: 0,
    width: BAR_HEIGHT,
    height: BAR_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  album: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 5, paddingHorizontal: 12 },
  albumName: { flexShrink: 1 },
});
