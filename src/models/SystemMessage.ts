import { noticeTime } from '@/base/time';

import { Comment } from './Comment';
import { Post } from './Post';
import { record } from './record';
import { User } from './User';

/** One item of the notice lists. */
export class SystemMessage extends record((from) => ({
  id: from.text('id'),
  /** The lists choose wording and target by it. */
  type: from.text('type'),
  title: from.text('title'),
  subtitle: from.text('subject'),
  text: from.text('message'),
  /** The address that a tap opens. */
  page: from.text('page'),
  relationId: from.text('relation_id'),
  /** Who acted. */
  user: User.parseJson(from.raw('user')),
  post: Post.parseJson(from.raw('post')),
  comment: Comment.parseJson(from.raw('comment')),
  originTime: from.text('created_at'),
})) {
  static parseJson = (json: unknown) => new SystemMessage(json);

  get time() {
    return noticeTime(this.originTime);
  }
}
