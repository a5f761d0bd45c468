import { fields, isRecord } from '@/base/fields';
import { Api } from '@/services/api';

import { type LoadOptions, useLoaded } from './useLoaded';

type Subject = Parameters<typeof Api.sharImageAndContent>[0];

/** This operation succeeds with any code but 0. */
async function ask(subject: Subject) {
  const response = await Api.sharImageAndContent(subject);
  const { code, data } = response.data;
  return code !== 0 && isRecord(data) ? { ...response, data: { ...response.data, code: 200 } } : response;
}

function read(data: unknown) {
  const from = fields(data);
  const image = from.text('image');
  return { title: from.text('text'), ...(image && { thumbImageUrl: image }) };
}

/** The server's title and picture for a mini-program card. */
export const useShareContent = (subject: Subject, options?: LoadOptions) =>
  useLoaded(() => ask(subject), read, options);
