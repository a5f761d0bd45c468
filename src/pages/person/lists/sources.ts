import type { PagedListOptions } from '@/components/PagedList';
import type { Post } from '@/models/Post';
import { Api } from '@/services/api';

/** Where a personal list comes from. An empty `userId` is the signed-in member, and `openedAt` is sent nowhere. */
export type PostSource = Pick<
  PagedListOptions<Post, { page: number; userId: string; openedAt?: number }>,
  'requestMethod' | 'isListed'
>;

const writtenTypes = {
  anything: '1',
  tipOffs: '2',
  answers: '3',
  questions: '4',
  cases: '7',
  discussions: '8',
  questionsAndAnswers: '99',
};

const collectedTypes = {
  anything: '-1',
  posts: '0',
  cases: '4',
  questionsAndAnswers: '7',
  experiences: '8',
  documents: '9',
};

export const writtenAs = (kind: keyof typeof writtenTypes): PostSource => ({
  requestMethod: ({ page, userId }) => Api.userPostList({ userId, page, type: writtenTypes[kind] }),
});

/** Always the signed-in member's. */
export const collectedAs = (kind: keyof typeof collectedTypes): PostSource => ({
  requestMethod: ({ page }) => Api.collectPostList({ page, type: collectedTypes[kind] }),
  isListed: ({ isCollect }) => isCollect,
});

export const followedQuestions: PostSource = {
  requestMethod: Api.followedQuestionList,
  isListed: ({ isFollowed }) => isFollowed,
};
