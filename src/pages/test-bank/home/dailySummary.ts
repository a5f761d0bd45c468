import { useState } from 'react';

import { fields } from '@/base/fields';
import type { TestBank } from '@/models/TestBank';
import { useHide, useIsShown } from '@/platform/navigation';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

export type DailySummary = ReturnType<typeof readDailySummary>;

export function readDailySummary(json: unknown) {
  const from = fields(json);
  return {
    /** Of today's daily test. */
    chapterId: from.text('chapter_id'),
    /** Days checked in so far. */
    days: from.count('days'),
    isTodayDaka: from.count('check_in') === 1,
  };
}

/** Asked anew at every show. Until the response there is none, since the former one may be yesterday's. */
export function useDailySummary({ id, topicType }: TestBank) {
  const isShown = useIsShown();
  const [visit, setVisit] = useState(0);
  useHide(() => setVisit(visit + 1));
  return useLoaded(
    () => (isShown && id ? Api.dailyTestSummary({ topicType }) : undefined),
    readDailySummary,
    {
      everyShow: true,
      key: `${topicType} ${visit}`,
    },
  );
}
