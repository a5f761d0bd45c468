import type { Undo } from './events';

/**
 * Calls back every second with how many have passed since the start. It reads the clock and counts no ticks, because
 * timers stand still while the app is in the background.
 */
export function countSeconds(onSecond: (passed: number) => void): Undo {
  const start = Date.now();
  const timer = setInterval(() => onSecond(Math.round((Date.now() - start) / 1000)), 1000);
  return () => clearInterval(timer);
}
