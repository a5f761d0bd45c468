import { use, useEffect } from 'react';

import { InFrontContext } from '@/platform/inSight';
import type { ListHandle } from '@/platform/List';
import { keyBelow } from '@/platform/navigation/front';
import { PageContext } from '@/platform/navigation/page';

import { idOf } from './rowIds';

/** The member's newest post, until a list of the page under its composer has gone to its top for it. */
let newest: { id: string; pageKey: string | undefined } | undefined;

/** Takes the id of a post that has just been published, and the key of its composer, which need not be in front. */
export function notePublished(id: string, composerKey: string) {
  newest = { id, pageKey: keyBelow(composerKey) };
}

/**
 * Lets the member find what they have published, however far down they had left the list: it goes to its top once the
 * post is its first row. Gives the list's `onTouchStart`, since whoever reads on is to keep their place.
 */
export function useOwnPostOnTop<Item>(rows: readonly Item[], list: ListHandle<Item> | null) {
  const pageKey = use(PageContext)?.key;
  const isInFront = use(InFrontContext);

  useEffect(() => {
    if (!list || !isInFront || !newest) return;
    if (newest.pageKey !== pageKey || newest.id !== idOf(rows[0])) return;
    newest = undefined;
    list.scrollToOffset({ offset: 0, animated: false });
  }, [rows, list, pageKey, isInFront]);

  return () => {
    if (newest?.pageKey === pageKey) newest = undefined;
  };
}
