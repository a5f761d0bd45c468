import type { TestBank } from '@/models/TestBank';

/** A bank for one year of medical school: its tests are drawn from a single subject. */
export const isGradeBank = ({ name }: TestBank) => name.includes('年级');

/** The same, as papers and invitations tell it: by a short name such as "大二". */
export const isCollegeYear = ({ wrongBookName }: TestBank) => /^大.$/.test(wrongBookName);

/** The postgraduate banks rank their mock exams by score, the others by right answers. */
export const ranksByScore = ({ id }: TestBank) => [5, 6, 7].includes(Number(id));
