import { useEffect, useState } from 'react';

import { type Id, isRecord } from '@/base/fields';
import { Lesson } from '@/models/Course';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { dataOf, hearResponse } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

import { startViewing, type Viewing } from './viewing';

const readViewing = (id: Id) => (detail: unknown) =>
  isRecord(detail) ? startViewing(id, Lesson.parseJson(detail)) : undefined;

/**
 * The lesson that is shown, and the one that is chosen. They differ only while the chosen one's detail is on its
 * way: when it fails to come, the shown lesson is the chosen one again.
 */
export function useLessonChoice(firstId: Id) {
  const first = useLoaded(() => Api.lessonDetail({ lessonId: firstId }), readViewing(firstId));
  const [chosen, setChosen] = useState<Viewing>();
  const [awaitedId, setAwaitedId] = useState<Id>();
  const viewing = chosen ?? first.value;
  useLoadingOverlay(first.isLoading || awaitedId !== undefined, '加载中...');

  useEffect(() => {
    if (awaitedId === undefined) return undefined;
    return hearResponse(Api.lessonDetail({ lessonId: awaitedId }), (response) => {
      setChosen((former) => readViewing(awaitedId)(dataOf(response)) ?? former);
      setAwaitedId(undefined);
    });
  }, [awaitedId]);

  return {
    viewing,
    chosenId: awaitedId ?? viewing?.id ?? firstId,
    choose: (row: Lesson) => setAwaitedId(viewing && row.hasId(viewing.id) ? undefined : row.id),
  };
}
