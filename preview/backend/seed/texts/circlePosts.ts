/*
 * Generates the posts that fill the circles, from tables of short texts. `draftsOf` turns one
 * circle's writings into check-ins, questions with their answers, and one experience post; two
 * further tables give the open classes and the anonymous posts. Authors, ages, likes, pictures and
 * flags are computed from a text's position rather than written out, so the result is the same on
 * every run, but inserting a text shifts the values of those after it. Everything is at least 400
 * hours old, and `circlePosts` joins the three groups.
 */
import { PostType } from '../../world/posts';
import { VIDEO_TAGS } from '../circleHomes';
import { circleIds, topicIds } from '../ids';
import { pictures, videos } from '../media';
import { colleagueAt } from '../members';
import type { Draft } from './draft';

/**
 * Base for question ids, which are fixed here because an answer must name its question. Each
 * circle gets a block of ten: the circle at place 2 has 1720 for its first question and 1721 for
 * its second. An eleventh question in one circle would take the first id of the next block. With
 * eight circles and at most six questions in one, the ids stay between 1700 and 1775, and no other
 * seeded post may use them.
 */
const FIRST_QUESTION_ID = 1700;

/** Older than the posts of the home feeds, so that those keep their first pages. */
const LONG_AGO = 400;

/** The seeded accounts follow none of these, so their posts do not crowd the follow feed. */
const author = (position: number) => colleagueAt(position * 2 + 1);

/**
 * One circle's texts, before authors and times are added.
 */
interface Writings {
  /**
   * Position matters: the even ones, counted from 0, are flagged as recommended, and the longer a
   * text stands down the list, the older its post.
   */
  checkIns: string[];
  /**
   * Leaving out the answer makes an open question. It then gets no `gq_recommend` flag and no
   * second post.
   */
  questions: [title: string, content: string, answer?: string][];
  experience: [title: string, content: string];
}

/**
 * Keyed by circle id. JavaScript lists whole-number keys in ascending order, whatever the order
 * written here, so a circle's place comes from its id. Adding a circle with a lower id than others
 * moves their places up by one, and with them their authors, likes and question ids.
 */
