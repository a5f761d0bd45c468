/*
 * Gives the certified account a past: posts it collected or followed, posts of its own and
 * opinions on cases. `withPersonalPosts` first marks existing posts in place, then appends new
 * ones whose ids count up from `FIRST_ID`. `personalOpinions` picks its cases from the posts it is
 * handed and adds one opinion on an id that no post here gets. Posts named in `postIds` are left
 * out of the marking and the opinions.
 */
import { accounts } from '../../accounts';
import { aComment, type Comment } from '../world/comments';
import { aPost, isQuestion, type Post, PostType } from '../world/posts';
import { DAY } from '../world/time';
import { diseases } from './diseases';
import { circleIds, postIds } from './ids';
import { pictures } from './media';
import { colleagueAt } from './members';
import { answeredQuestions, ownCases, ownQuestions } from './texts/ownWork';

// What the certified account finds in its own lists. All of it is old, and so stands at the end of every other list.

const ME = accounts.certified.id;
/**
 * Post ids are this plus the position in `own`, so inserting an entry there shifts the ids of
 * those after it.
 */
const FIRST_ID = 9501;
/**
 * The first own post is 150 days old and each later one a day younger; more than 150 entries would
 * reach into the future.
 */
const OLDEST_DAYS = 150;

const CHECK_INS = [
  '心力衰竭的分级和分期，今天终于分清了',
  '复习房颤的抗凝评分，顺手整理成一张表',
  '血气分析六步法，练了十道题',
  '读完高血压指南的用药部分',
  '心脏瓣膜病的杂音，边听录音边记',
  '把抗心律失常药按类别默写了一遍',
  '急性肺栓塞的危险分层，错了两道',
  '跟着上级做了第一次心包穿刺',
  '心肌炎和心梗的鉴别要点',
  '整理了利尿剂抵抗的处理思路',
  '起搏器心电图，先从识别钉样信号开始',
];

/**
 * Cutting from `index % 4` and keeping one gives a list with a single picture: index 5 yields only
 * `pictures.ecg`.
 */
const COVERS = [pictures.notes, pictures.ecg, pictures.desk, pictures.pressure];

/** The posts that journeys name stay unmarked. */
const isUnnamed = ({ id }: Post) => !Object.values<number>(postIds).includes(id);

/** Each question stands right before its answer, and so has the id before it. */
const exchanges = (firstId: number): Partial<Post>[] =>
  answeredQuestions.flatMap(([title, content], index) => [
    { type: PostType.question, title, authorId: colleagueAt(index), followedBy: new Set([ME]) },
    { type: PostType.answer, content, questionId: firstId + 2 * index },
  ]);

/**
 * Ages stay between 52 and 76: index 4 gives 28 % 25 = 3, so 55.
 */
const caseOf = ([title, complaint, finding, diagnosis]: (typeof ownCases)[number], index: number) => ({
  type: PostType.case,
  title,
  circleId: circleIds.cardiology,
  extend: {
    patient_gender: index % 2,
    patient_age: 52 + ((index * 7) % 25),
    patient_age_unit: 0,
    chief_complaint: complaint,
    examination: finding,
    diagnosis,
  },
});

/** Marks some of `posts` as collected and followed, and returns them with the account's own. */
export function withPersonalPosts(posts: Post[], now: number): Post[] {
  const others = posts.filter(isUnnamed);
  for (const type of [
    PostType.plain,
    PostType.experience,
    PostType.case,
    PostType.question,
    PostType.answer,
  ]) {
    // Changes the sets of the posts passed in, not copies. A type with fewer than three posts has
    // all of them marked.
    for (const post of others.filter((each) => each.type === type).slice(-3)) post.collectedBy.add(ME);
  }
  const questions = others.filter(isQuestion).slice(-3);
  for (const question of questions) question.followedBy.add(ME);

  // Searched in `posts`, because `others` no longer holds the ids named in `postIds`.
  const sharedDocument = posts.find(({ id }) => id === postIds.document);

  // The exchanges must stay first: `questionId` is worked out as `FIRST_ID + 2 * index`, so the
  // second answer, 9504, points to question 9503.
  const own: Partial<Post>[] = [
    ...exchanges(FIRST_ID),
    ...ownQuestions.map((title) => ({ type: PostType.question, title })),
    ...ownCases.map(caseOf),
    {
      type: PostType.document,
      content: '轮转急诊前存一份，剂量和疗程都在一张表里。',
      authorId: colleagueAt(3),
      more: sharedDocument?.more,
      collectedBy: new Set([ME]),
    },
    ...CHECK_INS.map((content, index) => ({
      content,
      title: `第${index + 1}天`,
      media: COVERS.slice(index % COVERS.length).slice(0, 1),
      circleId: circleIds.station,
      checkInDays: index + 1,
    })),
    { type: PostType.anonymous, content: '连上三个夜班之后，在值班室把白大褂穿反了一上午。' },
    {
      type: PostType.answer,
      questionId: questions[0]?.id ?? 0,
      content: '我们科的做法是先对照指南列出要点，再结合患者的具体情况和上级讨论，供你参考。',
    },
  ];
  // `fields` is spread last, which lets the questions and the document replace `ME` with a
  // colleague as author.
  return [
    ...posts,
    ...own.map((fields, index) =>
      aPost({ id: FIRST_ID + index, authorId: ME, createdAt: now - (OLDEST_DAYS - index) * DAY, ...fields }),
    ),
  ];
}

const OPINIONS = [
  { treatment: '先稳定生命体征，完善检查后请专科会诊', supplemental: '注意追问用药史和家族史' },
  { treatment: '对症处理，48小时后复查再调整方案', supplemental: '' },
];

/** Opinions on two cases, and one on a case that has been deleted since. */
export function personalOpinions(posts: Post[], now: number): Comment[] {
  // With fewer than two such cases, the deleted one moves up and takes its text from `OPINIONS`
  // instead of the defaults.
  const cases = posts.filter((post) => post.type === PostType.case && isUnnamed(post)).slice(-2);
  // 9500, one below the first own post.
  const deletedCaseId = FIRST_ID - 1;
  // The third entry finds nothing in `OPINIONS`; spreading undefined adds no fields, so the
  // default treatment stays.
  return [...cases.map(({ id }) => id), deletedCaseId].map((postId, index) =>
    aComment({
      id: FIRST_ID + index,
      postId,
      authorId: ME,
      createdAt: now - (index + 1) * DAY,
      opinion: {
        treatment: '建议转上级医院进一步诊治',
        supplemental: '',
        ...OPINIONS[index],
        diseaseIds: diseases.slice(index * 2, index * 2 + 2).map(({ id }) => id),
      },
    }),
  );
}
