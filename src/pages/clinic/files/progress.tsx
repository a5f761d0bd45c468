import { useState } from 'react';

import { useRestartedTimer } from '@/platform/navigation';
import { observed, useObserved } from '@/platform/observed';

import { ProgressModal } from './ProgressModal';

/** An iPhone has no back key to close the window over a transfer of which nothing is heard. */
const CLOSES_AFTER_SILENCE_MS = 30_000;

export type Progress = ReturnType<typeof useProgress>;

/** How far a transfer has come. It lies outside React's state, so that a report redraws `ProgressWindow` alone. */
export function useProgress() {
  const [isVisible] = useState(() => observed(false));
  const [percent] = useState(() => observed(0));
  const afterSilence = useRestartedTimer();

  const hide = () => isVisible.set(false);

  function show() {
    isVisible.set(true);
    afterSilence(CLOSES_AFTER_SILENCE_MS, hide);
  }

  function report(done: number) {
    percent.set(done);
    afterSilence(CLOSES_AFTER_SILENCE_MS, hide);
  }

  return { isVisible, percent, show, hide, report };
}

interface ProgressWindowProps {
  progress: Progress;
  title?: string;
  /** The back key has closed the window. */
  onDismiss?: () => void;
}

export function ProgressWindow({ progress, title, onDismiss }: ProgressWindowProps) {
  return (
    <ProgressModal
      visible={useObserved(progress.isVisible)}
      percent={useObserved(progress.percent)}
      title={title}
      setProgressVisible={progress.hide}
      onDismiss={onDismiss}
    />
  );
}
