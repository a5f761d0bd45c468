import type { Handlers } from '../frame/handlers';
import { postRecord } from '../records/post';
import { postsWhere } from '../world/posts';

export const videos: Handlers = {
  'GET /posts/more-video': (call) => {
    const { input, world } = call;
    const ofTag = postsWhere(world, (post) => post.more.tag_id === input.number('tag_id'));
    return ofTag.filter(({ id }) => id !== input.number('post_id')).map((post) => postRecord(call, post));
  },
};
