/*
 * Tests the lesson page from the outside: what it saves of the progress, when it plays or pauses,
 * and what a switch between lessons does. Each test signs in under fake timers, opens a page with
 * showLesson, moves the video with playTo and then reads the screen or the requests that were
 * sent. Slow, refused and silent answers are set on the backend before the step that is to meet
 * them.
 */
import { act, screen } from '@testing-library/react-native';

import { notice } from '@/platform/dialogs';
import { currentPage, open } from '@/platform/navigation';
import { noteChange } from '@/services/changes';
import { accounts } from '@preview/accounts';
import { chapterIds, courseIds, lessonIds } from '@preview/backend/seed/courses';
import { videos } from '@preview/backend/seed/media';
import { courseOrders } from '@preview/backend/world/courses';
import { backend, showPage, signIn } from '@testing/app';
import { goBack, move, pass, sentTo, tap } from '@testing/steps';

/**
 * Pairs of lesson and percentage in the order sent. Comparing the whole list also proves that
 * nothing was saved twice or for another lesson.
 */
const saved = () => sentTo('/kc/update-progress').map((sent) => [Number(sent.kc_lesson_id), sent.progress]);
const heading = () => screen.getByRole('heading');
const surface = () => screen.getByTestId('video');
/**
 * The length is given as 100, so seconds and percentage are the same number: 12.3 seconds are
 * 12.3%, saved as 13.
 */
const playTo = (seconds: number) => act(() => surface().props.onProgress(seconds, 100, 100));

/** Under a header, the lists come once it has been laid out. */
async function layOut() {
  // The first wait lets the page render the views that are to be measured, the last lets the lists
  // appear that waited for the measure. No real layout happens in a test, so the sizes are handed
  // over by hand.
  await pass();
  for (const view of screen.UNSAFE_root.findAll(
    ({ type, props }) => String(type) === 'View' && props.onLayout,
  )) {
    act(() => view.props.onLayout({ nativeEvent: { layout: { x: 0, y: 0, width: 375, height: 600 } } }));
  }
  await pass();
}

async function showLesson(lessonId: number, chapterId: number = chapterIds.heartFailure) {
  await showPage(`/pages/course/courseDetail?lessonId=${lessonId}&chapterId=${chapterId}`);
  await layOut();
}

beforeEach(async () => {
  // Before signing in, so that timers started from then on are fake ones too.
  jest.useFakeTimers();
  await signIn();
});

afterEach(() => jest.useRealTimers());

const { begun, unwatched } = lessonIds;

// The last row starts from a lesson already watched to 40%: 12.3 would round up to 13, which is
// less, so 40 is sent.
test.each([
  ['nothing when it has not played', unwatched, 0, []],
  ['a share rounded up', unwatched, 12.3, [13]],
  ['a whole share as it is', unwatched, 7, [7]],
  ['at most 100', unwatched, 100.4, [100]],
  ['no less than was watched before', begun, 12.3, [40]],
])('leaving a lesson saves %s', async (_, lessonId, seconds, saves) => {
  await showLesson(lessonId);
  playTo(seconds);
  await goBack();
  expect(saved()).toEqual(saves.map((progress) => [lessonId, progress]));
});

// The count rises from 2 to 3 because the lesson left at 50% now counts as begun. The new lesson
// never plays, so going back adds no second save.
test('a switch saves the former lesson, shows it in its row and counts anew; the new one waits', async () => {
  await showLesson(lessonIds.unwatched);
  expect(screen.getByText('已学习2')).toBeOnTheScreen();
  playTo(50);
  await tap('先导课：急性左心衰的抢救');
  await pass();
  expect(screen.getByText('已学习50%')).toBeOnTheScreen();
  expect(screen.getByText('已学习3')).toBeOnTheScreen();
  expect(surface().props.paused).toBe(true);
  await goBack();
  expect(saved()).toEqual([[lessonIds.unwatched, 50]]);
});

// The 40% belongs to the row of the lesson that was refused. The 9% must be saved for the lesson
// still on show.
test('after a failed switch the shown lesson is the chosen one again, and keeps its progress', async () => {
  await showLesson(lessonIds.unwatched);
  backend().troubles.set('refused', { path: '/kc/lesson-detail' });
  await tap('左心衰与右心衰的表现');
  expect(screen.getByText('已学习40%')).toBeOnTheScreen();
  playTo(9);
  await goBack();
  expect(saved()).toEqual([[lessonIds.unwatched, 9]]);
});

// Only the first detail is slow, so the second choice is answered before it. After 20 seconds the
// late one has come too and must not take over the heading.
test('the late detail of a lesson that is no longer chosen is dropped', async () => {
  await showLesson(lessonIds.unwatched);
  backend().troubles.set('slow', { path: '/kc/lesson-detail', once: true });
  await tap('左心衰与右心衰的表现');
  await tap('心衰的病因与诱因');
  await pass(20_000);
  expect(heading()).toHaveTextContent('心衰的病因与诱因');
});

