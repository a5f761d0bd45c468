import { useEffect, useState } from 'react';

import { fields } from '@/base/fields';
import type { TestBank } from '@/models/TestBank';
import { useIsShown } from '@/platform/navigation';
import { observed, useObserved } from '@/platform/observed';
import { Api } from '@/services/api';
import { dataOf, hearResponse, succeeded } from '@/services/response';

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
  const [summary] = useState(() => observed<DailySummary | undefined>(undefined));
  const isShown = useIsShown();
  useEffect(() => {
    if (!isShown || !id) return undefined;
    summary.set(undefined);
    return hearResponse(Api.dailyTestSummary({ topicType }), (response) => {
      if (succeeded(response)) summary.set(readDailySummary(dataOf(response)));
    });
  }, [summary, isShown, id, topicType]);
  return useObserved(summary);
}
