import { act, fireEvent, render, renderHook, screen, within } from '@testing-library/react-native';
import { RefreshControl, ScrollView, View } from 'react-native';

import { delay } from '@/base/delay';
import { usePublish } from '@/components/Composer';
import { InFrontContext } from '@/platform/inSight';
import { open } from '@/platform/navigation';
import { observed, useObserved } from '@/platform/observed';
import { noteChange } from '@/services/changes';
import { type ApiResponse, RequestFailure } from '@/services/response';
import { Text } from '@/ui/Text';
import { show, SHOWN_PATH } from '@testing/app';
import { dragIn, goBack, happen, move, tap } from '@testing/steps';

import { createPagedListLoader, PagedList, usePagedListLoader } from '.';
import type { PagedListOptions } from './PagedListLoader';

let mockHeaderHeight = 0;

// Without a screen nothing has a size.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const screenSize = () => ({ x: 0, y: 0, width: 375, height: 800 });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: screenSize,
    measureFirstChildLayout: () => ({ ...screenSize(), y: mockHeaderHeight }),
    measureItemLayout: () => ({ x: 0, y: 0, width: 375, height: 100 }),
  };
});

jest.mock('@/pages/official/index', () => ({ __esModule: true, default: () => <MockComposer /> }));

type Params = { tab?: string };
type Outcome = string[] | 'refused' | 'failed';
type Options = Partial<PagedListOptions<string, Params>>;

/** An operation whose requests wait until the test answers them. */
function slowServer() {
  const asked: object[] = [];
  const waiting: ((response: ApiResponse | Promise<ApiResponse>) => void)[] = [];
  return {
    asked,
    requestMethod(this: void, params: Params) {
      asked.push(params);
      return new Promise<ApiResponse>((resolve) => waiting.push(resolve));
    },
    answer: (outcome: Outcome, request = asked.length - 1) =>
      act(async () => {
        const data = { code: outcome === 'refused' ? 500 : 200, message: '', data: outcome };
        waiting[request]?.(
          outcome === 'failed'
            ? Promise.reject(new RequestFailure('network'))
            : { statusCode: 200, header: {}, data },
        );
      }),
  };
}

function startLoader(first: Options = {}) {
  const server = slowServer();
  const { result, rerender } = renderHook(
    (options: Options) =>
      usePagedListLoader<string, Params>({ requestMethod: server.requestMethod, ...options }),
    { initialProps: first },
  );
  const get = (kind: 'refresh' | 'more', extra?: Params) => act(() => result.current.getData(kind, extra));
  return { ...server, result, rerender, get };
}

type Step = 'refresh' | 'more' | Outcome;

