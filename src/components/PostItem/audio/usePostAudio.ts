/*
 * Follows the shared player for one sound address and offers a tap handler that toggles it. State
 * changes come from the player's events, not from the tap.
 */
import { useState } from 'react';

import { clockText } from '@/base/time';
import { useEvent } from '@/platform/events';

import { AudioManager } from './AudioManager';

const STOPPED = { isPlayingAudio: false, audioPlayTime: 0 };

/** How far the shared player has come with this sound. */
export function usePostAudio(address: string) {
  const { shared, Event } = AudioManager;
  const [state, setState] = useState(STOPPED);

  useEvent(Event.timeUpdate, () =>
    setState(
      shared.holds(address) ? { isPlayingAudio: true, audioPlayTime: shared.context.currentTime } : STOPPED,
    ),
  );
  useEvent(Event.ended, () => {
    if (shared.holds(address)) setState(STOPPED);
  });
  // Keeps the time, so a sound paused at 65 seconds still reads 01:05, whereas the end resets it.
  useEvent(Event.pause, () => {
    if (shared.holds(address)) setState((last) => ({ ...last, isPlayingAudio: false }));
  });

  return {
    ...state,
    audioPlayTimeFormat: clockText(state.audioPlayTime),
    onClickAudio: () => shared.toggle(address),
  };
}
