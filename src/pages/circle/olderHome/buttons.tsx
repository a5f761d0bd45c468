import type { ComponentProps } from 'react';

import { useFrontChange } from '@/platform/doubleTap/rule';
import { LabelledButton } from '@/ui/FloatingButton';

// The floating buttons of both older homes.

const BOTTOM = 20;
const HALF_WIDTH = 161;
const ABOVE_JOIN = BOTTOM + 52;

export function JoinButton({ onPress }: { onPress: () => void }) {
  // The other two take its place as soon as the server has agreed, and a second tap would land on them.
  useFrontChange();
  return (
    <LabelledButton
      title="加入小组"
      icon="plus"
      tone="teal"
      width={300}
      place={{ bottom: BOTTOM }}
      onPress={onPress}
    />
  );
}

export const AskButton = ({ onPress }: { onPress: () => void }) => (
  <LabelledButton
    title="提个问题"
    icon="question"
    width={HALF_WIDTH}
    place={{ right: 20, bottom: BOTTOM }}
    onPress={onPress}
  />
);

interface CheckInButtonProps extends Omit<ComponentProps<typeof LabelledButton>, 'place'> {
  /** Stands above the `JoinButton`. */
  isRaised?: boolean;
}

export const CheckInButton = ({ isRaised, ...button }: CheckInButtonProps) => (
  <LabelledButton
    tone="teal"
    width={HALF_WIDTH}
    place={{ left: 20, bottom: isRaised ? ABOVE_JOIN : BOTTOM }}
    {...button}
  />
);
