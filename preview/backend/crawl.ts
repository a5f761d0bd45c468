// For tests: asks the backend for all that it can tell, without knowing any one operation.
import { accounts } from '../accounts';
import { areas } from './areas';
import { tableOf } from './frame/api';
import { JsonText, Refusal, WithMore } from './frame/handlers';
import { isRecord, readInput, type Sent } from './frame/input';
import { chapterIds as courseChapterIds, courseIds } from './seed/courses';
import { bankIds, chapterIds, documentIds, entryIds, postIds, topicIds } from './seed/ids';
import { findMember } from './world/members';
import type { World } from './world/world';

const upTo = (count: number) => Array.from({ length: count }, (_, index) => index);

/** The values that are tried for a key, once an operation has been seen to read it. */
function valuesByKey(world: World): Record<string, unknown[]> {
  const circles = [...world.circles.keys()];
  return {
    type: [...upTo(10), 16, 17, 99, 200],
    check_type: circles,
    check_info_id: circles,
    topicType: Object.values(bankIds),
    post_id: Object.values(postIds),
    question_id: [postIds.question],
    topic_id: Object.values(topicIds),
    user_id: [1, accounts.certified.id, accounts.main.id],
    id: [documentIds.locked],
    page: [2, 3],
    disease_id: Object.values(entryIds),
    course_id: Object.values(courseIds),
    kc_course_id: Object.values(courseIds),
    kc_directory_id: Object.values(courseChapterIds),
    chapter_id: [chapterIds.circulation, chapterIds.begun],
  };
}

/** One record of a response. `key` is the field that holds it, alone or in a list. */
export type Found = { operation: string; key: string; record: Sent };

function* recordsIn(value: unknown, key: string): Generator<Omit<Found, 'operation'>> {
  if (value instanceof JsonText) yield* recordsIn(value.value, key);
  else if (value instanceof WithMore) yield* recordsIn(value.fields, key);
  else if (Array.isArray(value)) for (const item of value) yield* recordsIn(item, key);
  else if (isRecord(value)) {
    yield { key, record: value };
    for (const [field, inner] of Object.entries(value)) yield* recordsIn(inner, field);
  }
}

/** Every record that the certified account is sent by an operation that reads. */
export function crawl(world: World) {
  const me = findMember(world, accounts.certified.id);
  const values = valuesByKey(world);
  const found: Found[] = [];

  for (const [operation, handler] of tableOf(areas)) {
    if (!/^GET |search/.test(operation) || operation.includes('delete')) continue;

    const ask = (sent: Sent, triedKeys: string[]) => {
      const read = new Set<string>();
      const watched = new Proxy(sent, { get: (_, key: string) => (read.add(key), sent[key]) });
      try {
        const data = handler({ input: readInput(watched), me, world });
        for (const each of recordsIn(data, 'data')) found.push({ operation, ...each });
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
      }
      const newKeys = [...read].filter((key) => !triedKeys.includes(key));
      for (const key of newKeys)
        for (const value of values[key] ?? []) ask({ ...sent, [key]: value }, [...triedKeys, ...newKeys]);
    };
    ask({}, []);
  }
  return found;
}
