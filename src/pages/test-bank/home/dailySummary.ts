import { fields } from '@/base/fields';
import type { TestBank } from '@/models/TestBank';
import { Api } from '@/services/api';

import { useLoadedAnew } from '../records/useLoadedAnew';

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

/** Asked anew at every show, since the former one may be yesterday's. */
export const useDailySummary = ({ id, topicType }: TestBank) =>
  useLoadedAnew(() => (id ? Api.dailyTestSummary({ topicType }) : undefined), readDailySummary, topicType);
