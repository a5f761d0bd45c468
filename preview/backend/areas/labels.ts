/*
 * Answers with the labels below a parent label, their ids computed from the position of each
 * title.
 */
import type { Handlers } from '../frame/handlers';

const QUESTION_TYPES = [
  '诊断思路',
  '用药咨询',
  '检查解读',
  '操作技能',
  '考试&升学',
  '科研论文',
  '职业发展',
  '其他',
];

/** By the parent label. Without one they are the types of question. */
const TITLES: Record<number, string[]> = {
  0: QUESTION_TYPES,
  1: ['临床经验', '学习方法', '考试心得', '科研写作'],
  4: ['考点答疑', '题目解析', '复习规划', '报考政策'],
  5: QUESTION_TYPES.slice(0, 4),
};

export const labels: Handlers = {
  'GET /posts/labels': ({ input }) => {
    const pid = input.number('pid');
    return (TITLES[pid] ?? []).map((title, index) => {
      // Parent 4 and the third title give id 43 and `label_id` 143. Ids of neighbouring parents
      // stay apart up to ten titles, and reordering titles changes their ids.
      const id = 10 * pid + index + 1;
      return { id, label_id: 100 + id, title };
    });
  },
};
