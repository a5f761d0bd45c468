/*
 * Shows a poster in a transparent popup and saves it to the album on request. The caller owns
 * whether it is open: closing only calls `onClose`, and the caller must then stop rendering it.
 */
import { toastSuccess } from '@/platform/dialogs';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Button } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { Picture } from '@/ui/Picture';
import { Popup } from '@/ui/Popup';
import { Tap } from '@/ui/Tap';
import { saveToAlbum } from '@/utils/media/saveToAlbum';

/** A ready-made poster at the address `png`, with a button that saves it. It stays open after the save. */
export function QrPosterModal({ png, onClose }: { png: string; onClose: () => void }) {
  // The success message depends on the result of `saveToAlbum`; a falsy one shows nothing from
  // here. The wrapper guards against a second tap while a save is running.
  const [save] = useSubmitOnce(async () => {
    if (await saveToAlbum(png)) toastSuccess('图片保存成功');
  });

  // The cross closes through the popup's own `leave`, which is handed `onClose`, instead of
  // calling `onClose` directly.
  return (
    <Popup shade={0.57} shadeCloses onClose={onClose} style={styles.popup}>
      {(leave) => (
        <>
          <Tap label="关闭" hitSlop={12} onPress={() => leave(onClose)} style={styles.close}>
            <Icon name="x-bold" size={20} color="white" />
          </Tap>
          <Picture src={png} fit="contain" label="海报" style={styles.poster} />
          <Button title="保存图片到手机" icon="download-simple" onPress={save} />
        </>
      )}
    </Popup>
  );
}

/**
 * With no padding, the popup is exactly as wide as the poster.
 */
const styles = createStyles({
  popup: {
    width: 299,
    gap: 14,
    padding: 0,
    alignItems: 'center',
    borderRadius: 0,
    backgroundColor: 'transparent',
  },
  close: { alignSelf: 'flex-end' },
  poster: { width: 299, height: 426 },
});