const WRITINGS: Record<number, Writings> = {
  [circleIds.ecg]: {
    checkIns: [
      '今天这张是二度Ⅰ型房室传导阻滞。PR 一次比一次长，直到脱落一个 QRS，量了三遍才敢写。',
      '下壁导联 ST 段抬高，记得加做右室导联。今天这位患者 V4R 果然也抬了。',
      '心率正好 150 次、节律整齐的窄 QRS，先想想是不是房扑 2:1 下传。',
      '左右手电极接反：Ⅰ导联整个倒过来，胸导联却一切正常。重做一张就好了。',
      'U 波比 T 波还高，回头一查血钾 2.6。',
      '第一次自己认出预激：PR 短，QRS 起始有一段顿挫。',
      '广泛导联弓背向下的 ST 段抬高，加上 PR 段压低，是急性心包炎。',
      '机器报的 QTc 不能全信，T 波终点不清楚的时候还得用切线法自己量。',
      'P 波和 QRS 各走各的，心室率只有 38 次，三度房室传导阻滞。',
      'V2、V3 的 T 波双向，胸痛已经缓解。老师说越是这样越不能放回家。',
      '基线抖得像房颤，其实是帕金森患者的肌电干扰。RR 间期是齐的。',
      '起搏心电图入门：先找钉样信号，再看每个信号后面有没有夺获。',
      '今天复习电轴：Ⅰ和 aVF 主波都向上，电轴不偏。',
      '和旧图一比才发现左束支阻滞是新出现的。调旧图真是好习惯。',
    ],
    questions: [
      [
        '房颤合并差异性传导，怎么和室速区分？',
        '宽 QRS 连着出现几个就心里没底。',
        '先看节律是否绝对不齐，再找长短周期现象。拿不准时按室速处理更安全。',
      ],
      [
        '右束支阻滞时，还能判断前间壁缺血吗？',
        '看到 V1 到 V3 的 T 波倒置就拿不准了。',
        '可以。继发性改变的方向与 QRS 终末部相反，出现同向的 ST 段抬高就要警惕。',
      ],
      ['早期复极和心包炎的 ST 段抬高怎么分？', '两张图放在一起还是看不出差别。'],
      [
        'Ⅲ导联单独出现 Q 波有意义吗？',
        '体检的图，本人没有任何不适。',
        '孤立的Ⅲ导联 Q 波多与心脏位置有关，要结合Ⅱ和 aVF 一起看。',
      ],
      ['动态心电图里多少室早需要处理？', '报告写着 24 小时 8000 多次。'],
      ['低电压除了心包积液还要想到什么？', '肢体导联都不到 0.5 毫伏。'],
    ],
    experience: [
      '我读心电图的固定顺序',
      '心率、节律、电轴、间期、形态，最后才看机器的结论。顺序固定下来，漏诊就少了。',
    ],
  },
  [circleIds.cases]: {
    checkIns: ['今天的疑难病例讨论：反复发热两个月，最后靠一次仔细的皮肤检查找到了线索。'],
    questions: [
      [
        '顽固性低钠血症，该按什么顺序排查？',
        '补了三天钠还是上不来。',
        '先确认血浆渗透压，再评估容量状态，然后看尿钠和尿渗透压。别忘了核对用药和肾上腺功能。',
      ],
      ['年轻人突然出现的高血压要查哪些继发因素？', '二十六岁，没有家族史。'],
    ],
    experience: [
      '汇报病例时先说结论',
      '开头一句话讲清患者是谁、主要问题是什么，听的人才知道后面的细节往哪里放。',
    ],
  },
  [circleIds.postgraduate]: {
    checkIns: ['生理学第一轮结束，把每一章画成了一张图。', '今天整理了各种贫血的鉴别表，做题顺手多了。'],
    questions: [
      [
        '西医综合几门课按什么顺序复习？',
        '刚开始准备，还没有头绪。',
        '先生理和病理，再接内科和外科，生化放在后面反复记。',
      ],
      ['专硕和学硕该怎么选？', '以后想留在临床。'],
    ],
    experience: ['我的错题本只记三样东西', '考的是哪个点，我为什么选错，下次看到什么词要想起它。'],
  },
  [circleIds.licence]: {
    checkIns: [
      '消化系统二刷结束，正确率从六成到了八成。',
      '今天把心肺复苏的流程对着镜子练了五遍，边做边说。',
      '卫生法规里的数字抄成了一张小卡片，排队打饭的时候看。',
      '下夜班只做了三十道题，但没有断。',
    ],
    questions: [
      [
        '实践技能考试操作时需要全程口述吗？',
        '一紧张就只顾着动手。',
        '关键步骤和查体结果要说出来，操作前后别忘了和患者沟通。',
      ],
      ['只剩两个月，先看书还是先刷题？', '白天还要管病人。'],
    ],
    experience: [
      '一边规培一边过执医的时间表',
      '早上四十分钟看错题，午休做一组新题，周末留半天模考。贵在每天都碰一碰。',
    ],
  },
  [circleIds.residents]: {
    checkIns: [
      '第一次独立完成胸腔穿刺，老师在旁边一句话都没说。',
      '今天收了三个新病人，首程都在八小时内写完了。',
      '交班时被问住了出入量，以后先把数字记在手边。',
      '出科考核通过，下个月去急诊。',
    ],
    questions: [
      [
        '轮转到新科室，第一周该先学什么？',
        '每次刚熟悉就要走了。',
        '先弄清这个科最常见的三种病和最危险的三种情况，再学医嘱习惯。',
      ],
      ['病程记录怎样写才不像流水账？', '总被老师退回来重写。'],
    ],
    experience: [
      '值第一个夜班前要准备的事',
      '把重病人的情况过一遍，存好二线的电话，认清抢救车的位置。拿不准就叫人。',
    ],
  },
  [circleIds.morningReading]: {
    checkIns: ['六点半，背完了十二对脑神经。', '今早默写三羧酸循环，只错了一个酶。'],
    questions: [['背过的内容多久复习一次合适？', '隔一周就忘得差不多了。']],
    experience: ['把要背的讲给别人听', '合上书讲一遍，卡住的地方就是没记住的地方。'],
  },
  [circleIds.generalPractice]: {
    checkIns: [
      '今天随访了二十位高血压患者，有三位自己悄悄停了药。',
      '给村里的老人讲足部护理，带着镜子示范比发传单管用。',
      '一位说胃不舒服的大叔，心电图做出来是下壁心梗，已经转走了。',
    ],
    questions: [
      [
        '老年人多重用药，从哪里开始精简？',
        '一位患者每天要吃十一种药。',
        '请患者把所有药都带来，先去掉重复的和已经没有指征的，一次只调整一种。',
      ],
      ['家庭自测血压和诊室差很多，以哪个为准？', '在家总是正常的。'],
    ],
    experience: ['让慢病患者按时复诊的小办法', '把下次的日期写在药盒上，再请家属在手机里设一个提醒。'],
  },
  [circleIds.english]: {
    checkIns: [
      '单词第二轮过半，熟词僻义单独记了一页。',
      '精读了一篇阅读，长难句先找主干。',
      '今天写了第一篇小作文，用了二十五分钟。',
      '跟读了一段医学摘要，为复试口语做准备。',
    ],
    questions: [
      [
        '医学英语的词根该怎么记？',
        '单词太长，背了就忘。',
        '按系统分组记词根，再配上常见的前后缀，遇到新词先拆开猜。',
      ],
      ['实习期间每天该留多少时间给英语？', '专业课已经排满了。'],
    ],
    experience: ['阅读真题我做了三遍', '第一遍计时，第二遍逐句翻译，第三遍只分析错误选项错在哪里。'],
  },
};

