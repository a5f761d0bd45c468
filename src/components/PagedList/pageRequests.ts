import { type ApiResponse, RequestFailure, succeeded } from '@/services/response';

import type { PagedListOptions } from './PagedListLoader';

/** Which rows are asked for. */
export interface Asked<Params> {
  method: (params: Params) => Promise<ApiResponse>;
  params: Params & object;
}

export const isSame = <Params>(one: Asked<Params>, other?: Asked<Params>) =>
  one.method === other?.method && fingerprint(one.params) === fingerprint(other.params);

/** Stands for the parameters, whatever their order. */
export const fingerprint = (params: object) =>
  JSON.stringify(Object.entries(params).sort(([one], [other]) => (one < other ? -1 : 1)));

export async function fetchItems<Item, Params>(
  { requestMethod, handleData, handleAsyncData }: PagedListOptions<Item, Params>,
  params: Params,
): Promise<readonly Item[] | 'refused' | 'failed'> {
  try {
    const response = await requestMethod(params);
    if (!succeeded(response)) return 'refused';
    const convert = handleAsyncData ?? handleData;
    const items = convert ? await convert(response.data.data) : response.data.data;
    return Array.isArray(items) ? items : 'failed';
  } catch (error) {
    if (!(error instanceof RequestFailure)) console.warn('A page of a list could not be read.', error);
    return 'failed';
  }
}
