import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import {
  Animated,
  Dimensions,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { color, motion, radius } from '@/base/tokens';
import { useFrontChange } from '@/platform/doubleTap/rule';
import { usePress } from '@/platform/doubleTap/usePress';
import { useEvent } from '@/platform/events';
import { closeModalFailed } from '@/platform/host/calls';
import { AboveKeyboard, useKeyboardHeight } from '@/platform/keyboard';
import { easeTo, useReducedMotion } from '@/platform/motion';
import { useBackKey, useHoldCheck } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';

/**
 * Plays the way out, then calls `then`, which must stop drawing the overlay. A double tap acts once. Does
 * nothing while the page is held, since the overlay may hold the form that is being sent.
 */
export type Leave = (then: () => void) => void;

export type OverlayContent = ReactNode | ((leave: Leave) => ReactNode);

export const contentOf = (content: OverlayContent, leave: Leave) =>
  typeof content === 'function' ? content(leave) : content;

export interface Backdrop {
  /** How dark the shade is, from 0 to 1, where the usual one will not do. */
  shade?: number;
  /** False leaves Android's back key to the host. */
  takesBackKey?: boolean;
  /** Fades in instead of rising: for a sheet that the keyboard is about to lift. */
  fades?: boolean;
  /** Asked before it goes, whichever way: for one that would lose what the member has entered. */
  mayClose?: () => Promise<boolean>;
}

interface OverlayProps extends Backdrop {
  place: 'bottom' | 'middle';
  role?: 'dialog' | 'menu';
  label?: string;
  /** Called once it has gone by the back key or the shade. Without it the member cannot dismiss it. */
  onClose?: () => void;
  shadeCloses?: boolean;
  style?: StyleProp<ViewStyle>;
  children: OverlayContent;
}

/** A white panel over the shade, with its way in and out. Pages use `Sheet` and `Popup`, which build on it. */
export function Overlay(props: OverlayProps) {
  const { place, role = 'dialog', label, onClose, shadeCloses = true, style, children } = props;
  const { shade, takesBackKey = true, fades = false, mayClose } = props;
  const backgroundColor = shade === undefined ? color.shade : `rgba(0,0,0,${shade})`;
  const atBottom = place === 'bottom';
  const reducedMotion = useReducedMotion();
  const rises = atBottom && !fades && !reducedMotion;
  const { shown, leaving, leave } = usePresence(rises ? motion.sheet : motion.fade, mayClose);
  const [height, setHeight] = useState(Dimensions.get('window').height);
  const safeArea = useSafeArea();
  const onKeyboard = useKeyboardHeight() > 0;

  const dismiss = () => {
    if (onClose) leave(onClose);
  };
  useBackKey(dismiss, takesBackKey);
  useFrontChange();

  const entrance = rises
    ? { transform: [{ translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [height, 0] }) }] }
    : { opacity: shown };

  return (
    <View style={styles.overlay}>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor, opacity: shown }]}>
        <Pressable
          testID="shade"
          accessible={false}
          tabIndex={-1}
          onPress={usePress(shadeCloses ? dismiss : undefined)}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
      <AboveKeyboard style={[atBottom ? styles.low : styles.centred, { paddingTop: safeArea.top }]}>
        <Animated.View
          role={role}
          aria-label={label}
          onAccessibilityEscape={dismiss}
          onLayout={(event) => setHeight(event.nativeEvent.layout.height)}
          style={[
            styles.panel,
            atBottom ? [styles.sheet, { paddingBottom: onKeyboard ? 0 : safeArea.bottom }] : styles.card,
            style,
            entrance,
          ]}
        >
          {contentOf(children, leave)}
        </Animated.View>
      </AboveKeyboard>
      {leaving && <View style={StyleSheet.absoluteFill} />}
    </View>
  );
}

function usePresence(duration: number, mayClose: Backdrop['mayClose']) {
  const [shown] = useState(() => new Animated.Value(0));
  const [exit, setExit] = useState<{ onGone: () => void }>();
  const isPageHeld = useHoldCheck();
  const play = useEffectEvent((target: number) => easeTo(shown, target, duration));

  useEffect(() => {
    const animation = play(exit ? 0 : 1);
    animation.start(({ finished }) => {
      if (finished) exit?.onGone();
    });
    return () => animation.stop();
  }, [exit]);

  // Faded out but still there, a hosted screen would swallow every touch.
  useEvent(closeModalFailed, () => setExit(undefined));

  const leave: Leave = async (then) => {
    if (isPageHeld() || (mayClose && !(await mayClose()))) return;
    setExit((first) => first ?? { onGone: then });
  };
  return { shown, leaving: !!exit, leave };
}

const styles = createStyles({
  overlay: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  low: { justifyContent: 'flex-end' },
  centred: { alignItems: 'center', justifyContent: 'center' },
  panel: { flexShrink: 1, overflow: 'hidden', backgroundColor: color.white },
  sheet: { borderTopLeftRadius: radius.sheet, borderTopRightRadius: radius.sheet },
  card: { width: 280, maxHeight: '85%', borderRadius: radius.dialog },
});
