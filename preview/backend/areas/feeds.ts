import type { Handlers, Call } from '../frame/handlers';
import { pageOfPosts, pageOfPostsWhere, postRecord } from '../records/post';
import {
  answersTo,
  isQuestion,
  isShortVideo,
  likeCount,
  type Post,
  postsWhere,
  PostType,
} from '../world/posts';
import { postAskedFor } from './posts';

/** From this many likes on, a post is recommended without an administrator's doing. */
const WELL_LIKED = 10;

const VIDEO_RULE = 1;
const VIDEOS_PER_PAGE = 4;

/** The `type` of `circle/qa-posts`. Any other is as `all`: every question, and the well-liked answers. */
export const QaList = { all: 1, popular: 2, helpWanted: 3 } as const;

const FEEDBACK_REASONS = [
  { id: 1, name: '不感兴趣' },
  { id: 2, name: '不看该作者' },
  { id: 3, name: '内容质量差' },
];
const REASON_ABOUT_AUTHOR = 2;

const isWellLiked = (post: Post) => likeCount(post) >= WELL_LIKED;

/** Nobody but its author may learn whose an anonymous post is. */
export const isShownAsOwn = (post: Post, { me }: Call) =>
  post.type !== PostType.anonymous || post.authorId === me.id;

/** What an administrator has recommended, then what is well liked. Pinned posts come by themselves. */
function recommended({ me, world }: Call) {
  const shown = postsWhere(world, (post) => !post.flags.has('topping') && !post.hiddenFrom.has(me.id));
  const isChosen = (post: Post) => post.flags.has('institution_recommend');
  return [...shown.filter(isChosen), ...shown.filter((post) => !isChosen(post) && isWellLiked(post))];
}

/** The video that was tapped, then the others of its circle. */
function videosFrom(call: Call) {
  const first = postAskedFor(call);
  const isNeighbour = (post: Post) =>
    post !== first && post.circleId === first.circleId && isShortVideo(post);
  return [first, ...postsWhere(call.world, isNeighbour)];
}

function isInQaList({ input, world }: Call, post: Post) {
  if (input.has('check_type') && post.circleId !== input.number('check_type')) return false;
  switch (input.number('type')) {
    case QaList.popular:
      return isQuestion(post) && answersTo(world, post).length > 0 && !post.removedFrom.has('popular');
    case QaList.helpWanted:
      return isQuestion(post) && answersTo(world, post).length === 0 && !post.removedFrom.has('helpWanted');
    default:
      return isQuestion(post) || (post.type === PostType.answer && isWellLiked(post));
  }
}

export const feeds: Handlers = {
  'GET /post/recommend': (call) =>
    call.input.number('rule') === VIDEO_RULE
      ? pageOfPosts(call, videosFrom(call), VIDEOS_PER_PAGE)
      : pageOfPosts(call, recommended(call)),

  'GET /post/recommend-top': (call) =>
    postsWhere(call.world, (post) => post.flags.has('topping') && !post.hiddenFrom.has(call.me.id)).map(
      (post) => postRecord(call, post),
    ),

  'GET /post/follow-post': (call) => {
    const { me, world } = call;
    const isFollowed = ({ authorId }: Post) => authorId === me.id || me.follows.has(authorId);
    return pageOfPosts(
      call,
      postsWhere(world, (post) => isFollowed(post) && isShownAsOwn(post, call)),
    );
  },

  'GET /circle/qa-posts': (call) => pageOfPostsWhere(call, (post) => isInQaList(call, post)),

  'GET /feedback/list': () => FEEDBACK_REASONS,

  'POST /feedback/submit': ({ input, me, world }) => {
    const key = input.number('feedback_id') === REASON_ABOUT_AUTHOR ? 'authorId' : 'id';
    const unwanted = postsWhere(world, (post) => post[key] === input.number('relation_id'));
    for (const post of unwanted) post.hiddenFrom.add(me.id);
  },
};
