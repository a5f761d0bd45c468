import type { Handlers, Call } from '../frame/handlers';
import { defineState } from '../frame/state';
import { pageOfPosts } from '../records/post';
import { circleIds } from '../seed/ids';
import { iconAddress } from '../storage/icons';
import { answersTo, isQuestion, type Post, postsWhere, PostType } from '../world/posts';

const INVITATIONS_PER_PAGE = 5;
const SIMILAR_PER_PAGE = 6;
/** Answers given before those that exist here. */
const EARLIER_ANSWERS = 28_640;

const CATEGORIES: [title: string, icon: string, circleId: number][] = [
  ['临床问题', 'stethoscope', circleIds.cases],
  ['执业考试', 'exam', circleIds.licence],
  ['考研问答', 'graduation-cap', circleIds.postgraduate],
  ['护理问答', 'first-aid-kit', circleIds.nursing],
];

/** As "member question". */
const passedOver = defineState(() => new Set<string>());

/** Other members' questions that the member has not answered, those that an administrator has chosen first. */
export function invitations({ input, me, world }: Call) {
  const isInCircle = (post: Post) => [0, post.circleId].includes(input.number('check_info_id'));
  const isAnswered = (post: Post) => answersTo(world, post).some(({ authorId }) => authorId === me.id);
  const isOpen = (post: Post) => post.authorId !== me.id && !isAnswered(post);
  const open = postsWhere(world, (post) => isQuestion(post) && isInCircle(post) && isOpen(post));
  const isChosen = (post: Post) => post.flags.has('invite_recommend');
  return [...open.filter(isChosen), ...open.filter((post) => !isChosen(post))];
}

/** The questions whose titles share characters with the one asked about, the closest first. */
function similarQuestions({ input, world }: Call) {
  const characters = [...new Set(input.text('title').match(/\p{Script=Han}/gu))];
  const shared = (post: Post) => characters.filter((character) => post.title.includes(character)).length;
  return postsWhere(world, (post) => isQuestion(post) && shared(post) > 0)
    .toSorted((one, other) => shared(other) - shared(one))
    .slice(0, 2 * SIMILAR_PER_PAGE);
}

export const questions: Handlers = {
  // Those passed over leave their page only afterwards, so that the later pages stay as they are.
  'GET /questions/invitation': (call) =>
    pageOfPosts(call, invitations(call), INVITATIONS_PER_PAGE).data.filter(
      ({ id }) => !passedOver(call.world).has(`${call.me.id} ${String(id)}`),
    ),

  'POST /questions/next': ({ input, me, world }) => {
    passedOver(world).add(`${me.id} ${input.number('question_id')}`);
  },

  'GET /questions/answer-count': ({ world }) => ({
    count: EARLIER_ANSWERS + postsWhere(world, (post) => post.type === PostType.answer).length,
  }),

  'GET /question/similar': (call) => pageOfPosts(call, similarQuestions(call), SIMILAR_PER_PAGE).data,

  'GET /qa-index': () =>
    CATEGORIES.map(([title, icon, circleId]) => ({
      title,
      icon: iconAddress(icon),
      page: `/pages/circle/question-answer?id=${circleId}`,
    })),
};
