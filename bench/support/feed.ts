import { createBackend } from '@preview/backend/backend';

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
