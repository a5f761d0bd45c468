import { settings } from '@/base/settings';
import { relativeTime } from '@/base/time';
import { defineEvent } from '@/platform/events';

import { Disease } from './Disease';
import { record } from './record';
import { User } from './User';

export const commentCreated = defineEvent<Comment>('COMMENT_EVENT_CREATED');
/** `isChildren`: it was a reply, to be dropped from the comment whose id is its `pid`. */
export const commentDeleted = defineEvent<{ comment: Comment; isChildren: boolean }>('COMMENT_EVENT_DELETED');

const nestedComment = (json: unknown): Comment => new Comment(json);

/** A comment, a reply, or a treatment opinion on an illness case. */
export class Comment extends record((from) => {
  const auth = from.at('user').at('auth');
  const opinion = from.at('extend');
  const reward = from.at('wallet_info');
  const mediaKeys = from.text('media_id').split(',').filter(Boolean);
  return {
    id: from.text('id'),
    /** The top-level comment that a reply belongs to. */
    pid: from.text('pid'),
    postId: from.text('post_id'),
    content: from.text('content'),
    user: User.parseJson(from.raw('user')),
    /** The author's institution and job. */
    userMessage: auth.text('company_name') + auth.text('hospital_job'),
    createTime: from.text('created_at'),
    isLiked: from.raw('liked') === 1,
    likeCount: from.count('like_count'),
    /** The comment that this one answers. */
    parent: from.maybe('parent', nestedComment),
    children: from.list('children', nestedComment),
    /** Set by the cell once the member has opened all replies. */
    isOpenAllChildComment: false,
    /** Only a treatment opinion has it. */
    extend: opinion.isMissing
      ? undefined
      : { treatment: opinion.text('treatment'), supplemental: opinion.text('supplemental') },
    /** The diagnoses of a treatment opinion. */
    illnessCaseTagList: from.list('post_comment_diseases', Disease.parseJson),
    /** The addresses of its pictures. */
    medias: mediaKeys.map((key) => `${settings.fileCdn}/${key}`),
    /** The reward that a new comment has earned, if any. */
    walletInfo: reward.isMissing ? undefined : { amount: reward.number('amount') },
  };
}) {
  static parseJson = (json: unknown) => new Comment(json);

  static readonly Event = { created: commentCreated, deleted: commentDeleted };

  get createTimeFormatted() {
    return relativeTime(this.createTime);
  }
}
