import { appObject } from '@/platform/appObject';

declare module '@/platform/appObject' {
  interface AppObject {
    /** A check-in has been started on one of the older homes. With `cretaedSuccess`, it has also been published. */
    isDakaGetRedRetrun?: boolean;
  }
}

export function beginCheckIn() {
  appObject.isDakaGetRedRetrun = true;
}

export function endCheckIn() {
  appObject.isDakaGetRedRetrun = false;
  appObject.cretaedSuccess = false;
}

/**
 * For a show that finds no reward. Returns whether the day's first check-in has just been published, and then ends it.
 * `hadCheckedIn` is what the page knew before this show.
 */
export function endUnrewardedCheckIn(hadCheckedIn: boolean) {
  if (hadCheckedIn || !appObject.isDakaGetRedRetrun || !appObject.cretaedSuccess) return false;
  endCheckIn();
  return true;
}
