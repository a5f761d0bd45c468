import type { Id } from '@/base/fields';
import { type Lesson, updateCourseProgress } from '@/models/Course';
import { Api } from '@/services/api';
import { attempt } from '@/services/response';

import type { ProgressReport } from '../player/types';

export type Viewing = ReturnType<typeof startViewing>;

/** A lesson from the arrival of its detail on, with how far it has been watched. */
export function startViewing(id: Id, lesson: Lesson) {
  const isRecorded = !lesson.liveLink && !!lesson.videoUrl;
  let progress = 0;
  let hasPlayed = false;

  return {
    id,
    lesson,
    isRecorded,

    onProgress({ currentTime, seekableDuration }: ProgressReport) {
      if (currentTime > 0) hasPlayed = true;
      if (seekableDuration > 0) progress = Math.min(100, Math.ceil((currentTime * 100) / seekableDuration));
    },

    save() {
      // Its 0 would wipe what the member has watched before.
      if (isRecorded && !hasPlayed) return;
      updateCourseProgress.tell({ progress, id });
      void attempt(Api.lessonProgress({ progress, kcLessonId: id }));
    },
  };
}
