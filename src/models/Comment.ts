import { settings } from '@/base/settings';
import { relativeTime } from '@/base/time';
import { defineEvent } from '@/platform/events';

import { Disease } from './Disease';
import { record } from './record';
import { User } from './User';

export const commentCreated = defineEvent<Comment>('COMMENT_EVENT_CREATED');
/** A comment was liked or unliked; carries the copy. */
export const commentChanged = defineEvent<Comment>('COMMENT_EVENT_CHANGED');
/** `isChildren`: it was a reply. */
export const commentDeleted = defineEvent<{ comment: Comment; isChildren: boolean }>('COMMENT_EVENT_DELETED');

/** A post has so many comments more, or fewer after a deletion. Its own page announces the new count. */
export const commentsCounted = defineEvent<{ postId: string; by: number }>('COMMENT_EVENT_COUNTED');

/** The orders of a case's discussion: "最新回复", "最新讨论" and "看作者". */
export type DiscussionOrder = '0' | '1' | '2';

/** A discussion was published while the case showed the newest first. */
export const refreshCommentList = defineEvent<{ page: number }>('REFRESH_COMMENT_LIST');
/** One was published under another order: the case is to switch to this one. */
export const commentTabChange = defineEvent<DiscussionOrder>('COMMENT_TAB_CHANGE');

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
    /** Set by its list once the member has opened all replies. */
    isOpenAllChildComment: false,
    /** Set by its list on a reply that was written there: it shows among the first ones. */
    isJustWritten: false,
    /** Only a treatment opinion has it. */
    extend: opinion.isMissing
      ? undefined
      : { treatment: opinion.text('treatment'), supplemental: opinion.text('supplemental') },
    /** The diagnoses of a treatment opinion. */
    illnessCaseTagList: from.list('post_comment_diseases', Disease.parseJson),
    /** The addresses of its pictures. */
    medias: mediaKeys.map((key) => `${settings.commentPictureCdn || settings.fileCdn}/${key}`),
    /** The reward that a new comment has earned, if any. */
    walletInfo: reward.isMissing ? undefined : { amount: reward.number('amount') },
  };
}) {
  static parseJson = (json: unknown) => new Comment(json);

  static readonly Event = { created: commentCreated, changed: commentChanged, deleted: commentDeleted };

  get createTimeFormatted() {
    return relativeTime(this.createTime);
  }
}
