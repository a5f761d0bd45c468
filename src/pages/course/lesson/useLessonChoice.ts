import { useState } from 'react';

import { type Id, isRecord } from '@/base/fields';
import { createTurns } from '@/base/turns';
import { Lesson } from '@/models/Course';
import { usePage } from '@/platform/navigation';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { accepted, attempt, dataOf } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';

import { startViewing, type Viewing } from './viewing';

/**
 * The lesson that is shown, and the one that is chosen. They differ only while the chosen one's detail is on its
 * way: when it fails to come, the shown lesson is the chosen one again.
 */
export function useLessonChoice(firstId: Id) {
  const page = usePage();
  const [viewing, setViewing] = useState<Viewing>();

  /** For the first lesson, and again after each change: its course may have been bought on a page above. */
  function readDetail(detail: unknown) {
    if (!isRecord(detail)) return;
    const lesson = Lesson.parseJson(detail);
    const { isBought } = lesson;
    setViewing((watched) =>
      watched
        ? { ...watched, lesson: watched.lesson.with({ isBought }) }
        : startViewing(firstId, lesson, page.key),
    );
  }
  const { isLoading } = useLoaded(
    () => (viewing?.lesson.isBought ? undefined : Api.lessonDetail({ lessonId: firstId })),
    readDetail,
  );

  const [takeTurn] = useState(createTurns);
  const [awaitedId, setAwaitedId] = useState<Id>();
  useLoadingOverlay(isLoading || awaitedId !== undefined, '加载中...');

  async function choose(row: Lesson) {
    if (row.id === awaitedId) return;
    const isNewest = takeTurn();
    if (viewing && row.hasId(viewing.id)) return setAwaitedId(undefined);
    setAwaitedId(row.id);
    const response = await attempt(Api.lessonDetail({ lessonId: row.id }));
    if (!isNewest()) return;
    const detail = accepted(response) && dataOf(response);
    if (isRecord(detail)) setViewing(startViewing(row.id, Lesson.parseJson(detail), page.key));
    setAwaitedId(undefined);
  }

  return { viewing, chosenId: awaitedId ?? viewing?.id ?? firstId, choose };
}
