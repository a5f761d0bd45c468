import { useEffect, useState } from 'react';

import { Api } from '@/services/api';
import { hearResponse, rowsOf, succeeded } from '@/services/response';
import type { CircleChoice } from '@/store/issued';
import { refreshCurrentUser } from '@/utils/account/refreshCurrentUser';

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
    return hearResponse(Api.postsLabels({ pid: labelGroup }), (response) => {
      if (succeeded(response)) setLabels(rowsOf(response).map(readLabel));
    });
  }, [circle, isGiven, labelGroup]);
  useEffect(() => void refreshCurrentUser(), [circle]);

  return {
    labels,
    label: labels.find((label) => label === tapped) ?? labels[0],
    chooseLabel: (label: Label) => setTapped(label),
  };
}
