import { Comment } from '@/models/Comment';
import { Post } from '@/models/Post';
import type { Changes } from '@/models/record';
import { User } from '@/models/User';

// Each builder takes only the fields that matter to a test: `aPost({ isLike: true })`. Every record gets a new id.

let lastId = 9000;

export function aUser({ nickName = '林医生', avatarUrl = '', ...changes }: Changes<User> = {}) {
  const id = changes.id ?? ++lastId;
  const profile = { user_id: id, nickname: nickName, avatar: { content: { url: avatarUrl } } };
  return User.parseJson({ id, mobile: '13800000000', is_auth: 1, profile }).with(changes);
}

export function aPost({ user = aUser(), ...changes }: Changes<Post> = {}) {
  const json = {
    id: ++lastId,
    type: 1,
    content: '夜班遇到一例不典型胸痛',
    created_at: '2021-03-04 08:05:09',
  };
  return Post.parseJson(json).with({ user, userId: user.id, ...changes });
}

export function aComment({ user = aUser(), ...changes }: Changes<Comment> = {}) {
  const json = { id: ++lastId, pid: 0, content: '建议复查心电图', created_at: '2021-03-04 09:15:00' };
  return Comment.parseJson(json).with({ user, ...changes });
}

/** The options of a test question, as the server sends them. */
export const testOptions = ['A', 'B', 'C'].map((name, id) => ({
  id,
  option_name: name,
  option: `选项${name}`,
  is_correct: id ? 0 : 1,
}));

/** The class of any record. */
export interface Model {
  new (): object;
  parseJson: (json: unknown) => object;
}
