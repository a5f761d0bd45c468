/*
 * Puts the list of trial lessons under a titled navigation bar.
 */
import { NavigationBar } from '@/components/NavigationBar';

import { AllTrialList } from './lists/LessonList';

export default function FreeLessonsPage() {
  return (
    <>
      <NavigationBar title="试听课" />
      <AllTrialList />
    </>
  );
}
