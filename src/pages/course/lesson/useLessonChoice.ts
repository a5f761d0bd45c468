import { useEffect, useState } from 'react';

import { type Id, isRecord } from '@/base/fields';
import { Lesson } from '@/models/Course';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { dataOf, hearResponse } from '@/services/response';

import { startViewing, type Viewing } from './viewing';

/**
 * The lesson that is shown, and the one that is chosen. They differ only while the chosen one's detail is on its
 * way: when it fails to come, the shown lesson is the chosen one again.
 */
export function useLessonChoice(firstId: Id) {
  const [viewing, setViewing] = useState<Viewing>();
  const [awaitedId, setAwaitedId] = useState<Id | undefined>(firstId);
  useLoadingOverlay(awaitedId !== undefined, '加载中...');

  useEffect(() => {
    if (awaitedId === undefined) return undefined;
    return hearResponse(Api.lessonDetail({ lessonId: awaitedId }), (response) => {
      const detail = dataOf(response);
      if (isRecord(detail)) setViewing(startViewing(awaitedId, Lesson.parseJson(detail)));
      setAwaitedId(undefined);
    });
  }, [awaitedId]);

  return {
    viewing,
    chosenId: awaitedId ?? viewing?.id,
    choose: (row: Lesson) => setAwaitedId(viewing && row.hasId(viewing.id) ? undefined : row.id),
  };
}
