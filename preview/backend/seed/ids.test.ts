/*
 * Guards the seeds against ids given twice, one kind of record at a time. Kinds that are looked up
 * together are joined into one list first, because their ids must differ across the sources too.
 */
import { createWorld } from '../world/world';
import { seedCircles, seedTopics } from './circles';
import { seedComments } from './comments';
import { seedDocuments } from './documents';
import { articleIds } from './ids';
import { seedMembers } from './members';
import { personalOpinions, withPersonalPosts } from './personal';
import { seedPosts } from './posts';

const now = Date.now();
const posts = seedPosts(now);
const { questions } = createWorld().tests;
const articles = Object.values(articleIds).map((id) => ({ id }));

// The world keeps records by id, so of two with the same one the first would be lost without a word.
test.each<[string, { id: number }[]]>([
  ['members', seedMembers()],
  ['circles', seedCircles()],
  ['topics', seedTopics()],
  ['documents', seedDocuments(now)],
  ['comments', [...seedComments(posts, now), ...personalOpinions(posts, now)]],
  ['records that a `post_id` names', [...withPersonalPosts(posts, now), ...questions.values(), ...articles]],
])('no two seeded %s have the same id', (_, records) => {
  // `indexOf` finds the first place of an id, so just the repeats remain: 5, 7, 5 leaves 5. A
  // failure thus shows the clashing ids.
  const ids = records.map(({ id }) => id);
  expect(ids.filter((id, place) => ids.indexOf(id) !== place)).toEqual([]);
});
