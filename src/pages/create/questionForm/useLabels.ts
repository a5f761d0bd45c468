import { useEffect, useState } from 'react';

import { attempt, rowsOf, succeeded } from '@/services/answer';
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
    let isNewest = true;
    if (!isGiven) {
      void attempt(Api.postsLabels({ pid: labelGroup })).then((answer) => {
        if (isNewest && succeeded(answer)) setLabels(rowsOf(answer).map(readLabel));
      });
    }
    void refreshCurrentUser();
    return () => {
      isNewest = false;
    };
  }, [circle, isGiven, labelGroup]);

  return {
    labels,
    label: labels.find((label) => label === tapped) ?? labels[0],
    chooseLabel: (label: Label) => setTapped(label),
  };
}
