/*
 * Checks over real HTTP which requests the preview server turns away. One server on a free port
 * serves all the cases, each giving a path, headers and the expected status.
 */
import { request } from 'node:http';

import { type Preview, startPreview } from './server';

// An empty router replaces the panel, so its bundler and PDF reader are not loaded.
jest.mock('./host/panel/routes', () => ({ panel: new (jest.requireActual('hono').Hono)() }));

let preview: Preview;
beforeAll(async () => {
  // A bundler port makes the server listen for upgrades; the expected answers all come before
  // anything is passed on to it.
  preview = await startPreview({ metroPort: 1 });
});
afterAll(() => preview.close());

const statusOf = (path: string, headers: Record<string, string>) =>
  new Promise((resolve, reject) => {
    request(preview.origin + path, { headers, agent: false }, (response) =>
      resolve(response.resume().statusCode),
    )
      .on('error', reject)
      .end();
  });

/**
 * The destination is a script because opening a document by GET is let through even from another
 * site.
 */
const crossSite = { 'sec-fetch-site': 'cross-site', 'sec-fetch-dest': 'script' };
const socket = { connection: 'upgrade', upgrade: 'websocket' };

test.each([
  ['/preview/backend', { 'sec-fetch-site': 'same-origin' }, 200],
  ['/preview/backend', { host: 'example.com' }, 403],
  ['/preview/backend', crossSite, 403],
  ['/index.web.ts.bundle', crossSite, 403],
  ['/storage/../index.web.ts.bundle', crossSite, 403],
  ['/storage/ecg.jpg', crossSite, 200],
  ['/hot', { ...socket, origin: 'https://example.com' }, 403],
  ['/hot', { ...socket, host: 'example.com' }, 403],
])('%s with %j gets %d', async (path, headers, status) => {
  expect(await statusOf(path, headers)).toBe(status);
});
