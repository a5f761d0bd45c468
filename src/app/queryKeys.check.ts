// Never run. The type check fails as soon as one of these mistakes compiles.

import { open, pageAddress, useQuery } from '@/platform/navigation';
import type { PageRow } from '@/platform/navigation/registry';

const load = async () => ({ default: () => {} });

// @ts-expect-error: a page that reads a query says whether links from anybody may bring one.
export const undecided: PageRow = { config: {}, query: ['id'], load };

export function useMistakes() {
  const withOneTooMany = { id: 1, postId: 1 };

  // @ts-expect-error: this page calls it `id`.
  open('/pages/post/illness-case', { postId: 1 });
  // @ts-expect-error: an unknown key beside a known one, in a variable.
  pageAddress('/pages/post/illness-case', withOneTooMany);
  // @ts-expect-error: this page has no query.
  open('/pages/edit/index', { id: 1 });
  // @ts-expect-error: no such page.
  open('/pages/post/illness');
  // @ts-expect-error: reading is checked like passing.
  return useQuery<'/pages/post/illness-case'>().postId;
}
