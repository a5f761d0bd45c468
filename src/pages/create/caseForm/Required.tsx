import { createContext, use, useEffect, useEffectEvent, useRef } from 'react';
import type { View } from 'react-native';

import { useShowPart } from '@/platform/keyboard';
import { Checked, type CheckedProps } from '@/ui/Field/Checked';

import type { FieldName } from './draft';

export interface Missing {
  /** The field without which the case could not be published, until it is filled. */
  name: FieldName | undefined;
  /** How often the member has tried. Each time the form scrolls to the field. */
  tries: number;
}

export const MissingField = createContext<Missing>({ name: undefined, tries: 0 });

/** For chips and small buttons, which an outline of their own size would touch. */
export const AROUND_CHIPS = { insetX: -8, insetY: -8 };

interface RequiredProps extends Pick<CheckedProps, 'insetX' | 'insetY' | 'children'> {
  name: FieldName;
  /** What the member has to do, under the field that is missing. */
  words?: string;
}

export function Required({ name, words = '请填写', ...part }: RequiredProps) {
  const missing = use(MissingField);
  const isMissing = missing.name === name;
  const field = useRef<View>(null);
  const show = useShowPart();
  const showIfMissing = useEffectEvent(() => {
    if (isMissing) show(field.current);
  });
  useEffect(() => showIfMissing(), [missing.tries]);

  return <Checked ref={field} error={isMissing ? words : undefined} {...part} />;
}
