import { change, get, post } from '../operation';

export const illnessSearch = post('/api/1.0/diseases/search', {
  disease_name: 'disease_name',
  check_type: ['check_type', ''],
  page: ['page', '1'],
  cate_id: ['cate_id', ''],
});
export const illnessSearch_medicine = post('/api/1.0/medicine/search', {
  medicine_name: 'medicine_name',
  page: 'page',
});
/** The diseases of a category or a department. */
export const illnessSearchCaseList = get('/api/1.0/diseases/cate-diseases', {
  cate_id: ['cate_id', ''],
  check_info_id: ['checkType', ''],
  page: 'page',
});
/** The departments by which diseases can be narrowed. */
export const illnessCaseSearch = get('/api/1.0/diseases/search-check-info');
export const illnessRecommendList = get('/api/1.0/diseases/list', {
  type: ['type', '1'],
  check_type: ['id', ''],
});
/** The member's latest searches for diseases. */
export const queryHistoryTop5 = get('/api/1.0/diseases/search-home-list');
export const queryHistoryTop5_medicine = get('/api/1.0/medicine/search-home-list');
export const illnessHistoryList = get('/api/1.0/diseases/search-list', { page: 'page' });
/** The response's data is JSON text, not a record; so is that of a medicine. */
export const illnessDetails = get('/api/1.0/diseases/detail', { disease_id: 'id' });
export const illnessDetails_medicine = get('/api/1.0/medicine/detail', { medicine_id: 'id' });
/** The posts about a disease. */
export const clinicDetails = get('/api/1.0/diseases/posts', { disease_id: 'id', type: 'type', page: 'page' });
export const clinicDetails_medicine = get('/api/1.0/medicine/posts', {
  medicine_id: 'id',
  type: 'type',
  page: 'page',
});
export const illnessCollectPost = change('/api/1.0/diseases-collect/store', { disease_id: 'disease_id' });
export const cancelIllnessCollect = change('/api/1.0/diseases-collect/destroy', { disease_id: 'disease_id' });
export const illnessCollectPost_medicine = change('/api/1.0/medicine-collect/store', {
  medicine_id: 'medicine_id',
});
export const cancelIllnessCollect_medicine = change('/api/1.0/medicine-collect/destroy', {
  medicine_id: 'medicine_id',
});
export const illnessCollectList = get('/api/1.0/diseases-collect/diseases', {
  cate_id: 'cate_id',
  page: 'page',
});
export const illnessCollectList_medicine = get('/api/1.0/medicine-collect/medicines', { page: 'page' });
