/*
 * Supplies the question-and-answer content in two degrees of detail. `notableQuestions` holds
 * complete drafts with fixed ids, where an answer is a separate post joined to its question by
 * `questionId`. The other two exports are bare texts without author, age or id, which whoever uses
 * them has to add. Among `exchanges`, the six with an answer come first and the four without
 * follow.
 */
import { accounts } from '../../../accounts';
import { PostType } from '../../world/posts';
import { circleIds, postIds, topicIds } from '../ids';
import { pictures } from '../media';
import { OFFICIAL_ID } from '../members';
import { testQuestion } from '../testQuestion';
import type { Draft } from './draft';

/**
 * These are post type values, used below as `type: question` and `type: answer`. The `answer` in
 * the tuple type of `exchanges` is only a label for a text.
 */
const { question, answer } = PostType;

/**
 * An answer must repeat its question's id exactly and be newer: the first question is 4 hours old
 * and its answers 1 and 2.5. Answers have no title or circle; those stand on the question. The
 * twelve-image question takes the first twelve entries of `pictures` in the order they are
 * defined, so it needs at least that many there, and reordering them changes what it shows. The
 * official question has the literal type 19 and the official account as author. One question
 * carries a test in `more`, and its answer discusses it.
 */
export const notableQuestions: Draft[] = [
  {
    id: postIds.question,
    type: question,
    by: 24,
    hoursAgo: 4,
    likes: 15,
    circleId: circleIds.ecg,
    flags: ['invite_recommend', 'institution_recommend'],
    title: '轮转心内科前，心电图先补哪几块？',
    content:
      '下周一进科，只剩一个周末。学过的基本都忘了，想请带过教的老师列个顺序，最好能说说哪些是夜班一定会碰到的。\n手头只有一本诊断学和科里发的图谱，不知道够不够用。先谢谢各位老师。',
    topicIds: [topicIds.askTheTeacher],
  },
  {
    id: postIds.answer,
    type: answer,
    questionId: postIds.question,
    by: 1,
    hoursAgo: 1,
    likes: 206,
    content:
      '先保命，再求全。第一档：室速、室颤、高度房室阻滞和 ST 段抬高，看到要能马上叫人。第二档才是房颤、早搏和束支阻滞。',
  },
  {
    type: answer,
    questionId: postIds.question,
    by: 8,
    hoursAgo: 2.5,
    likes: 9,
    media: [pictures.ecg, pictures.notes],
    content: '把科里最近一周的图借出来，一张一张对着报告读，比看书快。',
  },
  {
    id: postIds.unansweredQuestion,
    type: question,
    by: 22,
    hoursAgo: 10,
    likes: 12,
    circleId: circleIds.nursing,
    flags: ['invite_recommend'],
    title: '儿科静脉穿刺总失败，有没有练习方法？',
    content: '胖一点的孩子完全摸不到血管，家长一看着我就更紧张。',
  },
  {
    id: postIds.questionWithTwelveImages,
    type: question,
    by: 16,
    hoursAgo: 14,
    likes: 22,
    circleId: circleIds.imaging,
    title: '出科考试的十二张图，哪几张最容易看错？',
    content: '老师说每年都有人栽在同样的地方。',
    media: Object.values(pictures).slice(0, 12),
  },
  {
    id: postIds.questionWithTest,
    type: question,
    by: accounts.uncertified.id,
    hoursAgo: 18,
    likes: 17,
    circleId: circleIds.licence,
    title: '下壁心梗为什么还要加做右胸导联？',
    content: '题做对了，解析里这句话没看懂。',
    more: { relation_test: testQuestion },
  },
  {
    id: postIds.answerWithTest,
    type: answer,
    questionId: postIds.questionWithTest,
    by: 3,
    hoursAgo: 16,
    likes: 44,
    content: '下壁多由右冠供血，常常连累右室。合并右室梗死时要保证前负荷，硝酸酯类得慎用，所以一定要先知道。',
  },
  {
    id: postIds.officialQuestion,
    type: 19,
    by: OFFICIAL_ID,
    hoursAgo: 40,
    likes: 89,
    circleId: circleIds.station,
    title: '哪一位患者，改变了你看病的方式？',
    content: '本周话题，欢迎写下你的故事。',
  },
  {
    id: postIds.ownQuestion,
    type: question,
    by: accounts.certified.id,
    hoursAgo: 42,
    likes: 14,
    circleId: circleIds.cardiology,
    title: '高龄房颤患者反复跌倒，抗凝还要不要继续？',
    content: '八十八岁，肾功能尚可，半年里摔了三次。想听听大家怎么和家属谈。',
  },
];

/** The other ten answers to the notable question. */
export const ecgAnswers = [
  '先把正常的看熟。看够一百张正常图，不正常的自己会跳出来。',
  '节律、心率、电轴、间期、ST 段，每张都按这个顺序念一遍。',
  '别忘了高钾。T 波高尖、QRS 变宽，肾内科会诊时经常遇到。',
  '学会自己接导联。左右手接反的图，每个月都能见到几张。',
  '一定要找旧图对比，新出现的改变才最要紧。',
  '起搏心电图先认得出钉样信号就行，不必深究。',
  '宽 QRS 心动过速拿不准的时候，先按室速对待。',
  '记住每个壁对应哪几个导联，画在卡片上放进口袋。',
  '不要只看机器打印的结论，它经常把干扰报成房颤。',
  '周末好好休息。进科以后每天都有图看，跟紧老师就好。',
];

/** Further questions, each with its best answer where it has one. */
export const exchanges: [title: string, content: string, answer?: string][] = [
  [
    '血气分析总是判反，怎么判才不容易错？',
    '公式背了又忘。',
    '先别急着背公式。第一步只看 pH，决定是酸是碱；第二步看二氧化碳和碳酸氢根谁能解释它，那就是原发。',
  ],
  [
    '夜班遇到不明原因低钠，第一步先查什么？',
    '血钠 124，神志清楚。',
    '先看有没有神经系统症状，再查血渗透压、尿渗透压和尿钠。顺手翻一下医嘱里有没有利尿剂。',
  ],
  [
    '规培第一年，怎样把病程记录写得又快又好？',
    '',
    '查房时就记下三件事：今天变了什么，为什么，打算怎么办。回来只写这三件。',
  ],
  [
    '糖尿病患者术前禁食，胰岛素怎么调整？',
    '各个科的习惯好像都不一样。',
    '餐时的停，基础的酌情减量但别全停，勤测血糖，尽量排第一台。具体按本院的流程来。',
  ],
  [
    '体检发现六毫米磨玻璃结节，怎么向患者解释？',
    '患者已经三天没睡好了。',
    '先告诉他不是急事，再把下一次复查的日期写在纸上。有了明确的安排，人就没那么慌。',
  ],
  [
    '孩子热性惊厥之后，哪些情况需要留观？',
    '基层没有脑电图。',
    '发作时间长、一天里不止一次、局灶性发作，或者醒来后精神不好，都要留下并考虑转诊。',
  ],
  ['考研复试的英文自我介绍要准备多长？', '口语不太好，怕被追问。'],
  ['心电图上的早复极和心包炎怎么区分？', '两张图放在一起还是分不清。'],
  ['第一次上台当一助，前一晚该准备什么？', '腹腔镜胆囊切除。'],
  ['长期卧床的患者，夜间翻身怎样少打扰睡眠？', ''],
];
