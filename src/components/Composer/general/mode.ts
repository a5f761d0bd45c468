import { asNumber, type Id } from '@/base/fields';
import type { Post } from '@/models/Post';
import type { Topic } from '@/models/Topic';
import type { Query } from '@/platform/navigation';

export type FormKind = 'images' | 'video' | 'answer' | 'notice';

/** By the query's `type`. */
const KINDS: Record<number, FormKind> = { 1: 'video', 3: 'answer', 25: 'notice' };

export type Mode = ReturnType<typeof readMode>;

/** What the opener asks for. Some keys have one effect when they are "1" and another when they are given at all. */
export function readMode(query: Query, writesNotices: boolean) {
  const text = (key: string) => query[key] ?? '';
  const isGiven = (key: string) => text(key) !== '';
  const isOn = (key: string) => text(key) === '1';
  const kind = KINDS[Number.parseInt(text('type'), 10)] ?? 'images';

  return {
    kind: kind === 'notice' && !writesNotices ? 'images' : kind,
    topicId: text('topicId'),
    questionId: text('questionId'),
    lessonId: text('lessonId'),
    albumId: text('photosId'),
    circleId: text('circleId'),
    circleName: text('illnessCaseName'),
    /** The circle of a check-in, of a notice, and of a post inside a circle. */
    dakaType: text('dakaType'),
    topicType: text('topicType'),
    diseaseId: text('disease_id'),
    diseaseName: text('illnessName'),

    isCheckIn: isOn('isDaka'),
    isSignIn: isOn('isSignin'),
    isQuestion: isOn('isQuestion'),
    isAnonymous: isOn('isDebunkType'),
    isKnowledge: isOn('isKnowledgeType'),
    isPhotos: isOn('isPhotosType'),
    isIllness: isOn('isIllnessType'),
    isDaysWork: isOn('isNewToDayWorkType'),
    isInCircle: isOn('inCircle'),
    isSongRequest: isGiven('isBroadcaseTopic'),
    isMedicine: asNumber(query.isMedicine) !== 0,
    isDepartment: asNumber(query.isDeskCircle) !== 0,

    hidesQuestion: isOn('isHideQuestion'),
    alwaysOffersTopics: isGiven('isCircle'),
    offersCircles: isGiven('inHome'),
    needsCategory: isGiven('isKnowledgeType'),
    mayLackText: isGiven('isPhotosType'),
    returnsToAnonymousBoard: isGiven('isDebunkType'),
  };
}

/** The two circles that file their posts by topic. */
export const filesByTopic = (circleId: string) => circleId === '3' || circleId === '5';

/** What the post refers to, as far as it has been loaded or chosen. */
export interface Subject {
  questionId: string;
  question: Post | undefined;
  topic: Topic | undefined;
  /** The circle's topics. */
  topics: readonly Topic[];
}

const firstThatApplies = <T>(rows: readonly (readonly [applies: unknown, value: T])[]) =>
  rows.find(([applies]) => applies)?.[1];

export const titleOf = (mode: Mode, { question }: Subject) =>
  firstThatApplies([
    [question, '写回答'],
    [mode.isQuestion, '提问'],
    [mode.isPhotos, '上传照片'],
    [mode.diseaseId, mode.isMedicine ? '用药经验' : '临床经验'],
    [mode.isSongRequest, '点歌'],
    [mode.kind === 'notice', '发布公告'],
  ]) ?? '发布动态';

export const postTypeOf = (mode: Mode, { questionId }: Subject) =>
  firstThatApplies([
    [mode.isDaysWork || mode.isInCircle, 18],
    [mode.isIllness, mode.isMedicine ? 14 : 13],
    [mode.isPhotos, 12],
    [mode.isKnowledge, 8],
    [mode.isAnonymous, 7],
    [mode.isCheckIn, 5],
    [mode.isSignIn, 4],
    [questionId, 3],
    [mode.isQuestion, 2],
  ]) ?? 1;

/** The circle that the post goes to; nothing when neither the query nor a choice has a say. */
export const checkTypeOf = (mode: Mode, { question, topic }: Subject, chosenCircleId: Id = '0') =>
  firstThatApplies<Id | undefined>([
    [mode.topicType, mode.topicType],
    [question, question?.topicType],
    [topic?.id, topic?.topicType],
    [mode.isCheckIn && mode.dakaType, mode.dakaType],
    [mode.isDaysWork, chosenCircleId],
    [mode.isInCircle, mode.dakaType],
  ]);

export function universityOf({ circleId, topicType }: Mode, { question }: Subject) {
  if (!circleId) return question?.circleId;
  return filesByTopic(topicType) ? circleId : '';
}

export function topicIdsOf(mode: Mode, { topic, topics }: Subject) {
  const ofDisease = mode.diseaseId ? topics.findLast(({ title }) => title === '临床经验') : undefined;
  const id = ofDisease?.id || topic?.id;
  return id ? [id] : undefined;
}
