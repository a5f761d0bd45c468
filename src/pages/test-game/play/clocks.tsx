/*
 * Provides the play's two clocks, a countdown for the question and the elapsed time of the whole
 * play, and the white text line in which the latter is shown. Both count with `useSeconds`, which
 * stops at a limit.
 */
import { useEffect, useState } from 'react';

import { Figures } from '@/pages/test-bank/records/Figures';
import { countSeconds } from '@/platform/seconds';
import { createStyles } from '@/platform/size';
import { useWhen } from '@/platform/useWhen';
import { Ring } from '@/ui/Ring';
import { Text } from '@/ui/Text';

// Each clock holds its own seconds, so that a tick renders nothing else.

const SECONDS_A_QUESTION = 60;

/** Counts up to `limit` while `runs`. */
function useSeconds(runs: boolean, limit: number) {
  const [seconds, setSeconds] = useState(0);
  // Turns false at the limit, so the effect's cleanup ends the counting. The last value stays on
  // show.
  const ticks = runs && seconds < limit;
  useEffect(() => {
    if (!ticks) return undefined;
    // The count can jump after time in the background. With 91 seconds passed and a limit of 60,
    // the cap gives exactly 60, so `left` becomes 0 and not -31.
    return countSeconds((passed) => setSeconds(Math.min(passed, limit)));
  }, [ticks, limit]);
  return seconds;
}

/** The time for one question: give it a new `key` for the next. */
export function Countdown({ runs, onTimeOut }: { runs: boolean; onTimeOut: () => void }) {
  const left = SECONDS_A_QUESTION - useSeconds(runs, SECONDS_A_QUESTION);
  useWhen(left === 0, onTimeOut);

  return (
    <Ring look="onColour" percent={(100 * left) / SECONDS_A_QUESTION}>
      <Text role="timer" variant="headline" color="white" style={styles.seconds}>{`${left}s`}</Text>
    </Ring>
  );
}

export function ElapsedClock({ runs, questionCount }: { runs: boolean; questionCount: number }) {
  // Five questions give a limit of 300 seconds, shown as 5分0秒.
  const seconds = useSeconds(runs, questionCount * SECONDS_A_QUESTION);
  return <InfoLine>{`累计用时：${Math.floor(seconds / 60)}分${seconds % 60}秒`}</InfoLine>;
}

export function InfoLine({ children }: { children: string }) {
  return (
    <Figures variant="small" color="white" figureStyle={styles.figure}>
      {children}
    </Figures>
  );
}

const styles = createStyles({
  seconds: { fontVariant: ['tabular-nums'] },
  figure: { fontSize: 16 },
});
