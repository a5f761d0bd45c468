import { attempt } from '@/services/response';

/** What stands among the recommended posts, from the top down. The recruitment banner stands above the fourth post. */
const PLACES = [
  'banners',
  'grid',
  'invitations',
  'groups',
  'topics',
  'pinned',
  'recruitment',
  'posts',
] as const;

/** From here on stand the cards. They come together, so that a refresh moves them only once. */
const CARDS = PLACES.indexOf('pinned');

/** Responses that come this close together are drawn at once: a slow phone shows its first card sooner for it. */
const TOGETHER_MS = 50;
const WAITS_MS = 1000;

export type Place = (typeof PLACES)[number];

export type TopDown = ReturnType<typeof createTopDown>;

interface Waiting {
  place: number;
  /** Set once the response has come. */
  letThrough?: () => void;
}

/**
 * Lets a response for these places through as soon as none above it is missing, so that none moves what the member sees
 * already. No response waits longer than a second, and takes along those above it that have come by then.
 */
export function createTopDown() {
  const waiting = new Set<Waiting>();

  function firstMissing() {
    const missing = [...waiting].filter(({ letThrough }) => !letThrough);
    return Math.min(...missing.map(({ place }) => Math.min(place, CARDS)));
  }

  function letThroughAbove(limit: number) {
    for (const request of [...waiting].sort((one, other) => one.place - other.place)) {
      if (!request.letThrough || request.place >= limit) continue;
      waiting.delete(request);
      request.letThrough();
    }
  }

  return async function inPlace<T>(name: Place, response: Promise<T>) {
    const own: Waiting = { place: PLACES.indexOf(name) };
    waiting.add(own);
    await attempt(response);
    await new Promise<void>((resolve) => {
      own.letThrough = resolve;
      if (firstMissing() === Infinity) return letThroughAbove(Infinity);
      setTimeout(() => letThroughAbove(firstMissing()), TOGETHER_MS);
      setTimeout(() => waiting.has(own) && letThroughAbove(own.place + 1), WAITS_MS);
    });
    return response;
  };
}
