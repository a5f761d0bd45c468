/*
 * Answers who has bought which course, what is locked and how far a member has got. Orders and
 * progress are state kept per world, while courses, chapters and lessons are fixed seed data
 * shared by all worlds.
 */
import { type Call, refuse } from '../frame/handlers';
import { defineState, defineStateById } from '../frame/state';
import { courseIds, firstBuyerIds, firstProgress, type Lesson, seededCourses } from '../seed/courses';

type Order = { id: number; courseId: number; buyerId: number; isPaid: boolean };

export const courseOrders = defineState((): Order[] =>
  firstBuyerIds.map((buyerId, place) => ({
    id: place + 1,
    courseId: courseIds.bought,
    buyerId,
    isPaid: true,
  })),
);

/**
 * Each member gets a new Map, so a change to one member's progress leaves the others and the seed
 * alone. Only the first buyers start with entries.
 */
const progressByMember = defineStateById(
  (_, id) => new Map<number, number>(firstBuyerIds.some((buyerId) => buyerId === id) ? firstProgress : []),
);

/** The caller's percentages, by lesson id. */
export const progressOf = ({ world, me }: Call) => progressByMember(world, me.id);

export const isLearned = (call: Call, lesson: Lesson) => (progressOf(call).get(lesson.id) ?? 0) > 0;

export const buyersOf = ({ world }: Call, courseId: number) =>
  courseOrders(world)
    .filter((order) => order.courseId === courseId && order.isPaid)
    .map(({ buyerId }) => buyerId);

export const hasBought = (call: Call, courseId: number) => buyersOf(call, courseId).includes(call.me.id);

/** The caller's, with the latest purchase first. */
export function boughtCourses({ world, me }: Call) {
  const paid = courseOrders(world).filter(({ buyerId, isPaid }) => buyerId === me.id && isPaid);
  // The Set lists a course once however many paid orders it has, at the place of its first.
  // Reversing puts the latest first only while orders are appended in order of purchase.
  return [...new Set(paid.map(({ courseId }) => courseId))].map(findCourse).reverse();
}

/**
 * A lesson with a truthy access is open to everyone; otherwise a paid order for its course opens
 * it.
 */
export const isLocked = (call: Call, lesson: Lesson) => !lesson.access && !hasBought(call, lesson.courseId);

export const allChapters = seededCourses.flatMap(({ chapters }) => chapters);

export const allLessons = allChapters.flatMap(({ lessons }) => lessons);

export const lessonsOfCourse = (id: number) => allLessons.filter(({ courseId }) => courseId === id);

export const findCourse = (id: number) =>
  seededCourses.find((course) => course.id === id) ?? refuse('课程不存在或已下架');

export const findChapter = (id: number) =>
  allChapters.find((chapter) => chapter.id === id) ?? refuse('章节不存在');

export const findLesson = (id: number) =>
  allLessons.find((lesson) => lesson.id === id) ?? refuse('课时不存在');
