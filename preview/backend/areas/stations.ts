/*
 * Serves several short lists: practical skills, video tags with their posts, fans not followed
 * back, and the anonymous board. Posts are chosen by a condition and go through the common post
 * paging, while the fans are paged here with their own page size.
 */
import type { Call, Handlers } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { pageOfPosts, pageOfPostsWhere } from '../records/post';
import { userRecord } from '../records/user';
import { SKILLS, VIDEO_TAGS } from '../seed/circleHomes';
import { fansOf } from '../world/members';
import { type Order, orders } from '../world/orders';
import { postsWhere, PostType } from '../world/posts';

const FANS_PER_PAGE = 15;

/** By the `type` of `posts/anon-list`. */
const BOARD_LISTS: Record<number, Order> = {
  // Type 1 is really a filter, which keeps the order it is given; type 2 sorts and drops nothing
  // by itself.
  1: (posts) => posts.filter((post) => post.flags.has('anon_recommend')),
  2: orders.hot,
};

/**
 * Serves two routes. The comparison is strict, so a post is found only if its `tag_id` is stored
 * as a number.
 */
const classesOfTag = (call: Call) =>
  pageOfPostsWhere(call, (post) => post.more.tag_id === call.input.number('tag_id'));

/** The small lists that a station's entries lead to. */
export const stations: Handlers = {
  'GET /config/practical-skills': () => SKILLS,

  'GET /operating/list': () => Object.values(VIDEO_TAGS),
  'GET /operating/post-list': classesOfTag,

  'GET /course/video-tags': () => Object.values(VIDEO_TAGS),
  'GET /video-tags/video-list': classesOfTag,

  'GET /friends/un-follow-list': (call) => {
    const { input, me, world } = call;
    // Fans whom the member already follows are left out, so following one back removes the entry
    // from the list.
    const fans = fansOf(world, me).filter(({ id }) => !me.follows.has(id));
    // Only `data` is returned: the client gets the bare rows, without the rest of the page record.
    return pageOf(
      fans,
      input,
      (fan) => ({ id: fan.id, message: '关注了你', user: userRecord(call, fan) }),
      FANS_PER_PAGE,
    ).data;
  },

  'GET /posts/anon-list': (call) => {
    // Any other `type` falls back to the newest first.
    const order = BOARD_LISTS[call.input.number('type')] ?? orders.newest;
    const posts = postsWhere(call.world, (post) => post.type === PostType.anonymous);
    // Ordered before paging, as sorting afterwards would only rearrange the posts within one page.
    return pageOfPosts(call, order(posts, call.world));
  },
};
