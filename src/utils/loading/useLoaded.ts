import { useEffect, useInsertionEffect, useRef, useState } from 'react';

import { withLoading } from '@/platform/dialogs';
import { useAskAgain, usePage } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import { changeCount } from '@/services/changes';
import { accepted } from '@/services/response';

import { createLoaded, type Source } from './createLoaded';

export interface LoadOptions {
  /** Loads at every show of the page, not only at its opening. */
  everyShow?: boolean;
  /**
   * 'all' for what also a comment, a collection or a follow can change. False for what the member is in the midst of, such
   * as a lesson: a change elsewhere loads nothing anew.
   */
  followsChanges?: 'all' | false;
  /** Names what is loaded, such as an id or a filter. A new key drops the value and loads again. */
  key?: string | number;
  /** A new one loads again too, but keeps the value until then: a new copy of the record in question, say. */
  version?: unknown;
}

/**
 * One value from the server: `useLoaded(() => Api.topicDetails({ topicId }), Topic.parseJson)`.
 * `read` gets the `data` of a successful response. A refusal, a failure and a `read` that returns `undefined`
 * keep the former value; a response to an older request is dropped. A `request` that returns `undefined` sends nothing.
 * What has never come is asked for again by `useAskAgain`, and so is everything after the member has changed something. Only
 * with `followsChanges: 'all'` do comments, collections and follows count as such a change.
 */
export function useLoaded<T>(
  request: Source<T>['request'],
  read: Source<T>['read'],
  { everyShow = false, followsChanges, key, version }: LoadOptions = {},
) {
  const page = usePage();
  const source = { request, read, key };
  const [loaded] = useState(() => createLoaded(source, followsChanges === 'all' ? changeCount : undefined));
  // Runs before the caller's effects, so that a reload in one of them sends the new request.
  useInsertionEffect(() => loaded.follow(source));

  useEffect(() => void loaded.reload(), [loaded, key, version]);
  useAskAgain((reason) => {
    const isOutdated = followsChanges !== false && loaded.isOutdated();
    if (reason === 'show' && (everyShow || isOutdated)) void loaded.reload();
    else loaded.askForMissing();
  });

  const isNeeded = useRef(false);

  /**
   * For a tap that cannot do without the value: waits for it under the loading overlay if it is missing. Resolves
   * with `undefined` when it does not come, which the member has then been told, or when the page has been left.
   */
  async function need() {
    const { value } = loaded.held();
    const answer = value === undefined && !isNeeded.current && loaded.answer();
    if (!answer) return value;
    isNeeded.current = true;
    const { response, fresh } = await withLoading(answer).finally(() => {
      isNeeded.current = false;
    });
    return page.isOnTop() && accepted(response) ? fresh : undefined;
  }

  const held = useObserved(loaded.state);
  const { value, status } = held.key === key ? held : { value: undefined, status: 'loading' };
  const { reload, update, replace } = loaded;
  return { value, status, isLoading: status === 'loading', held: loaded.held, reload, need, update, replace };
}
