import { useState } from 'react';

import { Api } from '@/services/api';
import { rowsIn } from '@/services/response';
import { useAppSelector } from '@/store';
import type { CircleChoice } from '@/store/issued';
import { useOwnProfile } from '@/utils/account/useOwnProfile';
import { useLoaded } from '@/utils/loading/useLoaded';

import { type Label, type Opening, readLabel } from './opening';

/** The circle that gets the question. The store also holds circles that were visited before, or are visited above. */
export function useNamedCircle({ circleId }: Opening) {
  const latest = useAppSelector((state) => state.issued.currentCircleItem);
  const [named, setNamed] = useState<CircleChoice>();
  if (latest?.id === circleId && latest !== named) setNamed(latest);
  return named;
}

/**
 * The labels on offer, the first chosen unless the member has tapped another. They are loaded, with the member's
 * profile, at opening and for every new `circle`: the opener may name that only after the page has opened.
 */
export function useLabels({ labelGroup, selectedLabel }: Opening, circle: CircleChoice | undefined) {
  const loaded = useLoaded(
    () => (selectedLabel ? undefined : Api.postsLabels({ pid: labelGroup })),
    (data) => rowsIn(data).map(readLabel),
    { version: circle },
  );
  const labels = selectedLabel ? [selectedLabel] : (loaded.value ?? []);
  const [tapped, setTapped] = useState<Label>();

  useOwnProfile({ version: circle });

  return {
    labels,
    label: labels.find(({ id }) => id === tapped?.id) ?? labels[0],
    chooseLabel: (label: Label) => setTapped(label),
  };
}
