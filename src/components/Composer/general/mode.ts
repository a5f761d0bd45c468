import { asNumber, type Id } from '@/base/fields';
import type { Post } from '@/models/Post';
import { PostType } from '@/models/PostType';
import type { Topic } from '@/models/Topic';
import type { Query } from '@/platform/navigation';

export type FormKind = 'images' | 'video' | 'answer' | 'notice';

/** By the query's `type`, in which 0 and 1 name the medium and not a kind of post. */
const KINDS: Record<number, FormKind> = {
  1: 'video',
  [PostType.answer]: 'answer',
  [PostType.circleNotice]: 'notice',
};

export type Mode = ReturnType<typeof readMode>;

type ComposerQuery = Query<'/pages/create/index'>;

/** What the opener asks for. Some keys have one effect when they are "1" and another when they are given at all. */
export function readMode(query: ComposerQuery, writesNotices: boolean) {
  const text = (key: keyof ComposerQuery) => query[key] ?? '';
  const isGiven = (key: keyof ComposerQuery) => text(key) !== '';
  const isOn = (key: keyof ComposerQuery) => text(key) === '1';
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
  question: Post | undefined;
  /** Known before the topic's details have come. */
  topicId: string;
  topic: Topic | undefined;
  /** The circle's topics. */
  topics: readonly Topic[];
}

const firstThatApplies = <T>(rows: readonly (readonly [applies: unknown, value: T])[]) =>
  rows.find(([applies]) => applies)?.[1];

export const titleOf = (mode: Mode) =>
  firstThatApplies([
    [mode.questionId, '写回答'],
    [mode.isQuestion, '提问'],
    [mode.isPhotos, '上传照片'],
    [mode.diseaseId, mode.isMedicine ? '用药经验' : '临床经验'],
    [mode.isSongRequest, '点歌'],
    [mode.kind === 'notice', '发布公告'],
  ]) ?? '发布动态';

export const postTypeOf = (mode: Mode) =>
  firstThatApplies([
    [mode.isDaysWork || mode.isInCircle, PostType.todaysWork],
    [mode.isIllness, mode.isMedicine ? PostType.medicine : PostType.disease],
    [mode.isPhotos, PostType.photos],
    [mode.isKnowledge, PostType.knowledge],
    [mode.isAnonymous, PostType.anonymous],
    [mode.isCheckIn, PostType.checkIn],
    [mode.isSignIn, PostType.signIn],
    [mode.questionId, PostType.answer],
    [mode.isQuestion, PostType.question],
  ]) ?? PostType.plain;

/** The circle into which all posts of the topic go. */
export const circleOf = (topic: Topic | undefined) =>
  topic && asNumber(topic.topicType) !== 0 ? topic.topicType : '';

/** The circle that the post goes to; `undefined` when neither the query nor the member has named one. */
export const checkTypeOf = (mode: Mode, { question, topic }: Subject, chosenCircleId: Id = '0') =>
  firstThatApplies<Id | undefined>([
    [mode.topicType, mode.topicType],
    [question, question?.topicType],
    [circleOf(topic), topic?.topicType],
    [mode.isCheckIn && mode.dakaType, mode.dakaType],
    [mode.isDaysWork, chosenCircleId],
    [mode.isInCircle, mode.dakaType],
  ]);

export function universityOf({ circleId, topicType }: Mode, { question }: Subject) {
  if (!circleId) return question?.circleId;
  return filesByTopic(topicType) ? circleId : '';
}

export function topicIdsOf(mode: Mode, { topicId, topics }: Subject) {
  const ofDisease = mode.diseaseId ? topics.findLast(({ title }) => title === '临床经验') : undefined;
  const id = ofDisease?.id || topicId;
  return id ? [id] : undefined;
}
