import { Api } from '@/services/api';
import type { ApiResponse } from '@/services/response';

/** One page of a personal list. An empty `userId` is the signed-in member. */
export type PostSource = (asked: { page: number; userId: string }) => Promise<ApiResponse>;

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

export const writtenAs =
  (kind: keyof typeof writtenTypes): PostSource =>
  ({ page, userId }) =>
    Api.userPostList({ userId, page, type: writtenTypes[kind] });

/** Always the signed-in member's. */
export const collectedAs =
  (kind: keyof typeof collectedTypes): PostSource =>
  ({ page }) =>
    Api.collectPostList({ page, type: collectedTypes[kind] });
