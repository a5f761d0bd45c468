import { useEffect, useState } from 'react';
import { AccessibilityInfo, Animated, DeviceEventEmitter, Easing, Platform } from 'react-native';

import { observed, useObserved } from './observed';

const reducedMotion = observed(false);
void AccessibilityInfo.isReduceMotionEnabled().then(reducedMotion.set);
AccessibilityInfo.addEventListener('reduceMotionChanged', reducedMotion.set);

/** The member has asked the phone for less motion: fade instead of moving. */
export const useReducedMotion = () => useObserved(reducedMotion);

/** For `useNativeDriver`: a phone animates without the script's help, a browser cannot. */
export const HAS_NATIVE_DRIVER = Platform.OS !== 'web';

/**
 * Renders natively driven views at their present values. Until then a button in a moved view is measured at its
 * former place, and drops a tap whose finger stirs. React Native sends this event itself after a finger has
 * scrolled a list, but not after `scrollToOffset`.
 */
export const syncDrivenViews = () => DeviceEventEmitter.emit('onUserDrivenAnimationEnded', { tags: [] });

/** Eases an opacity or a transform to a new value; on a phone without the script's help. */
export const easeTo = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, {
    toValue,
    duration,
    easing: Easing.out(Easing.cubic),
    useNativeDriver: HAS_NATIVE_DRIVER,
  });

/** The same at a steady speed. */
export const moveEvenlyTo = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, { toValue, duration, easing: Easing.linear, useNativeDriver: HAS_NATIVE_DRIVER });

/** A value that eases to each new `target`. It starts at `from`, or else at the first target. */
export function useEased(target: number, duration: number, from = target) {
  const [value] = useState(() => new Animated.Value(from));
  useEffect(() => {
    const animation = easeTo(value, target, duration);
    animation.start();
    return () => animation.stop();
  }, [value, target, duration]);
  return value;
}
