import { fields } from '@/base/fields';
import { Api } from '@/services/api';

import { type LoadOptions, useLoaded } from './useLoaded';

type Subject = Parameters<typeof Api.sharImageAndContent>[0];

/** Content comes with any code but 0. Every other response says that there is none, and the card goes out without. */
async function ask(subject: Subject) {
  const response = await Api.sharImageAndContent(subject);
  const data = response.data.code === 0 ? undefined : response.data.data;
  return { ...response, data: { ...response.data, code: 200, data } };
}

function read(data: unknown) {
  const from = fields(data);
  const image = from.text('image');
  return { title: from.text('text'), ...(image && { thumbImageUrl: image }) };
}

/** The server's title and picture for a mini-program card. */
export const useShareContent = (subject: Subject, options?: LoadOptions) =>
  useLoaded(() => ask(subject), read, options);
