/*
 * Creates posts and sets off what follows from a new one. `publish` turns the fields of a call
 * into a post, adds the sections of a case when the type asks for them, and lets its caller fix
 * some fields. A post made through `/post/create` then notifies the author of the question it
 * answers and may count as a check-in in its circle. Lesson questions and managers' notices end
 * with publishing.
 */
import { refuse, type Handlers, type Call } from '../frame/handlers';
import { postRecord } from '../records/post';
import { quotedQuestion } from '../records/tests';
import { flag } from '../records/user';
import { findDiseases } from '../seed/diseases';
import { circleIds } from '../seed/ids';
import { NoticeList } from '../seed/notices';
import { findCircle, findTopic, join, requireManager } from '../world/circles';
import { findMedia } from '../world/media';
import { findMember } from '../world/members';
import { notify } from '../world/notices';
import { addPost, PostType, type Post } from '../world/posts';
import { dayText } from '../world/time';
import { book, yuanText } from '../world/wallets';
import { circleAskedFor } from './circles';
import { postAskedFor } from './posts';

/** A case's record leaves out those that are empty: the app tells the two forms apart by `symptom_char`. */
const CASE_SECTIONS = [
  'chief_complaint',
  'history_present_illness',
  'past_medical_history',
  'examination',
  'diagnosis',
  'treatment_and_medication',
  'specificity_introduction',
  'symptom_char',
  'treatment_cycles',
  'patient_outcome',
  'general_introduction',
  'differential_diagnosis',
  'treatment',
  'treatment_outcome',
  'discussion_inspiration',
];

/** The app sends a day as the seconds of its midnight in UTC. */
const utcDayText = (seconds: number) => new Date(seconds * 1000).toISOString().slice(0, 10);

function caseFields({ input, world }: Call): Partial<Post> {
  // `input.has` is handed over detached from its object, so it must keep working without `this`. A
  // section that was not sent gets no key at all, rather than an empty text.
  const sections = CASE_SECTIONS.filter(input.has).map((key) => [key, input.text(key)]);
  return {
    extend: {
      ...Object.fromEntries(sections),
      patient_gender: input.number('patient_gender'),
      patient_age: input.number('patient_age'),
      patient_age_unit: input.number('patient_age_unit'),
      see_doctor_time: input.has('see_doctor_time') ? utcDayText(input.number('see_doctor_time')) : '',
      patient_outcome_status: input.list('patient_outcome_status'),
      treatment_attachments: findMedia(world, input.ids('treatment_attachments')),
      more_attachments: findMedia(world, input.ids('more_attachments')),
    },
    more: {
      post_diseases: findDiseases(input.ids('diseases_id')),
      department_relation: input
        .ids('department_list')
        .map((id) => ({ id, name: findCircle(world, id).title })),
      case_keywords: input.list('case_keywords').map((keyword) => ({ keyword })),
    },
  };
}

function attachedRecords({ input, world }: Call) {
  const testQuestion = world.tests.questions.get(input.number('relation_test_id'));
  // An id of 0 means that no activity is attached, and the key is then undefined. The lesson id
  // below is treated the same way.
  const activityId = input.number('activity_id');
  return {
    activity: activityId ? { activity_id: activityId } : undefined,
    relation_test: testQuestion && quotedQuestion(testQuestion),
    lesson_id: input.number('lesson_id') || undefined,
  };
}

