import { stripVTControlCharacters } from 'node:util';

import type { Page, Request } from '@playwright/test';

/** The browser's own word on a request that failed. Failing requests are the app's to handle. */
const NETWORK_NOISE = /^(Failed to load resource|Refused to execute script from \S+\.bundle)/;

const QUIET_TIME = 350;
/** A spinner never rests, and a silent server never answers. */
const SETTLING_LIMIT = 4000;

const isCode = (request: Request) => /\.(bundle|js)$/.test(new URL(request.url()).pathname);

/** Asks once more, since the browser keeps the body of a refused script to itself. */
async function bundlingError(address: string) {
  const body = await (await fetch(address)).text();
  const message: string = body.startsWith('{')
    ? JSON.parse(body).message
    : 'a file was being changed; try again';
  return `Bundling failed: ${stripVTControlCharacters(message)}`;
}

/** Follows a browser page: what goes wrong in it, and whether it is still busy. */
export function watch(page: Page) {
  const errors: string[] = [];
  const allowed: RegExp[] = [];
  const underWay = new Set<Request>();
  let answeredAt = 0;

  page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
  page.on('console', (line) => {
    if (line.type() === 'error' && !NETWORK_NOISE.test(line.text())) errors.push(line.text());
  });
  page.on('request', (request) => {
    if (request.isNavigationRequest() && request.frame() === page.mainFrame()) underWay.clear();
    if (request.resourceType() !== 'media') underWay.add(request);
  });
  page.on('requestfailed', ended);
  page.on('requestfinished', ended);

  async function ended(request: Request) {
    const answer = isCode(request) ? await request.response().catch(() => null) : null;
    if (answer?.status() === 500) errors.push(await bundlingError(request.url()).catch(String));
    if (underWay.delete(request)) answeredAt = Date.now();
  }

  const drawn = () => page.evaluate(() => document.body.innerHTML).catch(() => undefined);

  async function codeLoaded() {
    while ([...underWay].some(isCode)) await page.waitForTimeout(50);
  }

  /** Waits until all code has come, and until nothing loads or moves, or no answer has come for a few seconds. */
  async function settled() {
    let giveUpAt = Date.now() + SETTLING_LIMIT;
    let quietSince = Date.now();
    let before: string | undefined;
    while (Date.now() - quietSince < QUIET_TIME && Date.now() < giveUpAt) {
      await page.waitForTimeout(80);
      const wasLoadingCode = [...underWay].some(isCode);
      const now = await drawn();
      if (now !== before || underWay.size > 0) quietSince = Date.now();
      quietSince = Math.max(quietSince, answeredAt);
      giveUpAt = Math.max(giveUpAt, (wasLoadingCode ? Date.now() : answeredAt) + SETTLING_LIMIT);
      before = now;
    }
  }

  return {
    errors: () => errors.filter((error) => !allowed.some((pattern) => pattern.test(error))),
    allow: (pattern: RegExp) => void allowed.push(pattern),
    codeLoaded,
    settled,
  };
}