describe('the loader', () => {
  test.each<[string, Step[], number[], object]>([
    ['appends pages', [['a'], 'more', ['b']], [1, 2], { data: ['a', 'b'], page: 2, loadingType: 'more' }],
    ['ends at an empty page', [['a'], 'more', [], 'more'], [1, 2], { loadingType: 'nomore', isEmpty: false }],
    ['knows an empty list', [[]], [1], { isEmpty: true, loadingType: 'nomore' }],
    ['fills an empty list', [[], 'refresh', ['a']], [1, 1], { isEmpty: false, loadingType: 'more' }],
    ['asks nothing more during a refresh', ['more', 'refresh'], [1], { refreshLoading: true }],
    ['asks for one page at a time', [['a'], 'more', 'more'], [1, 2], { loadingType: 'loading' }],
    ['asks again for a refused page', [['a'], 'more', 'refused', 'more'], [1, 2, 2], { data: ['a'] }],
    ['asks again for a failed page', [['a'], 'more', 'failed', 'more'], [1, 2, 2], { page: 1 }],
    ['does not call a failure empty', ['failed'], [1], { isEmpty: false, refreshLoading: false }],
    ['does not skip a failed first page', ['failed', 'more', ['a'], 'more'], [1, 1, 2], { data: ['a'] }],
    [
      'goes on after a refused refresh',
      [['a'], 'more', ['b'], 'refresh', 'refused', 'more', ['c']],
      [1, 2, 1, 3],
      { data: ['a', 'b', 'c'] },
    ],
    [
      'reopens the end after a failed refresh',
      [['a'], 'more', [], 'refresh', 'failed'],
      [1, 2, 1],
      { data: ['a'], page: 1, loadingType: 'more' },
    ],
  ])('%s', async (_, steps, pages, state) => {
    const list = startLoader();
    for (const step of steps) {
      if (step === 'refresh' || step === 'more') list.get(step);
      else await list.answer(step);
    }
    expect(list.asked).toEqual(pages.map((page) => ({ page })));
    expect(list.result.current).toMatchObject(state);
  });

  test('an endless list asks for an empty page again', async () => {
    const list = startLoader({ endless: true });
    await list.answer(['a']);
    for (const rows of [[], ['b']]) {
      list.get('more');
      await list.answer(rows);
    }
    expect(list.asked).toEqual([{ page: 1 }, { page: 2 }, { page: 2 }]);
    expect(list.result.current.data).toEqual(['a', 'b']);
  });

  test('a restart drops the rows at once, and the page that was under way', async () => {
    const list = startLoader();
    await list.answer(['a']);
    list.get('more');
    act(() => list.result.current.getData('restart'));
    await list.answer(['late'], 1);
    expect(list.result.current).toMatchObject({ data: [], refreshLoading: true, isEmpty: false });
  });

  test.each<[Outcome, string[]]>([
    [['new'], ['new']],
    ['refused', ['a']],
    ['failed', ['a']],
  ])('drops a page that a refresh has overtaken (%s)', async (outcome, data) => {
    const list = startLoader();
    await list.answer(['a']);
    list.get('more');
    list.get('refresh');
    await list.answer(outcome);
    await list.answer(['late'], 1);
    expect(list.result.current).toMatchObject({ data, loadingType: 'more', page: 1 });
  });

  test.each([
    [0, 1],
    [1, 0],
  ])('shows the newer tab, whichever answers first (%i, %i)', async (...order) => {
    const list = startLoader({ requestData: { tab: 'old' } });
    list.get('refresh', { tab: 'new' });
    for (const request of order) await list.answer([request === 0 ? 'old' : 'new'], request);
    expect(list.result.current).toMatchObject({ data: ['new'], refreshLoading: false });
  });

  test("never joins a tab's page to the rows of another", async () => {
    const list = startLoader({ requestData: { tab: 'old' } });
    await list.answer(['old']);
    list.rerender({ requestData: { tab: 'new' } });
    list.get('refresh');
    await list.answer('failed');
    list.get('more');
    await list.answer(['new']);
    expect(list.asked.at(-1)).toEqual({ tab: 'new', page: 1 });
    expect(list.result.current.data).toEqual(['new']);
  });

  test('nor when the tabs differ by their operation alone', async () => {
    const list = startLoader();
    const other = slowServer();
    await list.answer(['old']);
    list.rerender({ requestMethod: other.requestMethod });
    list.get('refresh');
    await other.answer('failed');
    list.get('more');
    await other.answer(['new']);
    expect(other.asked).toEqual([{ page: 1 }, { page: 1 }]);
    expect(list.result.current.data).toEqual(['new']);
  });

  test.each<[string, Options, (Step | 'drag')[], number[]]>([
    ['a first page that failed', {}, ['failed', 'drag', 'drag', 'refused', 'drag'], [1, 1, 1]],
    ['a further page that failed', {}, [['a'], 'more', 'failed', 'drag', ['b'], 'drag'], [1, 2, 2]],
    ['nothing that has come', {}, [['a'], 'drag', 'refresh', 'failed', 'drag'], [1, 1]],
    ['nothing that is empty', {}, [[], 'drag'], [1]],
    ['nothing that waits for its parameter', { isHandleRefresh: false }, ['drag'], []],
  ])('a drag asks again for %s', async (_, options, steps, pages) => {
    const server = slowServer();
    let getData: ReturnType<typeof startLoader>['result']['current']['getData'];
    function Page() {
      ({ getData } = usePagedListLoader<string, Params>({ ...server, ...options }));
      return null;
    }
    await show(<Page />);
    for (const step of steps) {
      if (step === 'drag') act(() => dragIn(SHOWN_PATH));
      else if (step === 'refresh' || step === 'more') act(() => getData(step));
      else await server.answer(step);
    }
    expect(server.asked).toEqual(pages.map((page) => ({ page })));
  });

  test('waits when told to, starts at a given page and sends extra parameters once', async () => {
    const list = startLoader({ isHandleRefresh: false, initPage: 0 });
    list.get('refresh', { tab: 'hot' });
    await list.answer(['a']);
    list.get('more');
    expect(list.asked).toEqual([{ page: 0, tab: 'hot' }, { page: 1 }]);
  });

  test('keeps a change that was made while a page was on its way', async () => {
    const list = startLoader();
    await list.answer(['a', 'b']);
    list.get('more');
    act(() => list.result.current.setData((rows) => rows.slice(1)));
    await list.answer(['c']);
    expect(list.result.current.data).toEqual(['b', 'c']);
  });

  test('prefers the slow conversion, and outlives one that throws', async () => {
    const warn = jest.spyOn(console, 'warn').mockImplementation();
    const handleAsyncData = jest.fn().mockResolvedValueOnce(['slow']).mockRejectedValue(new TypeError());
    const list = startLoader({ handleData: () => ['quick'], handleAsyncData });
    await list.answer(['a']);
    list.get('more');
    await list.answer(['b']);
    expect(list.result.current).toMatchObject({ data: ['slow'], loadingType: 'more', page: 1 });
    warn.mockRestore();
  });
});

