import type { Backend } from '@preview/backend/backend';
import { findPost } from '@preview/backend/world/posts';

let current: Backend | undefined;

/** The backend that answers this test's requests. It is made, with fresh data, when first needed. */
export function backend(): Backend {
  current ??= jest
    .requireActual<typeof import('@preview/backend/backend')>('@preview/backend/backend')
    .createBackend();
  return current;
}

export function forgetBackend() {
  current?.troubles.clear();
  current = undefined;
}

export const fetchFromBackend: typeof fetch = (address, init) =>
  new Promise((resolve, reject) => {
    init?.signal?.addEventListener('abort', () => reject(new Error('The request was aborted')));
    Promise.resolve(backend().app.request(address, init)).then(resolve, reject);
  });

/** The requests of the present test whose path ends like this. */
export const requestsTo = (ending: string) => backend().requestsTo(ending);

/** A post as the backend holds it, for a test to read or change. */
export const seededPost = (id: number) => findPost(backend().world, id);