test('leaving the app pauses and saves', async () => {
  await showLesson(lessonIds.begun);
  playTo(60);
  act(() => hostStandIn.leaveApp());
  await pass();
  expect([surface().props.paused, saved()]).toEqual([true, [[lessonIds.begun, 60]]]);
});

// The delay is set before the page opens, so that its very first detail comes while the timetable
// is in front.
test('a lesson that arrives under another page does not start', async () => {
  backend().troubles.set('slow', { path: '/kc/lesson-detail', once: true });
  await showLesson(lessonIds.begun);
  act(() => open('/pages/course/timetable'));
  await pass(20_000);
  await goBack();
  expect(surface().props.paused).toBe(true);
});

test('a lesson that arrives while the member is in another app does not start', async () => {
  backend().troubles.set('slow', { path: '/kc/lesson-detail', once: true });
  await showLesson(lessonIds.begun);
  act(() => hostStandIn.leaveApp());
  await pass(20_000);
  expect(surface().props.paused).toBe(true);
});

test('in a course not bought, a lesson that is not free leads to the introduction', async () => {
  await showLesson(lessonIds.free, chapterIds.bloodGas);
  await tap('课程导学');
  await pass(600);
  expect(currentPage().path).toBe('/pages/course/courseIntro');
});

// The address of the video is changed while another page is on top. The player must still have the
// old one on return, since a new address would load the video afresh and lose the place.
test('a lesson whose course is bought on a page above plays on, and the whole chapter is open', async () => {
  await showLesson(lessonIds.free, chapterIds.bloodGas);
  const { uri } = surface().props;
  const renewed = jest.replaceProperty(videos.lesson, 'url', 'https://files.example/renewed.mp4');
  await move(() => open('/pages/course/timetable'));
  const { id: buyerId } = accounts.certified;
  // The order goes straight into the backend's data, past the app, so noteChange has to announce
  // it.
  courseOrders(backend().world).push({ id: 1, courseId: courseIds.forSale, buyerId, isPaid: true });
  noteChange();
  await goBack();
  renewed.restore();
  expect(surface().props.uri).toBe(uri);
  await tap('阴离子间隙与混合型失衡');
  expect(heading()).toHaveTextContent('阴离子间隙与混合型失衡');
});

// Three pages lie on each other: my courses, the chapter and the lesson. While the save is
// unanswered the chapter still says 2; once it is released, both lower pages must come to 3.
test('what was watched is counted on the pages below, however late the server hears of it', async () => {
  await showPage('/pages/course/myCourse?type=1');
  await layOut();
  for (const [page, query] of [
    ['chapterDetail', { chapterId: chapterIds.heartFailure }],
    ['courseDetail', { chapterId: chapterIds.heartFailure, lessonId: lessonIds.unwatched }],
  ] as const) {
    await move(() => open(`/pages/course/${page}`, query));
    await layOut();
  }
  playTo(50);
  const release = backend().troubles.set('silent', { path: '/kc/update-progress' });
  await goBack();
  expect(screen.getByText('已学习2')).toBeOnTheScreen();
  release();
  await pass();
  expect(screen.getByText('已学习3')).toBeOnTheScreen();
  await goBack();
  expect(screen.getByText(/已学习3节/)).toBeOnTheScreen();
});

// A touch while the buttons show does not prolong them: touched at 4 seconds, they are gone at 5.
// The next touch brings them back, and 4.9 seconds later the way back can still be tapped.
test('a live lesson shows its buttons for five seconds from a touch, and saves 0', async () => {
  await showLesson(lessonIds.live);
  const touch = () => act(() => screen.getByLabelText('直播画面').props.onResponderGrant({}));
  await pass(4000);
  touch();
  await pass(1000);
  expect(screen.queryByLabelText('全屏')).toBeNull();
  touch();
  await pass(4900);
  await tap('返回');
  await pass(600);
  expect(saved()).toEqual([[lessonIds.live, 0]]);
});

test('a refused lesson leaves a bar with the way back, and refused counts leave no tabs', async () => {
  await showLesson(lessonIds.locked);
  expect(screen.getByLabelText('返回')).toBeOnTheScreen();
  expect(notice.get()).toBeUndefined();
  // Otherwise the first page would still be on the screen and the queries below could find its
  // parts.
  screen.unmount();

  backend().troubles.set('refused', { path: '/kc/directories-count' });
  await showLesson(lessonIds.begun);
  expect(heading()).toHaveTextContent('左心衰与右心衰的表现');
  expect(screen.queryByText('全部课程')).toBeNull();
});
