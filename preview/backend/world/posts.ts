import { refuse } from '../frame/handlers';
import type { Media } from './media';
import { newestFirst } from './time';
import type { World } from './world';

export const PostType = {
  plain: 1,
  question: 2,
  answer: 3,
  anonymous: 7,
  knowledge: 8,
  photos: 12,
  disease: 13,
  medicine: 14,
  audio: 15,
  case: 16,
  experience: 17,
  document: 24,
  notice: 25,
} as const;

const QUESTION_TYPES = [PostType.question, 19, 20];

/** What administrators set, by the keys under which a post record shows it. */
export const POST_FLAGS = [
  'anon_recommend',
  'check_in_recommend',
  'check_in_topping',
  'choice_recommend',
  'gq_recommend',
  'institution_recommend',
  'invite_recommend',
  'question_recommend',
  'recommend_disease',
  'recommend_medicine',
  'school_recommend',
  'top_circle',
  'topic_recommend',
  'topic_topping',
  'topping',
] as const;

export type PostFlag = (typeof POST_FLAGS)[number];

export type Post = {
  id: number;
  type: number;
  authorId: number;
  createdAt: number;
  title: string;
  content: string;
  media: Media[];
  topicIds: number[];
  /** 0 outside any circle. */
  circleId: number;
  /** Which day of the author's check-ins in the circle this was, or 0. */
  checkInDays: number;
  /** Of an answer. */
  questionId: number;
  flags: Set<PostFlag>;
  /** The lists of questions that an administrator has taken it off. */
  removedFrom: Set<'popular' | 'helpWanted'>;
  likedBy: Set<number>;
  collectedBy: Set<number>;
  followedBy: Set<number>;
  /** Readers who asked not to see it again. */
  hiddenFrom: Set<number>;
  /** Likes besides those of the members who exist here. */
  otherLikes: number;
  views: number;
  /** Goes into the record's `extend`, beside the title. */
  extend: Record<string, unknown>;
  /** Goes into the record as it is: `datum`, `activity`, `relation_test` and the like. */
  more: Record<string, unknown>;
};

export const aPost = (fields: Partial<Post> & Pick<Post, 'id' | 'authorId'>): Post => ({
  type: PostType.plain,
  createdAt: Date.now(),
  title: '',
  content: '',
  media: [],
  topicIds: [],
  circleId: 0,
  checkInDays: 0,
  questionId: 0,
  flags: new Set(),
  removedFrom: new Set(),
  likedBy: new Set(),
  collectedBy: new Set(),
  followedBy: new Set(),
  hiddenFrom: new Set(),
  otherLikes: 0,
  views: 0,
  extend: {},
  more: {},
  ...fields,
});

export function addPost(world: World, fields: Partial<Post> & Pick<Post, 'authorId'>) {
  const post = aPost({ id: world.nextId(), ...fields });
  world.posts.set(post.id, post);
  return post;
}

export const findPost = (world: World, id: number) => world.posts.get(id) ?? refuse('内容不存在或已被删除');

/** Newest first. */
export const postsWhere = (world: World, fits: (post: Post) => unknown) =>
  newestFirst([...world.posts.values()].filter(fits));

export const isQuestion = (post: Post) => QUESTION_TYPES.includes(post.type);

export const answersTo = (world: World, question: Post) =>
  postsWhere(world, (post) => post.questionId === question.id);

/** A video that is swiped through, as against one of a course or a knowledge post. */
export const isShortVideo = (post: Post) =>
  post.type === PostType.plain && post.media[0]?.thumb_url !== undefined && !post.more.video_tags_count;

export const isQuestionOrAnswer = (post: Post) => isQuestion(post) || post.type === PostType.answer;

/** Of a post, a comment or an article. */
export const likeCount = (liked: { otherLikes: number; likedBy: Set<number> }) =>
  liked.otherLikes + liked.likedBy.size;
