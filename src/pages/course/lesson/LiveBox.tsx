import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';
import { BackArrow } from '@/images/BackArrow';
import { takePress } from '@/platform/doubleTap/rule';
import { RNTXCloudVideoView } from '@/platform/host/RNTXCloudVideoView';
import { back, useIsShown, useOpen, usePage } from '@/platform/navigation';
import { observed, useObserved } from '@/platform/observed';
import { preventClick } from '@/platform/preventClick';
import { statusBarHeight } from '@/platform/systemInfo';
import { Tap } from '@/ui/Tap';

import { BUTTON_SIZE, CONTROL_SHADE, WindowButton } from '../player/BoxButton';
import { boxSize, VideoBox } from '../player/VideoBox';

const OVERLAY_MS = 5000;

/** Whether the live box shows its buttons. The page holds it, since the first five seconds count from its opening. */
export function useLiveOverlay() {
  const page = usePage();
  const [isShown] = useState(() => observed(false));

  function show() {
    if (isShown.get()) return;
    isShown.set(true);
    page.later(OVERLAY_MS, () => isShown.set(false));
  }

  useOpen(show);
  return { isShown, show };
}

interface LiveBoxProps {
  url: string;
  overlay: ReturnType<typeof useLiveOverlay>;
  isFull: boolean;
  onWindowChange: (isFull: boolean) => void;
}

export function LiveBox({ url, overlay, isFull, onWindowChange }: LiveBoxProps) {
  const showsButtons = useObserved(overlay.isShown);
  // The host's view cannot be paused, and would go on sounding under another page.
  const isPageShown = useIsShown();
  const corner = isFull
    ? { bottom: statusBarHeight() + 10, right: statusBarHeight() + 20 }
    : { bottom: 10, right: 0 };

  return (
    <VideoBox isFull={isFull} onLeaveFull={() => onWindowChange(false)}>
      {isPageShown && <RNTXCloudVideoView key={url} url={url} style={boxSize(isFull)} />}
      <View
        accessible
        aria-label="直播画面"
        onAccessibilityTap={overlay.show}
        onStartShouldSetResponder={() => true}
        onResponderGrant={(event) => takePress(event.currentTarget) && overlay.show()}
        onTouchEnd={preventClick}
        style={StyleSheet.absoluteFill}
      />
      {showsButtons && (
        <>
          <Tap
            label="返回"
            onPress={() => (isFull ? onWindowChange(false) : back())}
            style={[styles.button, styles.back]}
          >
            <BackArrow tint={color.white} />
          </Tap>
          <WindowButton isFull={isFull} onChange={onWindowChange} style={[styles.button, corner]} />
        </>
      )}
    </VideoBox>
  );
}

const styles = StyleSheet.create({
  button: { position: 'absolute', borderRadius: BUTTON_SIZE / 2, backgroundColor: CONTROL_SHADE },
  back: {
    top: 40,
    left: 10,
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
