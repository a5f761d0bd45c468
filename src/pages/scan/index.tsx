/*
 * Reads codes from the camera or from a picture of the album and follows the links in them. On
 * opening it asks for the camera permission, and goes back if that is refused. Camera reads pass
 * through `followOnce`, which holds back repeats, while album pictures go straight to `follow`.
 * There a link that `handleUrl` accepts is opened in place of the scanner with a beep, and
 * anything else ends in a message.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { color, motion, radius } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { toast } from '@/platform/dialogs';
import { pickImage } from '@/platform/media';
import { back, useIsShown, useOpen, usePage } from '@/platform/navigation';
import { CodeScanner, readCodeInPicture, requestCameraPermission } from '@/platform/scanner';
import { playSignal } from '@/platform/sound';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { handleUrl } from '@/utils/links/handleUrl';

import beep from './parts/beep.wav';
import { ScanWindow } from './parts/ScanWindow';

export default function ScanPage() {
  const page = usePage();
  const isShown = useIsShown();
  const [mayUseCamera, setMayUseCamera] = useState(false);
  /** When the camera last had each code in view. */
  const lastSeen = useRef(new Map<string, number>());

  // The answer may come after another page has opened on top. Without the check, `back` would then
  // close that page instead of this one.
  useOpen(async () => {
    if (await requestCameraPermission()) setMayUseCamera(true);
    else if (page.isOnTop()) back();
  });

  function follow(text: string | undefined) {
    // Drops late results, such as a picture that is still being read when the camera has already
    // led to another page.
    if (!page.isOnTop()) return;
    if (!text) toast('未识别到二维码');
    else if (handleUrl(text, 'redirect')) playSignal(beep);
    else toast('这不是Vesko的二维码');
  }

  /** For the camera, which reads a code again and again while that is in view. */
  function followOnce(text: string) {
    // A code not seen before counts as seen at time 0, so the gap is huge and it is followed at
    // once.
    const before = lastSeen.current.get(text) ?? 0;
    lastSeen.current.set(text, Date.now());
    // The time is renewed on each read, followed or not. A code held in view therefore keeps its
    // gap small, and is followed again only after more than `motion.toast` without a read.
    if (Date.now() - before > motion.toast) follow(text);
  }

  const [scanPicture] = useSubmitOnce(async () => {
    const file = await pickImage();
    // Without a file there is nothing to tell. A file without a code reaches `follow` as a missing
    // text and raises the message.
    if (file) follow(await readCodeInPicture(file));
  });

  return (
    <>
      <NavigationBar title="扫一扫" />
      <View style={styles.camera}>
        {isShown && mayUseCamera && <CodeScanner onRead={followOnce} />}
        {isShown && <ScanWindow />}
        <Tap label="相册" onPress={scanPicture} style={styles.album}>
          <Icon name="image" size={26} color="white" />
        </Tap>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  camera: { flex: 1, overflow: 'hidden', backgroundColor: color.black },
  album: {
    position: 'absolute',
    right: 20,
    bottom: 40,
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: color.toast,
  },
});
