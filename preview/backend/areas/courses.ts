/*
 * Sells courses and serves their chapters, lessons and learning progress. Course content comes
 * from seed data, while orders and progress belong to the world and the calling member; the record
 * functions join the two for each reply. A purchase starts in order, which stores an unpaid order,
 * and ends when either the notify route or a valid receipt sets isPaid. Lesson details are refused
 * while the lesson is locked.
 */
import { type Call, type Handlers, refuse, withoutToken } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { orderRecord } from '../records/order';
import { flag } from '../records/user';
import { type Chapter, type Course, type Lesson, seededCourses } from '../seed/courses';
import { pictures, videos } from '../seed/media';
import {
  allChapters,
  allLessons,
  boughtCourses,
  buyersOf,
  courseOrders,
  findChapter,
  findCourse,
  findLesson,
  hasBought,
  isLearned,
  isLocked,
  lessonsOfCourse,
  progressOf,
} from '../world/courses';
import { addressOfKey, qrAddress } from '../world/media';

/** The `type` under which all courses are listed. */
const WESTERN_MEDICINE = 1;

/**
 * This and the next value are the `type` filters of directory-lessons.
 */
const LEARNED = 2;
const UNLEARNED = 3;

/**
 * Sent with each course record and used again to check a receipt, so both sides must keep the same
 * form.
 */
const productIdOf = (courseId: number) => `course.${courseId}`;

/** The app asks for a bought course's chapters by its `type` alone, so no two courses share one. */
const typeOf = (courseId: number) => seededCourses.findIndex(({ id }) => id === courseId) + WESTERN_MEDICINE;

/**
 * Without a schedule the times are null and both lesson counts are 0. The user count adds the
 * seeded number of other buyers to the buyers found in this world.
 */
function courseRecord(call: Call, { id, schedule, ...course }: Course) {
  return {
    id,
    title: course.title,
    content: course.content,
    cover: course.cover,
    price: course.price,
    user_count: course.otherBuyers + buyersOf(call, id).length,
    type: typeOf(id),
    pay_status: flag(hasBought(call, id)),
    contact_teacher: qrAddress(`课程 ${id} 的助教`),
    product_id: productIdOf(id),
    introduction: course.introduction,
    course_start_time: schedule?.start ?? null,
    course_end_time: schedule?.end ?? null,
    course_count: schedule?.lessonCount ?? 0,
    update_count: schedule ? lessonsOfCourse(id).length : 0,
  };
}

function countsOf(call: Call, lessons: Lesson[]) {
  const learned = lessons.filter((lesson) => isLearned(call, lesson)).length;
  return { lesson_count: lessons.length, learn_count: learned, unlearn_count: lessons.length - learned };
}

function chapterRecord(call: Call, { id, title, tabs, lessons }: Chapter) {
  // Renames lesson_count to count for chapters; the learned and unlearned counts pass through in
  // the rest.
  const { lesson_count: count, ...progress } = countsOf(call, lessons);
  return { id, title, count, ...progress, tabs: tabs.map((tab) => ({ title: tab })) };
}

/**
 * Takes the call first and returns the mapper that pageOf needs. lock_status is set when the
 * lesson is open to the caller, the reverse of what its name suggests. A lesson without stored
 * progress shows 0.
 */
const lessonRow = (call: Call) => (lesson: Lesson) => ({
  id: lesson.id,
  title: lesson.title,
  directories: [{ id: lesson.chapterId, title: findChapter(lesson.chapterId).title }],
  progress: progressOf(call).get(lesson.id) ?? 0,
  live_link: lesson.kind === 'live' ? videos.secondLesson.url : '',
  is_free: flag(lesson.access === 'free'),
  lock_status: flag(!isLocked(call, lesson)),
  kc_course_id: lesson.courseId,
});

/** Two files serve all lessons; the query gives each lesson an address of its own. */
function videoOf({ id, kind }: Lesson) {
  // A live lesson has no file; its row carries live_link instead.
  if (kind === 'live') return null;
  // Odd ids get the first file and even ids the second, so neighbouring ids differ.
  const { url, thumb_url } = id % 2 === 1 ? videos.lesson : videos.secondLesson;
  // Lesson 7 gets the first file's address with `?lesson=7`. A broken lesson keeps the thumbnail
  // but points to the withdrawn file.
  return { url: `${kind === 'broken' ? addressOfKey('withdrawn.mp4') : url}?lesson=${id}`, thumb_url };
}

