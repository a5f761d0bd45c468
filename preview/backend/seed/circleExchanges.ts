/*
 * Turns a table of circles, questions and answers into pairs of posts, in which the answer points
 * to its question through questionId. Only the circle and the texts stand in the table. The ids,
 * the authors and the times follow from the row's index, so moving a row changes all three.
 */
import { aPost, type Post, PostType } from '../world/posts';
import { DAY } from '../world/time';
import { circleIds as circle } from './ids';
import { colleagueAt } from './members';

/**
 * The fourteen rows take two ids each and so fill 9601 to 9628, which other posts have to leave
 * free.
 */
const FIRST_ID = 9601;
/** Older than all else, so that they stand at the end of every list. */
const DAYS_AGO = 200;

// prettier-ignore
const EXCHANGES: [circleId: number, question: string, answer: string][] = [
  [circle.station, '轮转期间每天只有一小时，先看书还是先做题？', '白天管过什么病，晚上就读那一节，再做十道题检验。'],
  [circle.cardiology, '用上他汀之后多久复查血脂？', '四到六周复查，同时看肝酶和肌酸激酶，达标后再拉长间隔。'],
  [circle.respiratory, '怎样确认患者真的会用吸入装置？', '请他当面做一遍，重点看吸前呼气、吸后屏气和漱口。'],
  [circle.emergency, '抢救时的口头医嘱怎样才不出错？', '执行前复述药名、剂量和途径，留下空安瓿，结束后马上补记。'],
  [circle.neurology, '醒来才发现偏瘫，起病时间从何时算起？', '从最后一次被看到正常的时间算，再用影像判断能否再灌注。'],
  [circle.surgery, '术后第三天发热，先查哪几处？', '切口、肺、尿路、导管和下肢静脉，有吻合口的还要看引流液。'],
  [circle.paediatrics, '腹泻的孩子怎样判断脱水程度？', '看精神、眼泪、口唇和尿量，有病前体重的话对比最可靠。'],
  [circle.gynaecology, '停经后腹痛，超声没见孕囊该怎么随访？', '先排除内出血，平稳的话48小时复查血 hCG，并交代何时立即返院。'],
  [circle.endocrinology, '空腹血糖高，怎么知道夜里有没有低血糖？', '加测凌晨三点的血糖，或者戴几天动态血糖仪。'],
  [circle.nightShift, '夜班接班时最该问清楚什么？', '谁可能变重、哪些结果还没回来、家属已经谈到哪一步。'],
  [circle.nursing, '留置针的敷贴总卷边怎么办？', '等消毒液完全干了再贴，不要拉伸，从中间向四周抚平。'],
  [circle.imaging, '看胸部 CT 为什么要换着窗位看？', '肺窗看肺实质，纵隔窗看血管和淋巴结，只看一种容易漏。'],
  [circle.surgicalSkills, '方结总被打成滑结，问题出在哪？', '两手用力不均，或者没有交叉。先用两种颜色的粗线慢慢练。'],
  [circle.closed, '教学查房时学员不开口怎么办？', '前一天把病例和三个问题发下去，从年资最低的问起。'],
];

/** An answered question for each circle that has no other, so that its entry "小组问答" leads to one. */
export const circleExchanges = (now: number): Post[] =>
  EXCHANGES.flatMap(([circleId, title, content], index) => {
    // The third row has index 2, so its question is 9605 and its answer 9606. Steps of two keep
    // the pairs from overlapping.
    const id = FIRST_ID + index * 2;
    // Each row is a day older than the one before, from 200 to 213 days. The answer comes half a
    // day after its question, still ahead of the question that the row before asks.
    const createdAt = now - (DAYS_AGO + index) * DAY;
    return [
      aPost({ id, type: PostType.question, authorId: colleagueAt(index), circleId, title, createdAt }),
      aPost({
        id: id + 1,
        type: PostType.answer,
        authorId: colleagueAt(index + 1),
        circleId,
        questionId: id,
        content,
        createdAt: createdAt + DAY / 2,
      }),
    ];
  });
