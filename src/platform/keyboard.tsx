import { createContext, type ReactNode, use, useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  Keyboard,
  type KeyboardEvent,
  type KeyboardMetrics,
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  TextInput,
  View,
  type ViewStyle,
} from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { type Heard, useEvent } from './events';
import { measureOnScreen } from './measure';
import { phone } from './phone';
import { useSafeArea } from './safeArea';
import { createStyles } from './size';

const GAP_BELOW_FIELD = 16;
/** Holds the heading of a part that is scrolled into view. */
const ROOM_ABOVE_PART = 96;

const keyboardEvent = (change: 'Show' | 'Hide'): Heard<KeyboardEvent> => ({
  hear(listener) {
    // Only iOS tells beforehand.
    const subscription = Keyboard.addListener(`keyboard${phone.isIos ? 'Will' : 'Did'}${change}`, listener);
    return () => subscription.remove();
  },
});

export const keyboardShown = keyboardEvent('Show');
export const keyboardHidden = keyboardEvent('Hide');

export const dismissKeyboard = () => Keyboard.dismiss();

function useKeyboardFrame() {
  const [frame, setFrame] = useState<KeyboardMetrics | undefined>(() =>
    Keyboard.isVisible() ? Keyboard.metrics() : undefined,
  );
  useEvent(keyboardShown, ({ endCoordinates }) => setFrame(endCoordinates));
  useEvent(keyboardHidden, () => setFrame(undefined));
  return frame;
}

/** 0 while the keyboard is away, and always in a browser. */
export const useKeyboardHeight = () => useKeyboardFrame()?.height ?? 0;

interface AboveKeyboardProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * Fills its parent and keeps its children clear of the keyboard. It measures what is covered, so it is right
 * below any bar, and whether or not the host shrinks the window. The keyboard also covers the safe area below,
 * so that its children find none there.
 */
export function AboveKeyboard({ style, children }: AboveKeyboardProps) {
  const view = useRef<View>(null);
  const [lowerEdge, setLowerEdge] = useState(0);
  const keyboard = useKeyboardFrame();

  const measure = () => {
    void measureOnScreen(view.current).then(({ y, height }) => setLowerEdge(y + height));
  };
  // The page may have been sliding in when it was laid out.
  const measureAgain = useEffectEvent(measure);
  useEffect(() => {
    if (keyboard) measureAgain();
  }, [keyboard]);

  const covered = keyboard ? Math.max(0, lowerEdge - keyboard.screenY) : 0;
  const safeArea = useSafeArea();
  return (
    <View
      ref={view}
      collapsable={false}
      style={[styles.fill, style, { paddingBottom: covered }]}
      onLayout={keyboard && measure}
    >
      <SafeAreaInsetsContext value={covered > 0 ? { ...safeArea, bottom: 0 } : safeArea}>
        {children}
      </SafeAreaInsetsContext>
    </View>
  );
}

async function revealFocusedField(scroller: ScrollView | null, offset: number) {
  if (!scroller || !Keyboard.isVisible()) return;
  const [area, field] = await Promise.all([
    measureOnScreen(scroller.getNativeScrollRef()),
    measureOnScreen(TextInput.State.currentlyFocusedInput()),
  ]);
  const hiddenBelow = field.y + field.height + GAP_BELOW_FIELD - (area.y + area.height);
  // Of a field taller than the area, the beginning stays in view.
  const distance = Math.min(hiddenBelow, field.y - area.y);
  if (distance > 0) scroller.scrollTo({ y: offset + distance });
}

/** Above the keyboard a form can be scrolled further, and iOS would leave it there, past its end. */
const untilKeyboardIsAway = () =>
  new Promise<void>((resolve) => {
    if (!Keyboard.isVisible()) return resolve();
    const subscription = Keyboard.addListener('keyboardDidHide', () => {
      subscription.remove();
      resolve();
    });
  });

async function showPart(scroller: ScrollView | null, part: View | null, offset: { current: number }) {
  await untilKeyboardIsAway();
  if (!scroller || !part) return;
  const [area, { y, height }] = await Promise.all([
    measureOnScreen(scroller.getNativeScrollRef()),
    measureOnScreen(part),
  ]);
  const fromTop = y - ROOM_ABOVE_PART - area.y;
  const isInView = fromTop >= 0 && y + height <= area.y + area.height;
  if (!isInView) scroller.scrollTo({ y: Math.max(0, offset.current + fromTop) });
}

const ShowPart = createContext<(part: View | null) => void>(() => {});

/** Scrolls the form around the caller to one of its parts, a view with `collapsable={false}`. */
export const useShowPart = () => use(ShowPart);

type FormScrollViewProps = Pick<ScrollViewProps, 'style' | 'contentContainerStyle' | 'bounces' | 'children'>;

/** For a form inside `AboveKeyboard`: keeps the field being written in view, and takes taps while typing. */
export function FormScrollView(props: FormScrollViewProps) {
  const scroller = useRef<ScrollView>(null);
  const offset = useRef(0);
  const reveal = () => void revealFocusedField(scroller.current, offset.current);
  useEvent(keyboardShown, reveal);

  return (
    <ShowPart value={(part) => void showPart(scroller.current, part, offset)}>
      <ScrollView
        {...props}
        ref={scroller}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
        }}
        onLayout={reveal}
        onFocus={reveal}
        onContentSizeChange={reveal}
      />
    </ShowPart>
  );
}

const styles = createStyles({
  fill: { flex: 1, pointerEvents: 'box-none' },
});
