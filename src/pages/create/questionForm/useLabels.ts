import { useEffect, useState } from 'react';

import { hearAnswer, rowsOf, succeeded } from '@/services/answer';
import { Api } from '@/services/api';
import type { CircleChoice } from '@/store/issued';
import { refreshCurrentUser } from '@/utils/refreshCurrentUser';

import { type Label, type Opening, readLabel } from './opening';

/**
 * The labels on offer, the first chosen at each load. They are loaded, with the member's profile, at opening
 * and for every new `circle`: the opener may name that only after the page has opened.
 */
export function useLabels({ labelGroup, selectedLabel }: Opening, circle: CircleChoice | undefined) {
  const isGiven = !!selectedLabel;
  const [labels, setLabels] = useState<readonly Label[]>(selectedLabel ? [selectedLabel] : []);
  const [tapped, setTapped] = useState<Label>();

  useEffect(() => {
    if (isGiven) return undefined;
    return hearAnswer(Api.postsLabels({ pid: labelGroup }), (answer) => {
      if (succeeded(answer)) setLabels(rowsOf(answer).map(readLabel));
    });
  }, [circle, isGiven, labelGroup]);
  useEffect(() => void refreshCurrentUser(), [circle]);

  return {
    labels,
    label: labels.find((label) => label === tapped) ?? labels[0],
    chooseLabel: (label: Label) => setTapped(label),
  };
}
