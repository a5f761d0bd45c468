/*
 * Plays the chosen lesson in a box for recordings or for live pictures, above the tabs with the
 * lessons of the chapter. A pressed row comes back through onChoose, which either hands it to
 * useLessonChoice or opens the course instead. Hiding the page and leaving the app both run
 * onLeave, which pauses and saves; coming back sets isWatched again. Until there is a lesson to
 * view, only a navigation bar shows.
 */
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import type { Lesson } from '@/models/Course';
import { useForeground, useShowOrReturn } from '@/platform/foreground';
import { back, useHide, useQuery } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useSafeArea } from '@/platform/safeArea';
import { useLightStatusBar } from '@/platform/statusBar';

import { LessonTabs } from './lesson/LessonTabs';
import { LiveBox, useLiveOverlay } from './lesson/LiveBox';
import { useLessonChoice } from './lesson/useLessonChoice';
import { openCourseOf } from './lists/LessonList';
import type { VideoHandle } from './player/types';
import { Video } from './player/Video';

/** Plays one lesson, recorded or live, above the lessons of its chapter. */
export default function LessonPage() {
  const { lessonId = '', chapterId = '' } = useQuery<'/pages/course/courseDetail'>();
  const { viewing, chosenId, choose } = useLessonChoice(lessonId);
  const player = useRef<VideoHandle>(null);
  const overlay = useLiveOverlay();
  // Tells whether the page is in front, and serves as autoPlay. It does not stop a video that
  // already runs; pauseAndSave does that.
  const [isWatched, setIsWatched] = useState(true);
  const [isFull, setIsFull] = useState(false);

  // A late switch between a live and a recorded lesson brings a new box, which begins small.
  const [wasRecorded, setWasRecorded] = useState(viewing?.isRecorded);
  // State set during rendering makes React render again at once, before the children see the old
  // value. The condition must be false by then, or it would loop; that is why wasRecorded is set
  // first of all.
  if (wasRecorded !== viewing?.isRecorded) {
    setWasRecorded(viewing?.isRecorded);
    setIsFull(false);
  }

  // The ref is empty while a live lesson shows, since only Video takes it. Pausing is then
  // skipped, and the save still happens.
  function pauseAndSave() {
    player.current?.setPaused(true);
    viewing?.save();
  }

  function onLeave() {
    setIsWatched(false);
    pauseAndSave();
  }
  useHide(onLeave);
  useForeground({ onLeave });
  useShowOrReturn(() => setIsWatched(true));

  // This return must stay below all the hooks, because React needs the same hooks in every render.
  if (!viewing) return <NavigationBar />;
  const { lesson } = viewing;

  function onChoose(row: Lesson) {
    // The lesson on view decides for every row. If it is bought, it is paused and saved before any
    // row is chosen; if not, a free row is chosen and any other leads to its course.
    if (lesson.isBought) pauseAndSave();
    if (lesson.isBought || row.isFree) choose(row);
    else openCourseOf(row);
  }

  return (
    <View style={styles.page}>
      <VideoArea isFull={isFull}>
        {viewing.isRecorded ? (
          <Video
            ref={player}
            url={lesson.videoUrl}
            videoId={viewing.id}
            poster={lesson.isAdvance ? lesson.coverUrl : lesson.videoThumbUrl}
            // The detail may arrive when another page or another app is in front.
            autoPlay={isWatched}
            onProgress={viewing.onProgress}
            onWindowChange={(mode) => setIsFull(mode === 'full')}
            onSmallBack={() => back()}
          />
        ) : (
          <LiveBox url={lesson.liveLink} overlay={overlay} isFull={isFull} onWindowChange={setIsFull} />
        )}
      </VideoArea>
      <View aria-hidden={isFull} style={styles.page}>
        <LessonTabs lesson={lesson} chapterId={chapterId} chosenId={chosenId} onChoose={onChoose} />
      </View>
    </View>
  );
}

/** The full screen leaves no room for Android's status bar, which would push the picture's foot out of view. */
function VideoArea({ isFull, children }: { isFull: boolean; children: ReactNode }) {
  const { top } = useSafeArea();
  useLightStatusBar();
  return <View style={[styles.area, phone.isAndroid && !isFull && { paddingTop: top }]}>{children}</View>;
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  area: { backgroundColor: color.black },
});
