import type { Id } from '@/base/fields';
import { type Lesson, updateCourseProgress } from '@/models/Course';
import { Api } from '@/services/api';
import { noteChange } from '@/services/changes';
import { attempt, succeeded } from '@/services/response';

import type { ProgressReport } from '../player/types';

export type Viewing = ReturnType<typeof startViewing>;

/** A lesson from the arrival of its detail on, with how far it has been watched on the page with this key. */
export function startViewing(id: Id, lesson: Lesson, pageKey: string) {
  const isRecorded = !lesson.liveLink && !!lesson.videoUrl;
  // What is sent takes the place of what the server holds: a glance at a finished lesson must not undo it.
  let progress = lesson.progress;
  let hasPlayed = false;

  return {
    id,
    lesson,
    isRecorded,

    onProgress({ currentTime, seekableDuration }: ProgressReport) {
      if (currentTime > 0) hasPlayed = true;
      if (seekableDuration <= 0) return;
      const share = Math.min(100, Math.ceil((currentTime * 100) / seekableDuration));
      progress = Math.max(share, lesson.progress);
    },

    async save() {
      // A recorded lesson that has not played has nothing new to tell.
      if (isRecorded && !hasPlayed) return;
      updateCourseProgress.tell({ progress, id });
      if (succeeded(await attempt(Api.lessonProgress({ progress, kcLessonId: id })))) noteChange(pageKey);
    },
  };
}
