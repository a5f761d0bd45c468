/*
 * Gathers posts from the text files into one list of drafts and turns them into world posts.
 * Drafts carry ages in hours and are built once, when the module loads; `seedPosts` sets them
 * against `now` and makes fresh posts at each call. Ids come from the draft where it has one,
 * otherwise from its position.
 */
import { aPost, PostType, type Post } from '../world/posts';
import { HOUR } from '../world/time';
import { circleIds, postIds } from './ids';
import { videos } from './media';
import { colleagueAt } from './members';
import { cases } from './texts/cases';
import { circlePosts } from './texts/circlePosts';
import { departmentCases } from './texts/departmentCases';
import type { Draft } from './texts/draft';
import { groupPosts } from './texts/groupPosts';
import { notablePosts, remarks } from './texts/posts';
import { ecgAnswers, exchanges, notableQuestions } from './texts/questions';
import { clips, recordings } from './texts/videos';

/**
 * Questions take 1100 and up, so 100 of them fit before the ids given by position begin.
 */
const FIRST_EXCHANGE_ID = 1100;
const FIRST_UNNAMED_ID = 1200;

/**
 * Gives one or two drafts. The question needs a fixed id, since its answer refers to it before
 * positions are known.
 */
function exchangeDrafts([title, content, answer]: (typeof exchanges)[number], index: number): Draft[] {
  const id = FIRST_EXCHANGE_ID + index;
  const hoursAgo = 20 + index * 9;
  const question = {
    id,
    type: PostType.question,
    by: colleagueAt(index * 5),
    hoursAgo,
    likes: 6 + index,
    title,
    content,
  };
  // An empty answer leaves the question unanswered.
  if (!answer) return [question];
  // Index 1 gives a question by colleague 5, 29 hours old, and an answer by colleague 7, 25 hours
  // old with 133 likes.
  const by = colleagueAt(index * 5 + 2);
  return [
    question,
    {
      type: PostType.answer,
      questionId: id,
      by,
      hoursAgo: hoursAgo - 4,
      likes: 152 - index * 19,
      content: answer,
    },
  ];
}

/**
 * Order matters: a draft inserted here shifts the position, and so the id, of each later draft
 * without its own.
 */
const DRAFTS: Draft[] = [
  ...notablePosts,
  ...notableQuestions,
  ...cases,
  ...recordings,
  ...exchanges.flatMap(exchangeDrafts),
  ...remarks.map(([by, content], index) => ({
    by,
    content,
    hoursAgo: 22 + index * 13,
    likes: 11 + ((index * 37) % 90),
  })),
  ...ecgAnswers.map((content, index) => ({
    type: PostType.answer,
    questionId: postIds.question,
    // Nobody follows the even colleagues, so these do not crowd the follow feed.
    by: colleagueAt(index * 2 + 1),
    hoursAgo: 3 + index / 12,
    likes: 9 - index,
    content,
  })),
  ...clips.map(([by, content], index) => ({
    by,
    content,
    hoursAgo: 56 + index * 11,
    likes: index % 9,
    media: [videos.upright],
    circleId: circleIds.surgicalSkills,
  })),
  ...departmentCases,
  ...groupPosts,
  ...circlePosts,
];

/**
 * `written` follows `id`, so a draft's own id wins. Set and objects are copied, which keeps
 * changes to a post's flags, or to the top level of `extend` and `more`, out of the shared drafts.
 */
export const seedPosts = (now: number): Post[] =>
  DRAFTS.map(({ by, hoursAgo, likes, flags, extend, more, ...written }, index) =>
    aPost({
      id: FIRST_UNNAMED_ID + index,
      ...written,
      authorId: by,
      createdAt: now - hoursAgo * HOUR,
      otherLikes: likes,
      views: likes * 23,
      flags: new Set(flags),
      extend: { ...extend },
      more: { ...more },
    }),
  );
