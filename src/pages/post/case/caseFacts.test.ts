/*
 * Checks the edge cases of the caseFacts helpers on posts built by Post.parseJson.
 */
import { Post } from '@/models/Post';

import { departmentsOf, editDateOf, labelOf } from './caseFacts';

// Either kind of semicolon ends a label. A leading one gives '' and a missing one undefined, which
// StructuredText tells apart.
test.each([
  ['罕见病；病程长', '罕见病'],
  ['甲;乙；丙', '甲'],
  ['；乙', ''],
  ['没有分号', undefined],
])('the label of "%s" is %j', (specificity_introduction, label) => {
  expect(labelOf(Post.parseJson({ extend: { specificity_introduction } }))).toBe(label);
});

test.each([
  ['2021-03-05 10:00:00', '2021年03月05日'],
  ['', ''],
])('a case of "%s" was edited on "%s"', (created_at, date) => {
  expect(editDateOf(Post.parseJson({ created_at }))).toBe(date);
});

test('a case without departments belongs to its group', () => {
  expect(departmentsOf(Post.parseJson({ circle_info: { title: '儿科' } }))).toEqual(['儿科']);
});
