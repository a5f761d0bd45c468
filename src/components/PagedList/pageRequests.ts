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

/** The pages from one number to another, or `undefined` if one of them does not come. */
export async function fetchPages<Item, Params>(
  options: PagedListOptions<Item, Params>,
  { method, params }: Asked<Params>,
  [from, to]: readonly [number, number],
) {
  const source = { ...options, requestMethod: method };
  const pages = await Promise.all(
    Array.from({ length: to - from + 1 }, (_, index) =>
      fetchItems<Item, Params>(source, { ...params, page: from + index }),
    ),
  );
  const loaded = pages.filter((items) => typeof items !== 'string');
  return loaded.length === pages.length ? loaded : undefined;
}
