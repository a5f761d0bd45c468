/*
 * Serves two shelves of medical documents, guidelines and pathways, with the same search, detail
 * and collecting under different paths. `shelfOf` builds the common handlers and a `page` function
 * for each shelf. The index operations differ, so they are written out below and filter their own
 * list before handing it to that `page`.
 */
import { defineCollection } from '../frame/collections';
import { type Call, type Handlers, refuse } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { circleSummary } from '../records/circle';
import { flag } from '../records/user';
import {
  type Guide,
  guidelineDepartments,
  guidelines,
  issuers,
  pathwayCategories,
  pathways,
} from '../seed/guidelines';
import { pdf, pictures } from '../seed/media';
import { DAY, timeText } from '../world/time';

/** What guidelines and pathways have in common, each below its own path. */
function shelfOf(path: 'guide' | 'pathway', guides: Guide[]) {
  // Made anew for each shelf, so that a guideline and a pathway with the same id are not collected
  // together.
  const collection = defineCollection();

  // The date is counted back from the moment of the request, so a guide with `daysOld` 3 is three
  // days old whenever it is asked for.
  const record = (call: Call, guide: Guide) => ({
    id: guide.id,
    title: guide.title,
    subject: guide.subject,
    date: timeText(Date.now() - guide.daysOld * DAY),
    creators: guide.issuers,
    views: guide.views,
    size: guide.size,
    download_url: pdf.url,
    is_collected: flag(collection.has(call, guide.id)),
  });

  const page = (call: Call, list: Guide[]) => pageOf(list, call.input, (guide) => record(call, guide));

  const handlers: Handlers = {
    // An empty name matches all titles, and the search then gives the whole shelf.
    [`POST /${path}/search`]: (call: Call) =>
      page(
        call,
        guides.filter(({ title }) => title.includes(call.input.text('name'))),
      ),
    [`GET /${path}/detail`]: (call: Call) =>
      record(call, guides.find(({ id }) => id === call.input.number('id')) ?? refuse('内容不存在')),
    [`POST /${path}/collect`]: collection.handler('add', 'id'),
    [`POST /${path}/un-collect`]: collection.handler('delete', 'id'),
  };
  return { page, handlers };
}

const guidelineShelf = shelfOf('guide', guidelines);
const pathwayShelf = shelfOf('pathway', pathways);

export const guidelinesAndPathways: Handlers = {
  ...guidelineShelf.handlers,
  ...pathwayShelf.handlers,

  'GET /guide/cates': () => guidelineDepartments,
  'GET /guide/creators': ({ input }) => pageOf(issuers, input, (issuer) => issuer, 12),

  'GET /guide/index': (call) => {
    const [categoryId, issuerId] = [call.input.number('cate_id'), call.input.number('creator_id')];
    // An id of 0 switches its condition off; with both ids given, a guide must meet both.
    const list = guidelines.filter(
      (guide) =>
        (!categoryId || guide.categoryId === categoryId) &&
        (!issuerId || guide.issuers.some(({ id }) => id === issuerId)),
    );
    // Sorting in place is harmless to the seed, because `filter` has made a new array. Without a
    // `rule` the order of the seed remains.
    if (call.input.number('rule')) list.sort((one, other) => other.views - one.views);
    return guidelineShelf.page(call, list);
  },

  'GET /pathway/cates': () =>
    pathwayCategories.map(({ id, name, conditions }) => ({ id, name, articles_count: conditions.length })),

  'GET /pathway/index': (call) => {
    const category =
      pathwayCategories.find(({ id }) => id === call.input.number('cate_id')) ?? refuse('分类不存在');
    // A category without a circle looks up id 0. When no circle is found, `circle_info` is
    // undefined and the list is still given.
    const circle = call.world.circles.get(category.circleId ?? 0);
    return {
      cate: { id: category.id, name: category.name, circle_info: circle && circleSummary(circle) },
      list: pathwayShelf.page(
        call,
        pathways.filter(({ categoryId }) => categoryId === category.id),
      ),
    };
  },

  'GET /game-test/share-text': () => ({ text: '一起来 Vesko 学医学', image: pictures.notes.url }),
};
