/*
 * Finds a post that was sent among the newest ones: `newest` fetches the first page of the list
 * that fits its type, and `isSame` compares a row of it with what was sent.
 */
import { asList, type Fields, fields } from '@/base/fields';
import { PostType, QUESTION_TYPES } from '@/models/PostType';

import { holds, type Trace } from './once';
import type { Value } from './operation';
import { userPostList } from './operations/people';

/**
 * The order counts: pictures 5 and 6 give "5,6", which does not equal "6,5".
 */
const idsOf = (medias: Value) => asList(medias, (media) => fields(media).text('id')).join();

/** The `type` of `userPostList` that lists a post of this kind. */
function listOf(type: number) {
  if (QUESTION_TYPES.includes(type)) return '4';
  // Any other type gives undefined, so the request names no list.
  return { [PostType.anonymous]: '2', [PostType.answer]: '3', [PostType.illnessCase]: '7' }[type];
}

interface SentPost {
  type?: Value;
  title?: Value;
  content?: Value;
  images?: Value;
  medias?: Value;
  checkType?: Value;
  questionId?: Value;
}

/** An empty text or circle in the request fits any post; the pictures have to be the same. */
export function isSamePost(
  row: Fields,
  { type, title, content, medias, images = medias, checkType, questionId }: SentPost,
) {
  // A row without question data passes whatever `questionId` was sent.
  const question = row.at('question_data');
  return (
    holds(row.text('type'), type) &&
    holds(row.at('extend').text('title'), title) &&
    holds(row.text('content'), content) &&
    (!Number(checkType) || holds(row.text('check_type'), checkType)) &&
    (question.isMissing || holds(question.text('id'), questionId)) &&
    row.each('images', (image) => image.at('content').text('id')).join() === idsOf(images)
  );
}

export const ownPost: Trace<SentPost> = {
  newest: ({ type }) => userPostList({ page: 1, type: listOf(Number(type)) }),
  // A post sent without a type is compared as a plain one.
  isSame: (row, post) => isSamePost(row, { ...post, type: post.type || PostType.plain }),
};
