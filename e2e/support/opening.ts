// For the journeys that open many pages in turn.
import { expect, type Page, type Request } from '@playwright/test';

/** A page that has asked nothing for this long has no next request in hand. */
const QUIET_MS = 100;
const OPENING_LIMIT_MS = 30_000;

/** Watches from inside the browser, because a page may leave again at once: when a right is missing, say. */
export const openByPush = (page: Page, path: string, address: string) =>
  page.evaluate(
    (wanted) =>
      new Promise<boolean>((resolve) => {
        const views = () => [...document.querySelectorAll(`[data-testid="page:${wanted.path}"]`)];
        function look() {
          // A page that would lose something asks before a tab takes its place.
          [...document.querySelectorAll('button')].find(({ textContent }) => textContent === '退出')?.click();
          if (views().some((view) => view.checkVisibility({ visibilityProperty: true }))) end(true);
        }
        const changes = new MutationObserver(look);
        const timer = setTimeout(() => end(false), wanted.limit);
        function end(hasShown: boolean) {
          changes.disconnect();
          clearTimeout(timer);
          resolve(hasShown);
        }
        changes.observe(document.body, { subtree: true, childList: true, attributeFilter: ['style'] });
        hostStandIn.push(wanted.address);
        look();
      }),
    { path, address, limit: OPENING_LIMIT_MS },
  );

/** Gives the wait for the moment when all code has come and every request has had its end. */
export function followRequests(page: Page) {
  const underWay = new Set<Request>();
  let changedAt = 0;
  const note = (change: (request: Request) => unknown) => (request: Request) => {
    if (!['fetch', 'xhr', 'script'].includes(request.resourceType())) return;
    change(request);
    changedAt = Date.now();
  };
  const ended = note((request) => underWay.delete(request));
  page.on('request', note(underWay.add.bind(underWay)));
  page.on('requestfinished', ended);
  page.on('requestfailed', ended);

  return async function requestsEnded() {
    changedAt = Date.now();
    const waitingFor = () =>
      Date.now() - changedAt < QUIET_MS ? ['a pause'] : [...underWay].map((one) => one.url());
    await expect.poll(waitingFor, { intervals: [25], timeout: OPENING_LIMIT_MS }).toEqual([]);
  };
}

/** Gives the operations that the backend has refused since the last call, with their messages. */
export function followRefusals(page: Page) {
  const outcomes: Promise<string | undefined>[] = [];
  page.on('response', (response) => {
    const { pathname } = new URL(response.url());
    if (!pathname.startsWith('/api/1.0/')) return;
    const refusalIn = ({ code, message }: { code: number; message: string }) =>
      code === 200 ? undefined : `${pathname}: ${message}`;
    outcomes.push(response.json().then(refusalIn, () => undefined));
  });
  return async () => (await Promise.all(outcomes.splice(0))).filter(Boolean);
}

/** Gives what pages have asked for since the last call without ever getting it, but for the operations in `except`. */
export function followMissing(page: Page) {
  const outcomes: Promise<{ operation: string; hasCome: boolean }>[] = [];
  page.on('response', (response) => {
    const operation = new URL(response.url()).pathname;
    if (!operation.startsWith('/api/1.0/')) return;
    const code = response.json().then(
      (envelope) => envelope.code,
      () => undefined,
    );
    outcomes.push(code.then((value) => ({ operation, hasCome: value === 200 })));
  });
  return async (except: readonly string[]) => {
    const ended = await Promise.all(outcomes.splice(0));
    const come = new Set([
      ...except,
      ...ended.filter(({ hasCome }) => hasCome).map(({ operation }) => operation),
    ]);
    return [...new Set(ended.map(({ operation }) => operation))].filter((operation) => !come.has(operation));
  };
}

/** What the screen holds under the navigation bar. Tabs and icons are no content. */
export const contentOnScreen = (page: Page) =>
  page.evaluate(() => {
    const BAR_BOTTOM = 70;
    const shown = [...document.body.querySelectorAll('*')].filter((view) => {
      const { x, y, width, height } = view.getBoundingClientRect();
      const [middle, bottom] = [x + width / 2, y + height];
      const isInView = middle > 0 && middle < innerWidth && bottom > BAR_BOTTOM && y < innerHeight;
      return isInView && view.checkVisibility({ visibilityProperty: true }) && !view.closest('[role=tab]');
    });
    const texts = shown
      .flatMap((view) => [...view.childNodes])
      .flatMap((node) => (node instanceof Text && node.data.trim()) || []);
    if (texts.some((text) => /暂无(内容|数据)/.test(text))) return 'an empty list';
    if (texts.some((text) => /undefined|NaN/.test(text))) return 'a missing value';
    const hasMore = shown.some((view) => view.matches('img, input, textarea, iframe, video, canvas'));
    return texts.length > 0 || hasMore ? 'something' : 'nothing';
  });

/** Pieces of `size` items, for tests that run side by side. */
export const inRuns = <T>(items: T[], size: number) =>
  Array.from({ length: Math.ceil(items.length / size) }, (_, run) =>
    items.slice(run * size, (run + 1) * size),
  );