describe('a list of records that changes while it is read', () => {
  interface Row {
    id: number;
    isUndone?: boolean;
  }
  const toRows = (ids: readonly number[]): Row[] => ids.map((id) => ({ id }));

  /** Reads a list of nine, three to a page. The server answers at once, unless `hold` keeps a response back. */
  async function startReading() {
    const server = { ids: [1, 2, 3, 4, 5, 6, 7, 8, 9], hold: Promise.resolve() };
    const { result } = renderHook(() =>
      usePagedListLoader<Row>({
        isListed: ({ isUndone }) => !isUndone,
        async requestMethod({ page }) {
          const data = toRows(server.ids.slice(3 * (page - 1), 3 * page));
          await server.hold;
          return { statusCode: 200, header: {}, data: { code: 200, message: '', data } };
        },
      }),
    );
    const get = (kind: 'refresh' | 'more') => act(async () => result.current.getData(kind));
    await act(async () => {});
    return {
      server,
      get,
      setIds: (change: (ids: number[]) => number[]) =>
        act(() => result.current.setData((rows) => toRows(change(rows.map(({ id }) => id))))),
      setUndone: (undone: readonly number[]) =>
        act(() =>
          result.current.setData((rows) => rows.map(({ id }) => ({ id, isUndone: undone.includes(id) }))),
        ),
      state: () => result.current,
      ids: () => result.current.data.map(({ id }) => id),
    };
  }

  test.each([
    ['a row has been removed', 1, [2], [1, 3, 4, 5, 6, 7, 8, 9]],
    ['a whole page and more has been removed', 3, [1, 2, 3, 7], [4, 5, 6, 8, 9]],
    ['the last page is gone', 2, [4, 5, 6, 7, 8, 9], [1, 2, 3]],
  ])('nothing is left out after %s', async (_, pages, gone, left) => {
    const { server, get, setIds, ids } = await startReading();
    for (let page = 2; page <= pages; page++) await get('more');
    const keep = (all: number[]) => all.filter((id) => !gone.includes(id));
    server.ids = keep(server.ids);
    setIds(keep);
    for (let page = 0; page < 4; page++) await get('more');
    expect(ids()).toEqual(left);
  });

  test('nothing is left out after a row has left the collection that it is still shown in', async () => {
    const { server, get, setUndone, ids } = await startReading();
    setUndone([2]);
    server.ids = [1, 3, 4, 5, 6, 7, 8, 9];
    for (let page = 0; page < 4; page++) await get('more');
    expect(ids()).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9]);
  });

  test('a list whose last row has been removed asks by itself for those that follow', async () => {
    const { server, setIds, ids, state } = await startReading();
    server.ids = [4, 5];
    await act(async () => setIds(() => []));
    expect(ids()).toEqual([4, 5]);
    server.ids = [];
    await act(async () => setIds(() => []));
    expect(state()).toMatchObject({ data: [], isEmpty: true, loadingType: 'nomore' });
  });

  test('a row that was only hidden stays away, and one that was pushed down comes once', async () => {
    const { server, get, setIds, ids } = await startReading();
    setIds((all) => all.filter((id) => id !== 2));
    await get('more');
    server.ids = [0, ...server.ids];
    await get('more');
    expect(ids()).toEqual([1, 3, 4, 5, 6, 7, 8]);
  });

  test('an older response neither takes away what was added nor brings back what was removed', async () => {
    const { server, get, setIds, ids } = await startReading();
    let release = () => {};
    server.hold = new Promise((resolve) => (release = resolve));
    await get('refresh');
    setIds((all) => [10, ...all.filter((id) => id !== 1)]);
    server.ids = [10, 2, 3, 4, 5, 6, 7, 8, 9];
    await act(async () => release());
    expect(ids()).toEqual([10, 2, 3]);
    await get('more');
    expect(ids()).toEqual([10, 2, 3, 4, 5, 6]);
  });
});