function publish(call: Call, fixed: Partial<Post> = {}) {
  const { input, me, world } = call;
  const type = input.number('type') || PostType.plain;
  // One of title, content and images is enough. The check runs before `addPost`, so a refused call
  // leaves no post behind.
  if (!input.has('title') && !input.has('content') && input.list('images').length === 0)
    refuse('内容不能为空');
  // The topics, the circle and the answered question are looked up here instead of copying the ids
  // sent. A `check_type` of 0 skips the lookup and leaves the post outside any circle. `fixed` is
  // spread last, so a notice keeps its type and circle whatever the call says.
  return addPost(world, {
    type,
    authorId: me.id,
    title: input.text('title'),
    content: input.text('content'),
    media: findMedia(world, input.ids('images')),
    topicIds: input.ids('topics').map((id) => findTopic(world, id).id),
    circleId: input.number('check_type') && findCircle(world, input.number('check_type')).id,
    questionId: type === PostType.answer ? postAskedFor(call, 'question_id').id : 0,
    more: attachedRecords(call),
    ...(type === PostType.case && caseFields(call)),
    ...fixed,
  });
}

function notifyAsker({ me, world }: Call, { questionId }: Post) {
  const question = world.posts.get(questionId);
  // A post that is no answer carries the `questionId` 0 and stops here, which relies on no post
  // having that id. Answering one's own question notifies nobody.
  if (!question || question.authorId === me.id) return;
  notify(world, findMember(world, question.authorId), NoticeList.qa, {
    title: '问答消息',
    subject: `${me.nickname}回答了你的问题`,
    page: `/pages/post/user-question?postId=${question.id}`,
  });
}

const CHECK_IN_FEN = 88;

const GIVING_CARDS: number[] = [circleIds.nightShift, circleIds.residents, circleIds.english];

/** Counts the day's first post in a circle as a check-in, and gives what that earns. */
function checkIn({ me, world }: Call, post: Post) {
  const circle = world.circles.get(post.circleId);
  if (!circle) return undefined;

  // The counts below are written onto this object, so it has to be the membership that the circle
  // keeps.
  const membership = join(circle, me);
  const today = dayText(post.createdAt);
  const isFirstToday = membership.lastDay !== today;
  // Say a member has 4 days, the last one yesterday. The first post today makes it 5. A second
  // post today spends a card, if there is one, and makes it 6; `cardDay` then stops a third from
  // spending another. A card earned by the first post can already be spent by the second.
  if (isFirstToday) Object.assign(membership, { days: membership.days + 1, lastDay: today });
  else if (membership.cards && membership.cardDay !== today)
    Object.assign(membership, { days: membership.days + 1, cards: membership.cards - 1, cardDay: today });
  // Written for later posts of the day too, which then show the count as it stands. Only the first
  // post goes on to the reward.
  post.checkInDays = membership.days;
  if (!isFirstToday) return undefined;

  const earnsCard = GIVING_CARDS.includes(circle.id);
  if (earnsCard) membership.cards = (membership.cards ?? 0) + 1;
  book(world, me, '小组打卡奖励', CHECK_IN_FEN);
  return {
    check_in_wallet_info: { amount: yuanText(CHECK_IN_FEN), red_pocket_text: '打卡红包已存入钱包' },
    have_accelerate_card: flag(earnsCard),
  };
}

export const publishing: Handlers = {
  'POST /post/create': (call) => {
    const post = publish(call);
    notifyAsker(call, post);
    // Runs before the record is made, since it sets `checkInDays` on the post.
    const earned = checkIn(call, post);
    return { ...postRecord(call, post), ...earned };
  },

  'POST /kc/lesson-qa': (call) => postRecord(call, publish(call)),

  'POST /check-info/store-notice': (call) => {
    // The manager's right is checked before publishing, so a refusal creates nothing.
    const circle = circleAskedFor(call, 'check_info_id');
    requireManager(circle, call.me);
    return postRecord(call, publish(call, { type: PostType.notice, circleId: circle.id }));
  },

  'POST /post/change-check-info': (call) => {
    const post = postAskedFor(call);
    if (post.authorId !== call.me.id && !call.me.isAdmin) refuse('只能移动自己发布的内容', 403);
    // Moving a post does not run `checkIn`: the days counted in the former circle stay, and the
    // new one counts none.
    post.circleId = circleAskedFor(call, 'check_info_id').id;
  },
};
