/*
 * Runs the document library: browsing, searching, uploading, collecting, sharing and paid
 * downloads. Each document carries lists of member ids for who collected, shared, bought or
 * downloaded it, and most status and list routes just read one of them. Asking for the download of
 * an unpaid document returns an order instead of an address; the notify route then marks the buyer
 * on the document, and the next download request succeeds. The status route can lag behind that
 * payment on purpose.
 */
import { type Call, type Handler, type Handlers, refuse, withoutToken } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { defineState } from '../frame/state';
import { defineSwitch } from '../frame/switches';
import { documentRecord } from '../records/document';
import { orderRecord } from '../records/order';
import { flag } from '../records/user';
import { documentCategories } from '../seed/documents';
import {
  APPROVED,
  documentsOf,
  findDocument,
  type LibraryDocument,
  listedDocuments,
  PRIVATE,
  UNDER_REVIEW,
} from '../world/documents';
import { rewardOrders } from '../world/rewards';
import { newestFirst } from '../world/time';

/**
 * While this is on, notify leaves orders unpaid and marks no buyer.
 */
const settlesNoOrder = defineSwitch('ordersNeverSettle', '资料订单一直查不到已支付');

/**
 * `asked` counts the status requests made since the order was paid.
 */
type Order = { id: number; document: LibraryDocument; buyerId: number; isPaid: boolean; asked: number };

const ordersOf = defineState((): Order[] => []);

const PER_PAGE = 50;
/**
 * Sent by the caller's own list as a filter value that matches everything.
 */
const ANY = -3;
const MOST_DOWNLOADED = 2;
/** So many times a paid order is still reported as unpaid. */
const SETTLING_ASKS = 2;

const pageOfDocuments = (call: Call, list: LibraryDocument[], perPage = PER_PAGE) =>
  pageOf(list, call.input, (document) => documentRecord(call, document), perPage);

/** The listed documents of the category and of the group that the call names, if it does. */
function narrowed({ input, world }: Call) {
  // An id of 0 leaves that filter out.
  const [categoryId, circleId] = [input.number('cate_id'), input.number('check_info_id')];
  return listedDocuments(world).filter(
    (document) =>
      (!categoryId || document.categoryIds.includes(categoryId)) &&
      (!circleId || document.circleId === circleId),
  );
}

/**
 * Sorts a copy, because sort works in place and would reorder the caller's array.
 */
const byMost = (key: 'downloads' | 'lastDownloadAt', list: LibraryDocument[]) =>
  [...list].sort((one, other) => other[key] - one[key]);

/**
 * `datum_id` takes precedence; `id` counts only when that is 0.
 */
const namedDocument = ({ input, world }: Call) =>
  findDocument(world, input.number('datum_id') || input.number('id'));

/**
 * Names the document fields that hold member ids, so one function can serve all four.
 */
type Mark = 'collectedBy' | 'sharedBy' | 'boughtBy' | 'downloadedBy';

function mark(document: LibraryDocument, kind: Mark, memberId: number) {
  // Adds a member at most once, which makes repeated requests harmless.
  if (!document[kind].includes(memberId)) document[kind].push(memberId);
}

const statusOf =
  (kind: Mark): Handler =>
  (call) => ({ status: flag(namedDocument(call)[kind].includes(call.me.id)) });

/**
 * Goes through documentsOf rather than the listed ones, so a marked document can still appear here
 * when it is not listed.
 */
const listOf =
  (kind: Mark): Handler =>
  (call) =>
    pageOfDocuments(
      call,
      documentsOf(call.world).filter((document) => document[kind].includes(call.me.id)),
    );

const namedOrder = ({ input, world }: Call) =>
  ordersOf(world).find(({ id }) => id === input.number('order_id')) ?? refuse('订单不存在');

function newOrder({ me, world }: Call, document: LibraryDocument) {
  const id = world.nextId();
  // Holds the document object itself, so that notify can mark the buyer on it without another
  // lookup.
  ordersOf(world).push({ id, document, buyerId: me.id, isPaid: false, asked: 0 });
  return orderRecord(id, document.price, '/order/notify');
}

/** The fields that the upload form sets. */
function formFields({ input }: Call) {
  // Both checks run before any field is returned, so a refused form leaves a document untouched.
  if (!input.has('download_url')) refuse('请上传文件');
  if (!input.has('cate_id')) refuse('请选择分类');
  // The query is cut from the address: `a.pdf?token=5` is stored as `a.pdf`. The download route
  // appends its own query, and a kept one would end up doubled.
  return {
    title: input.text('title'),
    ext: input.text('ext'),
    size: input.number('size'),
    price: input.number('price'),
    url: input.text('download_url').replace(/\?.*/, ''),
    securityLevel: input.number('security_level'),
    circleId: input.number('check_info_id'),
  };
}