describe('a return after a change', () => {
  interface Row {
    id: number;
    version: number;
    isUndone?: boolean;
  }

  /** A list with three rows to a page, of which so many pages have been read. The member stands at the row with this index. */
  async function read(
    pages: number,
    row: number,
    { isUndone, everyShow }: { isUndone?: (id: number) => boolean; everyShow?: boolean } = {},
  ) {
    const server = { ids: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13], version: 1, refuses: 0, wait: 0 };
    const asked: number[] = [];
    let top = row;
    const { state, operations, askAgain } = createPagedListLoader<Row, { page: number }>({
      everyShow,
      isListed: (shown) => !shown.isUndone,
      async requestMethod({ page }) {
        asked.push(page);
        const { version } = server;
        const data = server.ids.slice(3 * (page - 1), 3 * page).map((id) => ({ id, version }));
        const code = page === server.refuses ? 500 : 200;
        if (server.wait > 0) await delay(server.wait);
        return { statusCode: 200, header: {}, data: { code, message: '', data } };
      },
    });
    operations.followPlace(() => ({ row: top, isAtTop: top === 0 }));
    operations.getData('refresh');
    await delay(0);
    for (let page = 2; page <= pages; page++) {
      operations.getData('more');
      await delay(0);
    }
    if (isUndone)
      operations.setData((rows) => rows.map((shown) => ({ ...shown, isUndone: isUndone(shown.id) })));
    server.version = 2;

    return {
      server,
      operations,
      scrollTo: (to: number) => (top = to),
      /** `meanwhile` runs before the server answers. */
      async comeBack(reason: 'show' | 'drag' = 'show', meanwhile = () => {}) {
        asked.length = 0;
        askAgain(reason);
        meanwhile();
        await delay(0);
        return asked;
      },
      ids: () => state.get().data.map(({ id }) => id),
      renewed: () =>
        state
          .get()
          .data.filter(({ version }) => version === 2)
          .map(({ id }) => id),
    };
  }

  test.each<[string, { pages: number; row: number; now: number[] }, object]>([
    [
      'shows what others have posted on top of a list that stands there',
      { pages: 4, row: 0, now: [20, 21, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13] },
      { asked: [1, 2], ids: [20, 21, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12], renewed: [20, 21, 1, 2, 3, 4] },
    ],
    [
      'leaves every row in its place further down, and asks for those in sight alone',
      { pages: 4, row: 4, now: [20, 1, 13, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12] },
      { asked: [2, 3], ids: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12], renewed: [2, 3, 4, 5, 6, 7] },
    ],
    [
      'asks for the next page when the last rows have been pushed there',
      { pages: 2, row: 3, now: [20, 1, 2, 3, 4, 5, 6, 7] },
      { asked: [1, 2, 3], ids: [1, 2, 3, 4, 5, 6, 7], renewed: [1, 2, 3, 4, 5, 6, 7] },
    ],
    [
      'keeps a row that has moved up in the order of the server',
      { pages: 2, row: 0, now: [4, 20, 1, 2, 3, 5, 6] },
      { asked: [1, 2, 3], ids: [20, 1, 2, 3, 4, 5, 6], renewed: [20, 1, 2, 3, 4, 5, 6] },
    ],
    [
      'takes out what has gone from a short list, and takes in what has moved up',
      { pages: 2, row: 1, now: [1, 2, 4, 5, 6, 7] },
      { asked: [1, 2], ids: [1, 2, 4, 5, 6, 7] },
    ],
    [
      'shows new rows at its end',
      { pages: 5, row: 12, now: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14] },
      { asked: [4, 5], ids: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14] },
    ],
    [
      'keeps its rows when others have posted more than it asks for',
      { pages: 2, row: 0, now: [20, 21, 22, 23, 24, 25, 1, 2, 3, 4, 5, 6] },
      { asked: [1, 2, 3], ids: [1, 2, 3, 4, 5, 6] },
    ],
    ['takes out the last row', { pages: 1, row: 0, now: [1, 2] }, { ids: [1, 2] }],
  ])('%s', async (_, { pages, row, now }, expected) => {
    const list = await read(pages, row);
    expect(await list.comeBack()).toEqual([]);
    list.server.ids = now;
    noteChange();
    const asked = await list.comeBack();
    expect({ asked, ids: list.ids(), renewed: list.renewed() }).toMatchObject(expected);
  });

  test('begins anew at the top of a list that loads at every show, and goes on behind the rows that come', async () => {
    const list = await read(4, 0, { everyShow: true });
    list.server.ids = [5, 20, 1, 2, 3, 4, 6, 7, 8, 9];
    const like = () =>
      list.operations.setData((rows) =>
        rows.map((shown) => (shown.id === 1 ? { ...shown, version: 9 } : shown)),
      );
    expect(await list.comeBack('show', like)).toEqual([1, 2]);
    expect([list.ids(), list.renewed()]).toEqual([
      [5, 20, 1, 2, 3, 4],
      [5, 20, 2, 3, 4],
    ]);
    list.operations.getData('more');
    await delay(0);
    expect(list.ids()).toEqual([5, 20, 1, 2, 3, 4, 6, 7, 8]);
    list.scrollTo(3);
    expect(await list.comeBack()).toEqual([2, 3]);
  });

  test('leaves no gap at the top for a further page that is under way, nor a row out that was given up in vain', async () => {
    const list = await read(4, 0, { everyShow: true, isUndone: (id) => id === 2 });
    list.server.wait = 5;
    list.operations.getData('more');
    list.server.wait = 0;
    await list.comeBack();
    await delay(10);
    expect(list.ids()).toEqual([1, 2, 3, 4, 5, 6]);
  });

  test('keeps all rows of a list that loads at every show when it was or is further down', async () => {
    const list = await read(4, 0, { everyShow: true });
    list.server.ids = [20, ...list.server.ids];
    expect(await list.comeBack('show', () => list.scrollTo(4))).toEqual([1, 2]);
    expect(await list.comeBack('show', () => list.scrollTo(0))).toEqual([2, 3]);
    expect(list.ids()).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]);
  });

  test('shows nothing new on top of a list that the member has scrolled before the response', async () => {
    const list = await read(4, 0);
    list.server.ids = [20, ...list.server.ids];
    noteChange();
    await list.comeBack('show', () => list.scrollTo(2));
    expect(list.ids()).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]);
  });

  test('leaves the order to a refresh that has been asked for meanwhile', async () => {
    const list = await read(4, 0);
    list.server.ids = [20, 21, 22, 23, ...list.server.ids];
    noteChange();
    await list.comeBack('show', () => {
      list.server.wait = 5;
      list.operations.getData('refresh');
    });
    await delay(10);
    expect(list.ids()).toEqual([20, 21, 22]);
  });

  test('renews the rows also when a further page has failed before', async () => {
    const list = await read(2, 0);
    list.server.refuses = 3;
    list.operations.getData('more');
    await delay(0);
    list.server.refuses = 0;
    noteChange();
    expect(await list.comeBack()).toEqual([3, 1, 2]);
    expect([list.ids(), list.renewed()]).toEqual([
      [1, 2, 3, 4, 5, 6, 7, 8, 9],
      [1, 2, 3, 4, 5, 6, 7, 8, 9],
    ]);
  });

  test('takes out what the member has given up, also from a long list', async () => {
    const list = await read(4, 4, { isUndone: (id) => id === 5 });
    list.server.ids = [1, 2, 3, 4, 6, 7, 8, 9, 10, 11, 12];
    noteChange();
    await list.comeBack();
    expect(list.ids()).toEqual([1, 2, 3, 4, 6, 7, 8, 9, 10, 11, 12]);
  });

  test.each(['show', 'drag'] as const)(
    'keeps all rows while a page is refused, and asks again at a %s',
    async (reason) => {
      const list = await read(2, 0);
      noteChange();
      list.server.refuses = 2;
      await list.comeBack();
      expect([list.ids(), list.renewed()]).toEqual([[1, 2, 3, 4, 5, 6], []]);
      list.server.refuses = 0;
      expect(await list.comeBack(reason)).toEqual([1, 2]);
      expect(list.renewed()).toEqual([1, 2, 3, 4, 5, 6]);
      expect(await list.comeBack(reason)).toEqual([]);
    },
  );
});

