/*
 * Serves the encyclopedia of diseases and medicines: browsing, searching, details and collecting.
 * shelfOf builds the same set of handlers for both kinds, each with its own collection, and the
 * routes connect them to paths. Only diseases add a search history, kept per member in the world.
 */
import { defineCollection } from '../frame/collections';
import { type Call, type Handlers, JsonText, refuse } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { defineState } from '../frame/state';
import { circleSummary } from '../records/circle';
import { flag } from '../records/user';
import { commonDiseases } from '../seed/diseases';
import { diseaseEntries, entryDepartments } from '../seed/encyclopedia';
import { entryIds } from '../seed/ids';
import { medicineEntries } from '../seed/medicines';

/**
 * The part of an entry that the shared code relies on; an entry may lack a department.
 */
type Entry = { id: number; c_name: string; cate_ancestry?: { id: number } };

const searchesOf = defineState(() => new Map<number, string[]>());

/** Newest first. */
const pastSearches = ({ me, world }: Call) => searchesOf(world).get(me.id) ?? ['心肌梗死', '肺炎', '川崎病'];

/** What diseases and medicines have in common; `key` is what their request keys begin with. */
function shelfOf(key: 'disease' | 'medicine', entries: Entry[], collectedIds: number[]) {
  // Made once per shelf, so collected diseases and medicines are kept apart.
  const collection = defineCollection(collectedIds);
  const record = (call: Call, entry: Entry) => ({
    ...entry,
    is_collected: flag(collection.has(call, entry.id)),
  });

  /** The assistant names a department by `cate_id`, the pickers by one of the other two keys. */
  function page(call: Call, fits: (entry: Entry) => boolean) {
    const { input } = call;
    // The first nonzero key wins; when all are 0 there is no department filter.
    const departmentId =
      input.number('cate_id') || input.number('check_info_id') || input.number('check_type');
    // Once a department is named, entries without cate_ancestry drop out.
    const list = entries.filter(
      (entry) => (!departmentId || entry.cate_ancestry?.id === departmentId) && fits(entry),
    );
    return pageOf(list, input, (entry) => record(call, entry));
  }

  return {
    all: (call: Call) => page(call, () => true),
    // An empty name matches every entry, since every string includes the empty one.
    search: (call: Call) => page(call, ({ c_name }) => c_name.includes(call.input.text(`${key}_name`))),
    collected: (call: Call) => page(call, ({ id }) => collection.has(call, id)),
    collect: collection.handler('add', `${key}_id`),
    uncollect: collection.handler('delete', `${key}_id`),
    detail(call: Call) {
      const entry = entries.find(({ id }) => id === call.input.number(`${key}_id`)) ?? refuse('词条不存在');
      // The department's id doubles as a circle id. Without a matching circle, circle_info stays
      // undefined.
      const circle = call.world.circles.get(entry.cate_ancestry?.id ?? 0);
      return new JsonText({ ...record(call, entry), circle_info: circle && circleSummary(circle) });
    },
  };
}

const disease = shelfOf('disease', diseaseEntries, [entryIds.shared + 1, entryIds.shared + 4]);
const medicine = shelfOf('medicine', medicineEntries, [entryIds.shared - 1]);

export const diseases: Handlers = {
  'GET /diseases/list': () => commonDiseases,
  'GET /diseases/search-check-info': () => entryDepartments,
  'GET /diseases/cate-diseases': disease.all,
  'GET /diseases/detail': disease.detail,
  'GET /diseases-collect/diseases': disease.collected,
  'POST /diseases-collect/store': disease.collect,
  'POST /diseases-collect/destroy': disease.uncollect,

  'POST /diseases/search': (call) => {
    const name = call.input.text('disease_name');
    // The Set keeps the first occurrence, so a repeated name moves to the front: searching 肺炎
    // first gives 肺炎, 心肌梗死, 川崎病. The starting names are stored along with a member's first search.
    // An empty name is not recorded.
    if (name) searchesOf(call.world).set(call.me.id, [...new Set([name, ...pastSearches(call)])]);
    return disease.search(call);
  },
  'GET /diseases/search-list': (call) => pageOf(pastSearches(call), call.input, (content) => ({ content })),

  'POST /medicine/search': medicine.search,
  'GET /medicine/detail': medicine.detail,
  'GET /medicine-collect/medicines': medicine.collected,
  'POST /medicine-collect/store': medicine.collect,
  'POST /medicine-collect/destroy': medicine.uncollect,
};
