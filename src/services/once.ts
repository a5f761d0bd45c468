import { asList, asText, type Fields, fields } from '@/base/fields';
import { readTime } from '@/base/time';
import { PostType, QUESTION_TYPES } from '@/models/PostType';
import { User } from '@/models/User';

import type { Value } from './operation';
import { userPostList } from './operations/people';
import { type ApiResponse, rowsIn, rowsOf, succeeded } from './response';

/** Some members keep their phone's clock a few minutes ahead. */
const CLOCKS_DIFFER_MS = 10 * 60_000;

interface Trace<Args> {
  /** Lists what the member has made, the newest on the first page. */
  newest: (args: Args) => Promise<ApiResponse>;
  /** Whether a row of that list, or a reply under one, is what these arguments make. */
  isSame: (row: Fields, args: Args) => boolean;
}

function wasMadeSince(moment: number, row: Fields) {
  const madeAt = readTime(row.text('created_at'));
  return !madeAt || madeAt.getTime() >= moment - CLOCKS_DIFFER_MS;
}

/**
 * For an operation that makes something new. A lost response may have been that of a success, so the same is not sent again
 * before it has been looked for. If it is there, its record is the response.
 */
export function once<Args extends object>(
  send: (args: Args) => Promise<ApiResponse>,
  { newest, isSame }: Trace<NoInfer<Args>>,
) {
  /** What has had no response yet, with the time of its first try. */
  const unanswered = new Map<string, number>();

  return async (args: Args): Promise<ApiResponse> => {
    // On another day the same words, such as those of a check-in, are meant anew.
    const content = JSON.stringify([User.currentUser?.id, new Date().toDateString(), args]);
    const firstTry = unanswered.get(content);
    if (firstTry !== undefined) {
      const list = await newest(args);
      if (!succeeded(list)) return list;
      const withReplies = rowsOf(list).flatMap((json) => [json, ...rowsIn(fields(json).raw('children'))]);
      const made = withReplies.find((json) => {
        const row = fields(json);
        return wasMadeSince(firstTry, row) && isSame(row, args);
      });
      if (made) {
        unanswered.delete(content);
        return { ...list, data: { ...list.data, data: made } };
      }
    }
    unanswered.set(content, firstTry ?? Date.now());
    const response = await send(args);
    unanswered.delete(content);
    return response;
  };
}

/** Whether a record holds the text that was sent, if any was. */
export const holds = (found: string, sent: Value) => !sent || found.trim() === asText(sent).trim();

const idsOf = (medias: Value) => asList(medias, (media) => fields(media).text('id')).join();

/** The `type` of `userPostList` that lists a post of this kind. */
function listOf(type: number) {
  if (QUESTION_TYPES.includes(type)) return '4';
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
  isSame: (row, post) => isSamePost(row, { ...post, type: post.type || PostType.plain }),
};
