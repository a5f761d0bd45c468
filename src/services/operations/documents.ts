import { holds, once } from '../once';
import { act, change, get, type Given, post } from '../operation';

const datumKeys = {
  title: 'title',
  ext: 'ext',
  size: 'size',
  price: 'price',
  download_url: 'downloadUrl',
  security_level: 'securityLevel',
  cate_id: 'cateId',
  check_info_id: 'topicType',
} as const;

export const datumSelectCateList = get('/api/1.0/datum/cates');
/** The documents of a category, or all. */
export const datumSelectSearchList = get('/api/1.0/datum/index', { cate_id: ['cateId', ''], page: 'page' });
/** The newest documents. */
export const datumNewes = get('/api/1.0/datum/newest', { cate_id: ['cateId', ''], page: 'page' });
export const newestDownload = get('/api/1.0/datum/newest-download', {
  cate_id: ['cateId', ''],
  page: 'page',
});
export const datumSearch = post('/api/1.0/datum/search', {
  name: 'name',
  cate_id: ['cateId', ''],
  check_info_id: ['check_info_id', ''],
  page: 'page',
});
export const datumDetails = get('/api/1.0/datum/detail', { id: 'id' });
/** The `download_url`; for a document that is still to be paid, the order for WeChat Pay instead. */
export const datumDownLoadUrl = get('/api/1.0/datum/download-url', { datum_id: 'datumId' });
/** `status` is 1 once the member has paid for the document. */
export const datumOrderStatus = get('/api/1.0/datum/order-status', { datum_id: 'id' });
/** `status` is 1 once the member has unlocked the document by sharing it. */
export const datumCheckShareStatus = get('/api/1.0/datum/share-status', { datum_id: 'datum_id' });
export const datumSetShareStatus = post('/api/1.0/datum/share-status', { datum_id: 'datum_id' });
/** Collects a document. */
export const collectSource = act('/api/1.0/datum/collect', { id: 'id' });
export const cancelCollectSource = act('/api/1.0/datum/un-collect', { id: 'id' });
/** The documents that the member has collected. */
export const myCollect = get('/api/1.0/datum/my-collect', { page: 'page' });
/** The documents that the member has downloaded. */
export const datumIndexDownload = get('/api/1.0/datum/download-list', { page: 'page' });
/** The member's own uploads; -3 as `status` or `securityLevel` means any. */
export const datumMine = get(
  '/api/1.0/datum/mine',
  ({ status, ...args }: Given<'title' | 'status' | 'securityLevel' | 'page'>) => ({
    status,
    security_level: args.securityLevel,
    ...args,
  }),
);
/** `securityLevel` 0 is public, 1 private, 2 paid. */
export const datumCreate = once(change('/api/1.0/datum/create', datumKeys), {
  newest: () => datumMine({ title: '全部', status: -3, securityLevel: -3, page: 1 }),
  isSame: (row, { title, size }) => holds(row.text('title'), title) && holds(row.text('size'), size),
});
export const datumUpdate = change('/api/1.0/datum/update', { id: 'id', ...datumKeys });
export const datumCircleList = get('/api/1.0/datum/circle', {
  check_info_id: 'topicType',
  type: 'type',
  page: 'page',
});
export const datumEmailsPost = act('/api/1.0/datum/send-to-mail', { guide_id: 'guide_id', email: 'email' });

export const guideSelectCateList = get('/api/1.0/guide/cates');
/** The guidelines of a category or a creator: `rule` 0 newest first, 1 most popular first. */
export const guideSelectSearchList = get('/api/1.0/guide/index', {
  rule: 'rule',
  cate_id: ['cateId', ''],
  creator_id: ['creatorId', ''],
  page: 'page',
});
export const guideSelectCreateorList = get('/api/1.0/guide/creators', { page: 'page' });
export const guideSearch = post('/api/1.0/guide/search', { name: 'name', page: 'page' });
export const guideDetails = get('/api/1.0/guide/detail', { id: 'id' });
export const guideCollectPost = act('/api/1.0/guide/collect', { id: 'id' });
export const cancelGuideCollect = act('/api/1.0/guide/un-collect', { id: 'id' });
export const guideEmailsPost = act('/api/1.0/guide/send-to-mail', { guide_id: 'guide_id', email: 'email' });

export const pathSelectCateList = get('/api/1.0/pathway/cates');
/** The clinical pathways of a category. */
export const pathSelectSearchList = get('/api/1.0/pathway/index', { cate_id: ['cateId', ''], page: 'page' });
export const pathSearch = post('/api/1.0/pathway/search', { name: 'name', page: 'page' });
export const pathDetails = get('/api/1.0/pathway/detail', { id: 'id' });
export const pathCollectPost = act('/api/1.0/pathway/collect', { id: 'id' });
export const cancelPathCollect = act('/api/1.0/pathway/un-collect', { id: 'id' });
export const pathEmailsPost = act('/api/1.0/pathway/send-to-mail', { guide_id: 'guide_id', email: 'email' });