describe('the list', () => {
  function showList() {
    const server = slowServer();
    function Page() {
      const loader = usePagedListLoader<string, Params>({ requestMethod: server.requestMethod });
      return (
        <PagedList loader={loader} header={<Text>表头</Text>} renderItem={(row) => <Text>{row}</Text>} />
      );
    }
    render(<Page />);
    return server;
  }

  /** An operation that has these rows and no second page. */
  const onePage =
    (ids: () => number[]) =>
    async ({ page }: { page: number }) => {
      const data = page === 1 ? ids().map((id) => ({ id })) : [];
      return { statusCode: 200, header: {}, data: { code: 200, message: '', data } };
    };

  const texts = () => screen.queryAllByText(/./).map((text) => text.props.children);

  test.each<[string, Outcome[], string[]]>([
    ['that there is nothing', [[]], ['哎呦，暂无内容哦～']],
    ['nothing after a failure', ['failed'], []],
    ['that it fills a short page up', [['甲']], ['甲', '加载中']],
    ['that it has ended', [['甲'], []], ['甲', '暂无更多数据']],
    ['that more can be tried', [['甲'], 'failed'], ['甲', '上拉加载更多']],
  ])('shows %s', async (_, outcomes, shown) => {
    const server = showList();
    expect(screen.getByLabelText('加载中')).toBeVisible();
    for (const outcome of outcomes) await server.answer(outcome);
    expect(texts()).toEqual(['表头', ...shown]);
  });

  test('turns its pull-down spinner until the refresh has ended, however it ends', async () => {
    const server = showList();
    const control = () => screen.UNSAFE_getByType(RefreshControl);
    expect(control().props.refreshing).toBe(false);
    await server.answer([]);
    fireEvent(control(), 'refresh');
    expect(control().props.refreshing).toBe(true);
    await server.answer('failed');
    expect(control().props.refreshing).toBe(false);
  });

  test('takes new rows in at its top, also when its header has grown meanwhile', async () => {
    let ids = [1, 2];
    const requestMethod = onePage(() => ids);
    function Page() {
      const loader = usePagedListLoader<{ id: number }>({ requestMethod });
      return (
        <PagedList
          loader={loader}
          header={<Text>表头</Text>}
          renderItem={({ id }) => <Text>{`${id}`}</Text>}
        />
      );
    }
    await show(<Page />);
    mockHeaderHeight = 200;
    for (const now of [
      [3, 1, 2],
      [4, 3, 1, 2],
    ]) {
      ids = now;
      await act(async () => noteChange());
    }
    mockHeaderHeight = 0;
    expect(texts()).toEqual(['表头', '4', '3', '1', '2', '暂无更多数据']);
  });

  test('has no place while it is hidden, and then begins anew', async () => {
    let ids = [1, 2];
    const requestMethod = onePage(() => ids);
    function Page({ isHidden = false }) {
      const loader = usePagedListLoader<{ id: number }>({ requestMethod, everyShow: true });
      return isHidden ? null : <PagedList loader={loader} renderItem={({ id }) => <Text>{`${id}`}</Text>} />;
    }
    await show(<Page />);
    fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
      nativeEvent: { contentOffset: { x: 0, y: 90 } },
    });
    screen.rerender(<Page isHidden />);
    ids = [3, 1, 2];
    await act(async () => noteChange());
    screen.rerender(<Page />);
    expect(texts().slice(0, 3)).toEqual(['3', '1', '2']);
  });

  test('holds no more views for 10,000 rows than for 100', async () => {
    async function viewsFor(length: number) {
      await showList().answer(Array.from({ length }, (_, index) => `第${index}条`));
      // The rows just out of sight follow a frame later.
      await act(() => delay(100));
      const views = screen.getAllByText(/条$/).length;
      screen.unmount();
      return views;
    }
    expect(await viewsFor(10_000)).toBeLessThanOrEqual(await viewsFor(100));
  });
});

