import { createBackend } from '@preview/backend/backend';

import type { Phone } from './bench';

/** The backend's recommend feed, over and over until it is that long. */
export async function feedOf(length: number, origin = 'http://localhost') {
  const { app } = createBackend();
  const { token } = await (await app.request('/preview/session/certified')).json();
  const records: object[] = [];
  for (let round = 0; records.length < length; round++) {
    const answer = await app.request(`${origin}/api/1.0/post/recommend?rule=0&page=${(round % 4) + 1}`, {
      headers: { Authorization: `Bearer ${token}` },
    });
    records.push(...(await answer.json()).data.data);
  }
  return records.slice(0, length).map((record, index) => ({ ...record, id: index + 1 }));
}

/** Makes the first page of a list of posts hold `count` of that feed. Later pages are empty. */
export async function serveFeed({ page, origin }: Phone, operation: RegExp, count: number) {
  const records = await feedOf(count, origin);
  await page.route(operation, (route) => {
    const isFirst = new URL(route.request().url()).searchParams.get('page') === '1';
    return route.fulfill({ json: { code: 200, data: { data: isFirst ? records : [] } } });
  });
}
