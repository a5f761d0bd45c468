import type { ComponentProps } from 'react';

import { useSafeArea } from '@/platform/safeArea';
import { LabelledButton } from '@/ui/FloatingButton';

// The floating buttons of both older homes.

const HALF_WIDTH = 161;
const ABOVE_JOIN = 52;

/** The `bottom` of a low button, clear of the iPhone's home indicator and Android's navigation keys. */
export const useLowPlace = () => 20 + useSafeArea().bottom;

export function JoinButton({ onPress }: { onPress: () => void }) {
  const bottom = useLowPlace();
  return (
    <LabelledButton
      title="加入小组"
      icon="plus"
      tone="teal"
      width={300}
      place={{ bottom }}
      onPress={onPress}
    />
  );
}

export function AskButton({ onPress }: { onPress: () => void }) {
  const bottom = useLowPlace();
  return (
    <LabelledButton
      title="提个问题"
      icon="question"
      width={HALF_WIDTH}
      place={{ right: 20, bottom }}
      onPress={onPress}
    />
  );
}

interface CheckInButtonProps extends Omit<ComponentProps<typeof LabelledButton>, 'place'> {
  /** Stands above the `JoinButton`. */
  isRaised?: boolean;
}

export function CheckInButton({ isRaised, ...button }: CheckInButtonProps) {
  const bottom = useLowPlace() + (isRaised ? ABOVE_JOIN : 0);
  return <LabelledButton tone="teal" width={HALF_WIDTH} place={{ left: 20, bottom }} {...button} />;
}
