import { useInsertionEffect, useState } from 'react';

import { createTurns } from '@/base/turns';
import { type AskingReason, useAskAgain, useOpen } from '@/platform/navigation';
import { observed, useObserved } from '@/platform/observed';
import { changeCount } from '@/services/changes';
import type { ApiResponse } from '@/services/response';

import { type Asked, fetchItems, fingerprint, isSame } from './pageRequests';
import { createRemovals } from './removals';
import { hasId, idsOf, without } from './rowIds';

export type LoadingType = 'more' | 'loading' | 'nomore';

export interface PagedListOptions<Item, Params> {
  /** The operation that fetches one page; it gets `page` beside `requestData`. */
  requestMethod: (params: Params) => Promise<ApiResponse>;
  /** Sent with every page, as it is at that moment. A change of it loads nothing by itself. */
  requestData?: NoInfer<Partial<NonNullable<Params>>>;
  /** Makes the items of the envelope's `data`. */
  handleData?: (data: unknown) => readonly Item[];
  /** Used instead of `handleData`. */
  handleAsyncData?: (data: unknown) => Promise<readonly Item[]>;
  /** The number of the first page: 1 unless given. */
  initPage?: number;
  /** False for a page that must learn a parameter first and then refreshes by itself. */
  isHandleRefresh?: boolean;
  /** An empty page does not end the list: `loadingType` says "nomore", but the next "more" asks for that page again. */
  endless?: boolean;
  /**
   * For a list of what is collected or followed, whose rows stay in `data` after the member has undone it: false for
   * such a row. The server's list no longer has it, so the next page is asked for as after a removal.
   */
  isListed?: (row: Item) => boolean;
  /** Asks for all rows anew whenever the page shows again, not only after a change. */
  everyShow?: boolean;
  /**
   * False for rows that the member is in the midst of, such as the questions of an exam. All others are asked for anew
   * when the page shows again after the member has changed something.
   */
  followsChanges?: boolean;
}

export interface PagedListState<Item> {
  data: readonly Item[];
  refreshLoading: boolean;
  loadingType: LoadingType;
  /** The server had no row, when it was last asked for the first ones. */
  isEmpty: boolean;
  /** The last page loaded. */
  page: number;
  /** Stands for the parameters that the rows were asked with: a tab, a filter, a text. */
  choice?: string;
}

/** Whether any page, the first or a further one, is under way. */
export const isFetching = ({ refreshLoading, loadingType }: PagedListState<unknown>) =>
  refreshLoading || loadingType === 'loading';

type Extra<Params> = Partial<NonNullable<Params>> & { page?: number };

export interface PagedListLoader<Item, Params = object> extends PagedListState<Item> {
  /**
   * "refresh" keeps the rows until the first page replaces them; "restart" drops them at once, as for another tab.
   * `extra` goes with this one request, over all other parameters.
   */
  getData(this: void, kind: 'refresh' | 'restart' | 'more', extra?: Extra<Params>): void;
  /** Drops the rows and any response still to come, and asks for nothing. */
  clear: () => void;
  /**
   * Changes the rows without the server, as after a like. By their ids, rows that it adds or takes out hold against
   * an older response, and the next page leaves none out for it.
   */
  setData: (value: readonly Item[] | ((items: readonly Item[]) => readonly Item[])) => void;
  setPage: (page: number) => void;
  setRefreshLoading: (refreshLoading: boolean) => void;
  setLoadingType: (loadingType: LoadingType) => void;
}

/** Loads a list page by page. Failures are silent and keep the rows; only an empty page ends the list. */
export function usePagedListLoader<Item, Params = { page: number }>(
  options: PagedListOptions<Item, Params>,
): PagedListLoader<Item, Params> {
  const [loader] = useState(() => createPagedListLoader(options));
  // Runs before the caller's effects, so that a refresh in one of them sends the new `requestData`.
  useInsertionEffect(() => loader.follow(options));

  useOpen(() => {
    if (options.isHandleRefresh ?? true) loader.operations.getData('refresh');
  });
  useAskAgain(loader.askAgain);

  const state = useObserved(loader.state);
  return { ...state, ...loader.operations };
}

