import type { ComponentProps } from 'react';

import type { Gate } from '@/components/CardGuide/useCardGuide';
import { LabelledButton, RoundButton } from '@/ui/FloatingButton';

// The floating buttons of the circle home and the station home.

/** Shown to an uncertified user who wants to join. */
export const JOIN_GUIDE: Gate = { guide: 'modal', guidelMessage: '加入小组' };

/** Leaves the lower right corner to the `AddButton`. */
export const WideButton = (props: Omit<ComponentProps<typeof LabelledButton>, 'place'>) => (
  <LabelledButton tone="teal" width={287} place={{ left: 14, bottom: 51 }} {...props} />
);

export const AddButton = (props: { fill?: string; onPress: () => void }) => (
  <RoundButton label="发布" tone="teal" size={47} place={{ right: 12.5, bottom: 48 }} {...props} />
);