export const documents: Handlers = {
  'GET /datum/cates': ({ world }) =>
    documentCategories.map((category) => ({
      ...category,
      datum_count: listedDocuments(world).filter(({ categoryIds }) => categoryIds.includes(category.id))
        .length,
    })),

  'GET /datum/index': (call) => pageOfDocuments(call, narrowed(call)),
  'GET /datum/newest': (call) => pageOfDocuments(call, newestFirst(narrowed(call))),
  'GET /datum/newest-download': (call) => pageOfDocuments(call, byMost('lastDownloadAt', narrowed(call))),

  'GET /datum/circle': (call) => {
    const list = narrowed(call);
    return pageOfDocuments(
      call,
      call.input.number('type') === MOST_DOWNLOADED ? byMost('downloads', list) : newestFirst(list),
      10,
    );
  },

  'POST /datum/search': (call) =>
    pageOfDocuments(
      call,
      narrowed(call).filter(({ title }) => title.includes(call.input.text('name'))),
    ),

  'GET /datum/my-collect': listOf('collectedBy'),
  'GET /datum/download-list': listOf('downloadedBy'),

  'GET /datum/mine': (call) => {
    // True when the request holds ANY or exactly the document's value. With status -3 and a
    // security_level of 1, only the level narrows the list.
    const fits = (key: string, value: number) => [ANY, value].includes(call.input.number(key));
    const own = documentsOf(call.world).filter(
      ({ uploaderId, status, securityLevel }) =>
        uploaderId === call.me.id && fits('status', status) && fits('security_level', securityLevel),
    );
    return pageOfDocuments(call, newestFirst(own));
  },

  'GET /datum/detail': (call) => documentRecord(call, namedDocument(call)),

  'POST /datum/collect': (call) => mark(namedDocument(call), 'collectedBy', call.me.id),
  'POST /datum/un-collect': (call) => {
    const document = namedDocument(call);
    // Puts a new array in place; a member who had not collected the document changes nothing.
    document.collectedBy = document.collectedBy.filter((id) => id !== call.me.id);
  },

  'GET /datum/share-status': statusOf('sharedBy'),
  'POST /datum/share-status': (call) => mark(namedDocument(call), 'sharedBy', call.me.id),

  'GET /datum/download-url': (call) => {
    const { me, world } = call;
    const document = namedDocument(call);
    // Nothing is owed for a free document, one's own upload or one already bought.
    const isOwed = document.price > 0 && document.uploaderId !== me.id && !document.boughtBy.includes(me.id);
    if (isOwed) return newOrder(call, document);

    // Must come before mark, which adds the member and would make this test fail every time. A
    // member therefore raises the count once, however often they download.
    if (!document.downloadedBy.includes(me.id)) document.downloads++;
    mark(document, 'downloadedBy', me.id);
    // Unlike the count, this moves with every download.
    document.lastDownloadAt = Date.now();
    return { download_url: `${document.url}?token=${world.nextId()}` };
  },

  'GET /datum/order-status': statusOf('boughtBy'),

  /** Called by the host's stand-in, in WeChat's place. */
  'GET /order/notify': withoutToken((call) => {
    const order = namedOrder(call);
    order.isPaid = !settlesNoOrder(call.world);
    // Uses the buyer stored in the order, because this route runs without a member's token.
    if (order.isPaid) mark(order.document, 'boughtBy', order.buyerId);
  }),

  /** Also for a reward. */
  'GET /order/status': (call) => {
    // Rewards are looked up first, since namedOrder would refuse an id that belongs to one.
    const reward = rewardOrders(call.world).find(({ id }) => id === call.input.number('order_id'));
    if (reward) return { status: flag(reward.isPaid) };
    const order = namedOrder(call);
    // The count rises only once the order is paid, as && stops earlier otherwise. After payment
    // the first and second requests still say unpaid (1 > 2 and 2 > 2 fail), and the third says
    // paid.
    return { status: flag(order.isPaid && ++order.asked > SETTLING_ASKS) };
  },

  'POST /datum/create': (call) => {
    const { input, me, world } = call;
    // Runs first, so a refused form uses up no id.
    const sent = formFields(call);
    // A private document is approved at once, any other waits for review. lastDownloadAt 0 places
    // it last among the newest downloads.
    const document: LibraryDocument = {
      ...sent,
      id: world.nextId(),
      categoryIds: [input.number('cate_id')],
      uploaderId: me.id,
      pages: 0,
      status: sent.securityLevel === PRIVATE ? APPROVED : UNDER_REVIEW,
      reason: '',
      downloads: 0,
      createdAt: Date.now(),
      lastDownloadAt: 0,
      collectedBy: [],
      sharedBy: [],
      boughtBy: [],
      downloadedBy: [],
    };
    documentsOf(world).push(document);
    return documentRecord(call, document);
  },

  'POST /datum/update': (call) => {
    const document = namedDocument(call);
    if (document.uploaderId !== call.me.id) refuse('只能修改自己上传的资料', 403);
    // Has to be read before the assignment below changes the fields of the document.
    const wasListed = listedDocuments(call.world).includes(document);
    // Overwrites only the form's fields; counts, marks and the creation time stay.
    Object.assign(document, formFields(call));
    // Only the first category is replaced; further ones remain.
    document.categoryIds[0] = call.input.number('cate_id');
    // A document that was listed keeps its status through an edit. One that was not gets its
    // status afresh from the new security level.
    if (!wasListed) document.status = document.securityLevel === PRIVATE ? APPROVED : UNDER_REVIEW;
  },
};