/** What `usePagedListLoader` holds, for rows that must outlive the component that shows them. */
export function createPagedListLoader<Item, Params>(firstOptions: PagedListOptions<Item, Params>) {
  let options = firstOptions;
  const state = observed<PagedListState<Item>>({
    data: [],
    refreshLoading: false,
    loadingType: 'more',
    isEmpty: false,
    page: options.initPage ?? 1,
  });
  const change = (changes: Partial<PagedListState<Item>>) => state.set({ ...state.get(), ...changes });

  const takeTurn = createTurns();
  /** The parameters of the last refresh. */
  let wanted: Asked<Params> | undefined;
  /** The parameters with which the present rows were fetched. */
  let shown: Asked<Params> | undefined;
  /** The changes of the member's that the present rows may know of. */
  let knownChanges = 0;
  /** False until a first page has come, and after a refresh for another choice has failed. */
  let canAppend = false;
  /** Repeats the request that has left a gap. A failed refresh of rows that have come leaves none. */
  let repeat: (() => unknown) | undefined;

  const removals = createRemovals<Item>();

  function paramsFor(page: number, extra?: Extra<Params>) {
    const params: object = { ...options.requestData, page, ...extra };
    return params as Params & object;
  }

  async function refresh(extra?: Extra<Params>) {
    const { data, refreshLoading, loadingType } = state.get();
    const page = options.initPage ?? 1;
    const params = paramsFor(page, extra);
    const asked = { method: options.requestMethod, params };
    if (refreshLoading && isSame(asked, wanted)) return;

    wanted = asked;
    repeat = undefined;
    removals.forget();
    const isNewest = takeTurn();
    const changes = changeCount();
    change({ refreshLoading: true, loadingType: loadingType === 'loading' ? 'more' : loadingType });
    const items = await fetchItems(options, params);
    if (!isNewest()) return;

    if (typeof items !== 'string') {
      knownChanges = changes;
      change({ ...anew([items], page, data), refreshLoading: false });
      return;
    }
    if (!isSame(asked, shown)) {
      canAppend = false;
      repeat = () => refresh(extra);
    }
    const reopens = items === 'failed' || !canAppend;
    change({ refreshLoading: false, ...(reopens && { loadingType: 'more' }) });
  }

  /** Asks anew for every page that has come. All rows stay until the last page is there. */
  async function renew({ method, params }: Asked<Params>) {
    const { data, page, loadingType } = state.get();
    const first = options.initPage ?? 1;
    const isNewest = takeTurn();
    const changes = changeCount();
    // It overtakes a further page that hangs.
    if (loadingType === 'loading') change({ loadingType: 'more' });
    const source = { ...options, requestMethod: method };
    const pages = await Promise.all(
      Array.from({ length: page - first + 1 }, (_, index) => {
        const atPage: object = { ...params, page: first + index };
        return fetchItems(source, atPage as Params);
      }),
    );
    const loaded = pages.filter((items) => typeof items !== 'string');
    if (!isNewest() || loaded.length < pages.length) return;
    knownChanges = changes;
    change(anew(loaded, page, data));
  }

  function clear() {
    takeTurn();
    canAppend = false;
    wanted = undefined;
    repeat = undefined;
    removals.forget();
    change({ data: [], isEmpty: false, refreshLoading: false, loadingType: 'more' });
  }

  function restart(extra?: Extra<Params>) {
    clear();
    return refresh(extra);
  }

  async function more(extra?: Extra<Params>) {
    const before = state.get();
    if (isFetching(before)) return;
    if (before.loadingType === 'nomore' && !options.endless) return;

    repeat = undefined;
    const appends = canAppend;
    const first = options.initPage ?? 1;
    const back = removals.stepBack();
    const page = appends ? Math.max(first, before.page + 1 - back.pages) : first;
    const isNewest = takeTurn();
    change({ loadingType: 'loading' });
    const items = await fetchItems(options, paramsFor(page, extra));
    if (!isNewest()) return;

    if (typeof items === 'string') {
      repeat = () => more(extra);
      change({ loadingType: 'more' });
    } else if (!appends) {
      change(anew([items], page, before.data));
    } else if (items.length === 0) {
      // `data` stays the same array: a new one would make the list report its end again at once.
      const isEmpty = state.get().data.length === 0;
      change({ loadingType: 'nomore', isEmpty, page: options.endless ? page - 1 : page });
    } else {
      const { data } = state.get();
      const unknown = without(removals.filter(items), idsOf(data));
      back.done();
      change({ loadingType: 'more', page, ...(unknown.length > 0 && { data: [...data, ...unknown] }) });
      if (unknown.length > 0) return;
      if (back.pages > 0) void more(extra);
      else repeat = () => more(extra);
    }
  }

  /**
   * The state with all rows replaced, of which `page` is the last. What was added or removed while the pages were under
   * way holds; `before` are the rows when they were asked for.
   */
  function anew(pages: readonly (readonly Item[])[], page: number, before: readonly Item[]) {
    const items = pages.flat();
    canAppend = true;
    shown = wanted;
    const added = without(state.get().data, idsOf([...before, ...items])).filter(hasId);
    const data = removals.filter([...added, ...items]);
    removals.restart(pages);
    return {
      data,
      isEmpty: data.length === 0,
      loadingType: after(pages.at(-1) ?? []),
      page,
      choice: wanted && fingerprint(wanted.params),
    };
  }

  const operations: Omit<PagedListLoader<Item, Params>, keyof PagedListState<Item>> = {
    getData: (kind, extra) => void { refresh, restart, more }[kind](extra),
    clear,
    setData(value) {
      const { data, loadingType } = state.get();
      const next = typeof value === 'function' ? value(data) : value;
      if (next === data) return;
      removals.follow(data, next, options.isListed ?? (() => true));
      change({ data: next });
      if (data.length === 0 || next.length > 0) return;
      // Without rows there is no end to scroll to, but the server may have more.
      change({ loadingType: loadingType === 'nomore' ? 'more' : loadingType });
      void more();
    },
    setPage(page) {
      canAppend = true;
      change({ page });
    },
    setRefreshLoading: (refreshLoading) => change({ refreshLoading }),
    setLoadingType: (loadingType) => change({ loadingType }),
  };

  function follow(newest: PagedListOptions<Item, Params>) {
    options = newest;
  }

  function askAgain(reason: AskingReason) {
    if (repeat) return void repeat();
    const { everyShow = false, followsChanges = true } = options;
    const isOutdated = everyShow || (followsChanges && knownChanges !== changeCount());
    const isRefreshing = state.get().refreshLoading;
    if (reason === 'show' && isOutdated && !isRefreshing && wanted && isSame(wanted, shown))
      void renew(wanted);
  }

  return { state, operations, follow, askAgain };
}

const after = (items: readonly unknown[]): LoadingType => (items.length === 0 ? 'nomore' : 'more');