/**
 * Rotated through the check-ins of the circles other than ECG, so there the fourth check-in shows
 * the first picture again.
 */
const PICTURES = [pictures.desk, pictures.hospital, pictures.dawn];

/**
 * Makes the posts of one circle: check-ins first, then every question directly followed by its
 * answer if it has one, then the experience post. It is handed straight to `flatMap`, which
 * supplies the entry's index as `place`. That number separates the circles' question ids and
 * varies their authors and likes.
 */
function draftsOf([key, { checkIns, questions, experience }]: [string, Writings], place: number): Draft[] {
  // `Object.entries` gives keys as strings, so the id must become a number again for the strict
  // comparisons below and for the draft's `circleId`.
  const circleId = Number(key);
  const isEcg = circleId === circleIds.ecg;
  // The fields common to a circle's posts. `position` picks the author and the likes, while
  // `hours` is added to the 400 already behind every post. Likes stay between 0 and 9: position 5
  // at place 2 gives 22, hence 2. The callers use different offsets so that the kinds of post do
  // not begin with the same author.
  const written = (position: number, hours: number) => ({
    circleId,
    by: author(place + position),
    hoursAgo: LONG_AGO + hours,
    likes: (position * 4 + place) % 10,
  });

  // Check-ins are nine hours apart and carry no type. The day count runs from 3 to 42 at most: the
  // first shows 3, the second 10, and the seventh, where 42 wraps past 40, shows 5.
  const posts = checkIns.map((content, index): Draft => {
    // The ECG list holds a single picture but is indexed by 0, 1 or 2, so only every third
    // check-in finds one. The others get `undefined`, which becomes an empty `media` below.
    // Elsewhere each check-in has a picture.
    const picture = isEcg ? [pictures.ecg][index % 3] : PICTURES[index % PICTURES.length];
    return {
      ...written(index, index * 9),
      content,
      checkInDays: 3 + ((index * 7) % 40),
      media: picture ? [picture] : [],
      topicIds:
        circleId === circleIds.generalPractice ? [index ? topicIds.homeVisits : topicIds.chronicCare] : [],
      flags: index % 2 === 0 ? ['check_in_recommend', 'choice_recommend'] : [],
    };
  });

  // An answer is 2 + 5 × index hours beyond the base and its question 40 + 17 × index, so the
  // answer is the newer at every index. The first pair is 402 and 440 hours old. The author
  // positions, index + 5 and index + 8, keep the two three steps apart.
  const exchanges = questions.flatMap(([title, content, answer], index): Draft[] => {
    const id = FIRST_QUESTION_ID + place * 10 + index;
    const question: Draft = {
      ...written(index + 5, 40 + index * 17),
      id,
      type: PostType.question,
      title,
      content,
      media: index === 0 ? [isEcg ? pictures.ecg : pictures.desk] : [],
      topicIds: isEcg ? [topicIds.askTheTeacher] : [],
      flags: answer ? ['gq_recommend'] : [],
    };
    if (!answer) return [question];
    return [
      question,
      { ...written(index + 8, 2 + index * 5), type: PostType.answer, questionId: id, content: answer },
    ];
  });

  const [title, content] = experience;
  return [
    ...posts,
    ...exchanges,
    { ...written(3, 30), type: PostType.experience, title, content, flags: ['gq_recommend'] },
  ];
}

