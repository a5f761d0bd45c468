/*
 * Checks that the records in the backend's responses agree with each other. The first tests take
 * one kind of record at a time, open the page of each id that the crawl met, and compare a few
 * fields with what was met elsewhere. The second tests look at fields that name a circle or a
 * member by id and expect that one to exist. Both read the same list of finds, gathered once while
 * the module loads.
 */
import { accounts } from '../accounts';
import { DISSOLVED_CIRCLE } from './areas/hub';
import { createBackend } from './backend';
import { crawl, type Found } from './crawl';
import { isRecord } from './frame/input';
import { tokenOf } from './world/members';

const backend = createBackend();
const found = crawl(backend.world);

/**
 * Looks for the keys only, so a field that holds null or an empty string still counts as a sign.
 */
const has =
  (...fields: string[]) =>
  ({ record }: Found) =>
    fields.every((field) => field in record);

/**
 * Goes by the key that the crawl noted for a record, whatever fields the record has.
 */
const under =
  (...keys: string[]) =>
  ({ key }: Found) =>
    keys.includes(key);

/**
 * Each page is fetched with the certified account's token, so fields that depend on the viewer are
 * seen as that member sees them.
 */
async function open(address: string) {
  const headers = { Authorization: `Bearer ${tokenOf(accounts.certified)}` };
  const { data } = await (await backend.app.request(`/api/1.0${address}`, { headers })).json();
  // A disease comes as JSON text.
  return typeof data === 'string' ? JSON.parse(data) : data;
}

/**
 * Follows a dotted path one key at a time: 'profile.avatar.id' goes through profile and avatar to
 * id. Once a step is not a record the result is undefined and nothing throws, which covers members
 * without an avatar.
 */
const valueAt = (record: unknown, path: string) =>
  path.split('.').reduce((value, key) => (isRecord(value) ? value[key] : undefined), record);

/** How a kind is told in any response, the operation of its own page, and the fields that must agree. */
const kinds: [kind: string, signs: ((each: Found) => boolean)[], address: string, fields: string[]][] = [
  ['post', [has('check_type', 'like_count')], '/post/detail?post_id=', ['type', 'content', 'user_id']],
  [
    'group',
    [has('circle_type'), under('check_info', 'circle_info', 'department_relation')],
    '/circle/detail?check_type=',
    ['title', 'name', 'page', 'user_count'],
  ],
  ['member', [has('profile')], '/user/profile?user_id=', ['profile.nickname', 'profile.avatar.id']],
  ['document', [has('ext', 'download_url')], '/datum/detail?id=', ['title', 'ext', 'size']],
  ['course', [has('cover', 'price')], '/kc/course-detail?course_id=', ['title', 'price']],
  ['test question', [has('test_options')], '/post/detail?chapter_id=&post_id=', ['content', 'test_correct']],
  ['topic', [has('template_type')], '/topic/detail?topic_id=', ['title', 'check_type']],
  ['disease', [under('post_diseases')], '/diseases/detail?disease_id=', ['c_name']],
];

test.each(kinds)('a %s is the same wherever it is met', async (_, signs, address, fields) => {
  // The author of an anonymous post has the id 0.
  const met = found.filter((each) => each.record.id && signs.some((isSign) => isSign(each)));
  // An id met in many responses is opened once.
  const ids = [...new Set(met.map(({ record }) => record.id))];
  // The id is glued to the end of the address, so an address in the table above must end with the
  // parameter that takes it.
  const own = new Map(await Promise.all(ids.map(async (id) => [id, await open(address + id)] as const)));

  // A field passes if the met record lacks it or has the same value as the own page. includes
  // compares objects by identity, and two parsed or separately built objects would never match, so
  // the paths in the table have to lead to plain values.
  const differences = met.flatMap(({ operation, record }) =>
    fields
      .filter((field) => ![undefined, valueAt(own.get(record.id), field)].includes(valueAt(record, field)))
      .map((field) => `${field} of ${record.id} in ${operation}`),
  );
  // Without this, signs that match nothing would leave no differences, and the test would pass
  // with nothing compared.
  expect(ids.length).toBeGreaterThan(1);
  // The Set reports a difference once for an operation, even if the record was met there several
  // times.
  expect([...new Set(differences)]).toEqual([]);
});

const { circles, members } = backend.world;

// The dissolved circle is listed beside the world's own circles, so records may go on naming it.
test.each([
  [
    'group',
    ['check_type', 'check_info_id', 'circle_id', 'tag_check_info_id'],
    [...circles.keys(), DISSOLVED_CIRCLE],
  ],
  ['member', ['user_id', 'creator_id'], [...members.keys()]],
])('a %s that a record names by its id exists', (_, fields, known) => {
  // Number lets an id written as text, such as '12', match the number 12. A missing field, an
  // empty string, 0 and text that is no number come out as NaN or 0 and are skipped, as they name
  // nothing.
  const unknown = found.flatMap(({ operation, record }) =>
    fields
      .filter((field) => Number(record[field]) && !known.includes(Number(record[field])))
      .map((field) => `${field} ${record[field]} in ${operation}`),
  );
  expect([...new Set(unknown)]).toEqual([]);
});
