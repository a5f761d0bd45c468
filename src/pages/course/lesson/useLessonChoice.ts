import { useState } from 'react';

import { type Id, isRecord } from '@/base/fields';
import { createTurns } from '@/base/turns';
import { Lesson } from '@/models/Course';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { accepted, attempt, dataOf } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

import { startViewing, type Viewing } from './viewing';

const readViewing = (id: Id) => (detail: unknown) =>
  isRecord(detail) ? startViewing(id, Lesson.parseJson(detail)) : undefined;

/**
 * The lesson that is shown, and the one that is chosen. They differ only while the chosen one's detail is on its
 * way: when it fails to come, the shown lesson is the chosen one again.
 */
export function useLessonChoice(firstId: Id) {
  const first = useLoaded(() => Api.lessonDetail({ lessonId: firstId }), readViewing(firstId), {
    followsChanges: false,
  });
  const [takeTurn] = useState(createTurns);
  const [chosen, setChosen] = useState<Viewing>();
  const [awaitedId, setAwaitedId] = useState<Id>();
  const viewing = chosen ?? first.value;
  useLoadingOverlay(first.isLoading || awaitedId !== undefined, '加载中...');

  async function choose(row: Lesson) {
    if (row.id === awaitedId) return;
    const isNewest = takeTurn();
    if (viewing && row.hasId(viewing.id)) return setAwaitedId(undefined);
    setAwaitedId(row.id);
    const response = await attempt(Api.lessonDetail({ lessonId: row.id }));
    if (!isNewest()) return;
    if (accepted(response)) setChosen((former) => readViewing(row.id)(dataOf(response)) ?? former);
    setAwaitedId(undefined);
  }

  return { viewing, chosenId: awaitedId ?? viewing?.id ?? firstId, choose };
}