/**
 * Order sets age and popularity: the first class is the newest and has the most likes.
 */
const CLASSES: [tag: { id: number; name: string }, content: string][] = [
  [VIDEO_TAGS.history, '发热的问诊：起病、热型和伴随症状'],
  [VIDEO_TAGS.history, '胸痛的问诊：先排除最危险的四种'],
  [VIDEO_TAGS.history, '腹痛的问诊要点'],
  [VIDEO_TAGS.history, '怎样写好主诉'],
  [VIDEO_TAGS.history, '既往史和用药史里最容易漏问的几件事'],
  [VIDEO_TAGS.examination, '心脏听诊的五个瓣膜区'],
  [VIDEO_TAGS.examination, '肝脾触诊的手法'],
  [VIDEO_TAGS.procedures, '穿脱隔离衣'],
  [VIDEO_TAGS.procedures, '成人心肺复苏全流程'],
];

/**
 * Five covers for nine classes, so the sixth class begins the round again.
 */
const COVERS = [pictures.slide, pictures.ecg, pictures.ultrasound, pictures.notes, pictures.pressure];

/**
 * Posts a day apart, outside any circle. Likes are 9 minus the index, which falls to 1 for the
 * ninth class; an eleventh would go below zero, so change the formula when extending the list.
 */
const openClasses = CLASSES.map(([tag, content], index): Draft => {
  const video = index % 2 ? videos.secondLesson : videos.lesson;
  // The video is spread into a new object so that the cover replaces `thumb_url` on this post
  // alone. Writing to `video` itself would change the shared recording for every post that uses
  // it.
  return {
    by: author(index),
    hoursAgo: LONG_AGO + index * 24,
    likes: 9 - index,
    content,
    media: [{ ...video, thumb_url: COVERS[index % COVERS.length]?.url }],
    more: { tag_id: tag.id, tag_name: tag.name, tags: [tag], video_tags: [tag], video_tags_count: 1 },
  };
});

const CONFESSIONS = [
  '工作第六年，听到半夜的电话铃还是会心跳加速。',
  '今天被患者家属塞了一个还热着的茶叶蛋，在楼梯间吃完才回去。',
  '考了三次才过中级，一直没好意思告诉科里的人。',
  '给别人讲了一天要规律作息，自己凌晨两点在补病历。',
  '想转去一个没有夜班的岗位，又舍不得临床。',
];

/**
 * These have no circle, only the anonymous type. Every other one, starting with the first, is
 * flagged as recommended, and the likes come out as 2, 5, 8, 1 and 4.
 */
const anonymousPosts = CONFESSIONS.map((content, index): Draft => ({
  type: PostType.anonymous,
  by: author(index + 2),
  hoursAgo: LONG_AGO + index * 15,
  likes: (index * 3 + 2) % 10,
  content,
  flags: index % 2 ? [] : ['anon_recommend'],
}));

export const circlePosts: Draft[] = [
  ...Object.entries(WRITINGS).flatMap(draftsOf),
  ...openClasses,
  ...anonymousPosts,
];
