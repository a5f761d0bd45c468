import { IllnessCase } from '@/models/IllnessCase';
import type { Post } from '@/models/Post';

const noFindings = new IllnessCase();

/** Empty for a post that is no case. */
export const findingsOf = (post: Post) => post.illnessCaseExtend ?? noFindings;

/** Never empty: a case that names no department belongs to its group, if it has one. */
export function departmentsOf({ department_relation: named, dakaInfo }: Post) {
  return named.length > 0 ? named.map(({ name }) => name) : [dakaInfo.dakaName || '无科室'];
}

/** The introduction up to its first semicolon, if it has one. */
export const labelOf = (post: Post) => /^([^;；]*)[;；]/.exec(post.specificity_introduction)?.[1];

/** "2021年03月05日" */
export const editDateOf = (post: Post) => post.createdAt.replace(/^(\d+)-(\d+)-(\d+).*/, '$1年$2月$3日');