let accept = (_published: object) => {};

function MockComposer() {
  const { frame } = usePublish({
    hasWork: false,
    send: () =>
      new Promise((resolve) => {
        accept = (data) => resolve({ statusCode: 200, header: {}, data: { code: 200, message: '', data } });
      }),
  });
  return <Text onPress={frame.onPublish}>确定发布</Text>;
}

describe('a post that the member has published above the list', () => {
  const rows = observed<readonly { id: string }[]>([]);

  function Rows() {
    const loader = { refreshLoading: false, loadingType: 'more', isEmpty: false, page: 1 } as const;
    return (
      <PagedList
        loader={{ ...loader, data: useObserved(rows), getData() {} }}
        renderItem={({ id }) => <Text>{id}</Text>}
      />
    );
  }

  const Page = () => (
    <>
      {/* A tab that is turned aside has the post too. */}
      <InFrontContext value={false}>
        <Rows />
      </InFrontContext>
      <View testID="in front">
        <Rows />
      </View>
    </>
  );

  const list = () => within(screen.getByTestId('in front')).UNSAFE_getByType(ScrollView);
  const steps = {
    compose: () => move(() => open('/pages/official/index')),
    'open another': () => move(() => open('/pages/feedback/index')),
    send: () => tap('确定发布'),
    accept: () => happen(() => accept({ id: 'new' })),
    'accept an exam question': () => happen(() => accept({ id: 'new', relation_test: { id: 1 } })),
    'come back': goBack,
    touch: () => fireEvent(list(), 'touchStart'),
    'come first': () => happen(() => rows.set([{ id: 'new' }, ...rows.get()])),
    'come last': () => happen(() => rows.set([...rows.get(), { id: 'new' }])),
    'get a later row': () => happen(() => rows.set([...rows.get(), { id: 'd' }])),
  };

  beforeEach(() => {
    jest.useFakeTimers();
    rows.set([{ id: 'a' }, { id: 'b' }]);
  });
  afterEach(() => jest.useRealTimers());

  const PUBLISH = ['compose', 'send', 'accept'] as const;

  test.each<[string, (keyof typeof steps)[], number[]]>([
    ['takes it to its top, once', [...PUBLISH, 'come first', 'come back', 'get a later row'], [0]],
    ['does so too if it comes after the return', [...PUBLISH, 'come back', 'come first'], [0]],
    ['or if its composer was covered', ['compose', 'send', 'open another', 'accept', 'come first'], [0]],
    ['moves nothing where it is not the first', [...PUBLISH, 'come last'], []],
    ['moves no list further below', ['open another', ...PUBLISH, 'come first'], []],
    ['moves nobody who reads on', [...PUBLISH, 'come back', 'touch', 'come first'], []],
    ['nor from an exam question', ['compose', 'send', 'accept an exam question', 'come first'], []],
  ])('%s', async (_, taken, offsets) => {
    await show(<Page />);
    const scrolled = jest.fn<void, [{ y: number }]>();
    list().instance.scrollTo = scrolled;
    for (const step of taken) await steps[step]();
    expect(scrolled.mock.calls.map(([{ y }]) => y)).toEqual(offsets);
  });
});
