/*
 * Shows a card over the whole screen and turns it into a picture to share or to save in the album.
 * Both ways go through `withPicture`, which captures the card and passes the file on to the chosen
 * action. The sheet never hides itself: it calls back after a successful save or on cancelling,
 * and the opener stops drawing it.
 */
import { isValidElement, type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { ShareTarget } from '@/components/ShareTarget';
import { Capturable } from '@/platform/Capturable';
import { captureView } from '@/platform/capture';
import { toastSuccess } from '@/platform/dialogs';
import { localPath } from '@/platform/files/paths';
import { host } from '@/platform/host';
import { AbovePage, useBackKey } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { saveToAlbum } from '@/utils/media/saveToAlbum';

/**
 * The order here is the order on the sheet. `call` names the host's method, and `as const` keeps
 * the names literal, so that `host[call]` can be typed.
 */
const targets = [
  { name: 'friend', scene: 0, call: 'wechatShareImage' },
  { name: 'moments', scene: 1, call: 'wechatShareImage' },
  { name: 'qq', scene: 2, call: 'qqShareImage' },
] as const;

interface SharePosterProps {
  /** The one view that is shown and captured. */
  children?: ReactNode;
  /** The picture is in the album: stop drawing the sheet. It stays open after a share. */
  onPosterSuccess?: (file: string) => void;
  /** The member has cancelled: stop drawing the sheet. */
  onPosterFail?: () => void;
}

/** Shows a card over the whole screen, to be sent or saved as a picture. */
export function SharePoster({ children, onPosterSuccess, onPosterFail }: SharePosterProps) {
  // Points at the wrapper of the card alone, so the dark ground and the buttons stay out of the
  // picture.
  const poster = useRef<View>(null);
  const safeArea = useSafeArea();
  // Asked once, when the sheet mounts; later renders reuse the answer.
  const [offersQQ] = useState(() => host.offers('qqShareImage'));
  const cancel = () => onPosterFail?.();
  useBackKey(cancel);

  // Share and save use this one guard, and `act` is awaited, so an attempt lasts until its action
  // is over. The card is captured afresh each time. A failed capture becomes undefined and ends
  // the attempt without a message or a callback.
  const [withPicture] = useSubmitOnce(async (act: (file: string) => unknown) => {
    const file = await captureView(poster.current).catch(() => undefined);
    if (file) await act(file);
  });

  const share = ({ call, scene }: (typeof targets)[number]) =>
    withPicture((file) => host[call]({ scene, imageUrl: phone.isIos ? file : localPath(file) }));

  const save = () =>
    withPicture(async (file) => {
      // A save that did not work leaves the sheet open, with neither the toast nor the callback,
      // so the member can try again.
      if (!(await saveToAlbum(file))) return;
      toastSuccess('保存成功');
      onPosterSuccess?.(file);
    });

  // Only a single element counts as a poster. A plain text, or two children, which arrive as an
  // array, give the empty block instead.
  return (
    <AbovePage>
      <View role="dialog" aria-label="分享海报" onAccessibilityEscape={cancel} style={styles.screen}>
        <View style={[styles.stage, { paddingTop: safeArea.top }]}>
          <Capturable ref={poster}>
            {isValidElement(children) ? children : <View testID="empty-poster" style={styles.empty} />}
          </Capturable>
        </View>
        <View style={styles.targets}>
          {targets
            .filter(({ name }) => name !== 'qq' || offersQQ)
            .map((target) => (
              <ShareTarget
                key={target.name}
                name={target.name}
                size={42.5}
                titleVariant="meta"
                onPress={() => share(target)}
              />
            ))}
        </View>
        <View style={[styles.buttons, { paddingBottom: safeArea.bottom }]}>
          <Tap feedback="ground" onPress={save} style={[styles.button, styles.underlined]}>
            <Text>保存至相册</Text>
          </Tap>
          <Tap feedback="ground" onPress={cancel} style={styles.button}>
            <Text>取消</Text>
          </Tap>
        </View>
      </View>
    </AbovePage>
  );
}

/**
 * The stage takes the height that the targets and buttons leave, and cuts off whatever part of a
 * taller card does not fit.
 */
const styles = createStyles({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.71)' },
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  empty: { width: 292, height: 389.5 },
  targets: {
    height: 110,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 26,
    paddingHorizontal: 24,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    backgroundColor: '#F7F7F7',
  },
  buttons: { backgroundColor: color.white },
  button: { height: 49, alignItems: 'center', justifyContent: 'center' },
  underlined: { borderBottomWidth: space.hair, borderBottomColor: color.fill },
});
