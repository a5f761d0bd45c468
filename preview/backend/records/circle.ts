/*
 * Turns circles and topics of the world into the records that the app reads. `circleSummary` is
 * the common core, spread into the full circle record and into a topic's `check_info`. What
 * depends on the viewer, such as membership and following, is worked out anew on each call from
 * `viewer.me`, and nothing here changes the world.
 */
import { HOME_PATHS } from '../seed/circleHomes';
import { circleIds } from '../seed/ids';
import { OFFICIAL_ID } from '../seed/members';
import type { Circle, Topic } from '../world/circles';
import { postsWhere } from '../world/posts';
import { flag, profileRecord, userRecordOf, type Viewer } from './user';

const NEWEST_MEMBERS = 5;

/** 4 is a group that a member has founded, 2 one of the site's own. */
const circleTypeOf = ({ kind, creatorId }: Circle) =>
  ({ exam: 1, department: 3, group: creatorId === OFFICIAL_ID ? 2 : 4 })[kind];

/** What a post or a topic tells of its circle. */
export const circleSummary = (circle: Circle) => ({
  id: circle.id,
  title: circle.title,
  logo: circle.logo,
  page: `${HOME_PATHS[circle.id] ?? '/pages/circle/index'}?topicType=${circle.id}`,
  circle_type: circleTypeOf(circle),
  user_count: circle.otherMembers + circle.members.size,
});

/**
 * Relies on the members' map keeping the order of joining: from ids 1 to 7 it gives 7, 6, 5, 4, 3.
 * A circle with fewer than five members gives them all.
 */
export const newestMembers = (viewer: Viewer, circle: Circle) =>
  [...circle.members.keys()]
    .slice(-NEWEST_MEMBERS)
    .reverse()
    .map((id) => userRecordOf(viewer, id));

export function circleRecord(viewer: Viewer, circle: Circle) {
  // Undefined for a viewer who has not joined, which leaves `days` at 0.
  const membership = circle.members.get(viewer.me.id);
  return {
    ...circleSummary(circle),
    name: circle.title,
    check_type: circle.id,
    check_info_id: circle.id,
    img: circle.logo,
    text: circle.id === circleIds.comingSoon ? '敬请期待' : '进入小组',
    select_color: circle.color,
    user_id: circle.creatorId,
    creator_id: circle.creatorId,
    is_join: flag(membership),
    days: membership?.days ?? 0,
    user_list: newestMembers(viewer, circle),
  };
}

export function topicRecord({ world, me }: Viewer, topic: Topic) {
  const circle = world.circles.get(topic.circleId);
  const creator = world.members.get(topic.creatorId);
  // Both `post_count` and `views` come from these posts, so a new post or view shows without a
  // stored counter. With no posts both are 0.
  const posts = postsWhere(world, (post) => post.topicIds.includes(topic.id));
  return {
    id: topic.id,
    title: topic.title,
    content: topic.content,
    type: topic.type,
    status: 1,
    template_type: topic.templateType,
    face: topic.face,
    creator: creator ? { id: creator.id, profile: profileRecord(creator) } : [],
    post_count: posts.length,
    views: posts.reduce((sum, post) => sum + post.views, 0),
    is_follow: flag(topic.followedBy.has(me.id)),
    check_type: topic.circleId,
    check_info: circle && { ...circleSummary(circle), text: '进入小组' },
    circle_icon: circle?.logo.url,
  };
}