function lessonDetail(call: Call) {
  const lesson = findLesson(call.input.number('lesson_id'));
  // Stands before the reply is built, so a locked lesson gives away no video address.
  if (isLocked(call, lesson)) refuse('购买课程后才能学习');
  // order_number below is the lesson's place in this list, counted from 1. indexOf compares
  // objects, so findLesson and this list must share the same lesson objects.
  const released = lessonsOfCourse(lesson.courseId);
  return {
    ...lessonRow(call)(lesson),
    is_pay: flag(hasBought(call, lesson.courseId)),
    is_advance: flag(lesson.kind === 'advance'),
    cover: pictures.ecg,
    video: videoOf(lesson),
    live_time: lesson.kind === 'live' ? '每周二 19:30' : '',
    order_number: released.indexOf(lesson) + 1,
    update_count: released.length,
  };
}

/**
 * Type 1 matches every course, because WESTERN_MEDICINE is in each pair. Type 2 matches only the
 * course at index 1 of the seed, whose typeOf is 1 + 1.
 */
const coursesOfKind = ({ input }: Call) =>
  seededCourses.filter(({ id }) => [WESTERN_MEDICINE, typeOf(id)].includes(input.number('type')));

function order(call: Call) {
  const course = findCourse(call.input.number('course_id'));
  // Refuses before an id is taken or an order stored.
  if (hasBought(call, course.id)) refuse('您已购买过该课程');
  const id = call.world.nextId();
  // Stored unpaid; a later request finds it again by this id.
  courseOrders(call.world).push({ id, courseId: course.id, buyerId: call.me.id, isPaid: false });
  // The path given here is the route below that marks the order as paid.
  return orderRecord(id, Number(course.price), '/kc/notify');
}

/**
 * Ids of missing orders end in a refusal, so callers can use the result without a check.
 */
const findOrder = ({ world, input }: Call) =>
  courseOrders(world).find(({ id }) => id === input.number('order_id')) ?? refuse('订单不存在');

export const courses: Handlers = {
  'GET /kc/course-list': (call) =>
    pageOf(coursesOfKind(call), call.input, (course) => courseRecord(call, course)),

  'GET /kc/course-detail': (call) => courseRecord(call, findCourse(call.input.number('course_id'))),

  'GET /kc/user-courses': (call) =>
    pageOf(boughtCourses(call), call.input, (course) => ({
      ...courseRecord(call, course),
      course_count: course.schedule?.lessonCount ?? lessonsOfCourse(course.id).length,
      finsh_count: countsOf(call, lessonsOfCourse(course.id)).learn_count,
    })),

  'GET /kc/directories': (call) =>
    findCourse(call.input.number('kc_course_id')).chapters.map((chapter) => chapterRecord(call, chapter)),

  'GET /kc/course-subtitle': (call) =>
    boughtCourses(call).find(({ id }) => typeOf(id) === call.input.number('type'))?.subtitles ?? [],

  'GET /kc/tab-directories': (call) =>
    allChapters
      .filter(({ subtitleId }) => subtitleId === call.input.number('kc_tab_id'))
      .map((chapter) => chapterRecord(call, chapter)),

  'GET /kc/directories-count': (call) =>
    countsOf(call, findChapter(call.input.number('kc_directory_id')).lessons),

  'GET /kc/directory-lessons': (call) => {
    const type = call.input.number('type');
    // Each lesson is compared with the filter that would exclude it: a learned one drops out for
    // 3, an unlearned one for 2. Any other `type`, such as 0, keeps them all.
    const lessons = findChapter(call.input.number('kc_directory_id')).lessons.filter(
      (lesson) => type !== (isLearned(call, lesson) ? UNLEARNED : LEARNED),
    );
    return pageOf(lessons, call.input, lessonRow(call));
  },

  'GET /kc/free-lessons': (call) =>
    pageOf(
      allLessons.filter(({ access }) => access === 'free'),
      call.input,
      lessonRow(call),
    ),

  'GET /kc/lesson-detail': lessonDetail,

  'POST /kc/update-progress': (call) => {
    const progress = call.input.number('progress');
    // Both ends are allowed, so 0 and 100 are stored.
    if (progress < 0 || progress > 100) refuse('进度不正确');
    // Replaces the earlier value, even with a lower one.
    progressOf(call).set(findLesson(call.input.number('kc_lesson_id')).id, progress);
  },

  'POST /kc/course-pay': order,

  /** Called by the host's stand-in, in WeChat's place. */
  'GET /kc/notify': withoutToken((call) => {
    findOrder(call).isPaid = true;
  }),

  'POST /kc/course-apple-pay': (call) => ({ order_id: order(call).order_id }),

  'POST /receipts/valid': (call) => {
    const ordered = findOrder(call);
    // Another member's order gets the same message as a missing one, so the reply does not tell
    // the two apart.
    if (ordered.buyerId !== call.me.id) refuse('订单不存在');
    // For course 12 the expected text is `receipt-course.12`; a receipt for another course fails.
    if (call.input.text('receipts') !== `receipt-${productIdOf(ordered.courseId)}`) refuse('支付凭证无效');
    ordered.isPaid = true;
  },
};
