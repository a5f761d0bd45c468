import type { ComponentProps } from 'react';

import { useSafeArea } from '@/platform/safeArea';
import { LabelledButton } from '@/ui/FloatingButton';

// The floating buttons of both older homes.

/** Side by side. The longest words of a check-in are "已打卡，邀请好友". */
const CHECK_IN_WIDTH = 190;
const ASK_WIDTH = 134;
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
      width={ASK_WIDTH}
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
  return <LabelledButton tone="teal" width={CHECK_IN_WIDTH} place={{ left: 20, bottom }} {...button} />;
}
