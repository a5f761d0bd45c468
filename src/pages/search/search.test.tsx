import { act, fireEvent, screen } from '@testing-library/react-native';

import type { Post } from '@/models/Post';
import { postChanged, postDeleted } from '@/models/postEvents';
import { Api } from '@/services/api';
import { backend, showPage, signIn } from '@testing/app';
import { onlyList } from '@testing/lists';
import { pass, sentTo, tap, type } from '@testing/steps';

const HINT = '搜动态/病例/人';
const EMPTY = '哎呦，暂无内容哦～';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

async function show(address: string) {
  await showPage(`/pages/search/${address}`);
  await pass();
}

async function onBox(event: 'focus' | 'blur' | 'submitEditing') {
  fireEvent(screen.getByLabelText(HINT), event);
  await pass();
}

const asked = () =>
  sentTo('/search/home').map(({ type: kind, search_content, page }) => `${kind} ${search_content} ${page}`);

describe('the entry page', () => {
  test.each([
    ['', HINT, 1],
    ['?type=&showHistory=', HINT, 1],
    ['?type=2&showHistory=0', '输入想问的问题', 0],
    ['?type=3&showHistory=no', '搜资料', 0],
  ])('with "%s" reads "%s" and shows %i histories', async (query, hint, histories) => {
    await show(`search${query}`);
    expect(screen.getByLabelText(hint)).toBeVisible();
    expect(screen.queryAllByText('历史搜索')).toHaveLength(histories);
    expect(sentTo('/search/home-history')).toHaveLength(histories);
  });

  test('searches for an empty text, but not for an entry without one', async () => {
    await show('search');
    await tap(screen.getByRole('button', { disabled: true, hidden: true }));
    expect(asked()).toEqual([]);
    await onBox('submitEditing');
    await pass(600);
    expect(asked()[0]).toBe('1  1');
  });

  test('keeps the history when clearing is refused, and says so', async () => {
    await show('search');
    backend().troubles.set('refused', { message: '稍后再试' });
    await tap('清空历史搜索');
    expect(screen.getByText('房颤')).toBeVisible();
    expect(screen.getByText('稍后再试')).toBeVisible();
  });
});

test('a response that was on its way does not bring the cleared history back', async () => {
  await show('index');
  backend().troubles.set('slow', { path: '/search/home-history', once: true });
  await onBox('focus');
  await tap('取消');
  await tap('清空历史搜索');
  expect(screen.queryByText('历史搜索')).toBeNull();

  // The slow response still holds a search.
  await act(async () => void (await Api.searchHome({ type: 1, searchContent: '房颤', page: 1 })));
  await pass(5000);
  expect(sentTo('/search/home-history')).toHaveLength(2);
  expect(screen.queryByText('历史搜索')).toBeNull();
});

describe('a result page', () => {
  test('goes on editing after a lost focus, and starts again even for the same text', async () => {
    await show('search-detail?content=心');
    await onBox('focus');
    await onBox('blur');
    expect(screen.getByText('历史搜索')).toBeVisible();
    expect(screen.queryByLabelText('返回')).toBeNull();
    await onBox('submitEditing');
    expect(asked().filter((request) => request === '1 心 1')).toHaveLength(2);
  });

  test('ignores pinyin that the box reports after "取消"', async () => {
    await show('search-detail?content=心');
    await onBox('focus');
    await tap('取消');
    await type(HINT, 'xin dian');
    expect(screen.getByLabelText(HINT)).toHaveDisplayValue('心');
  });

  test.each(['search-detail?content=心', 'search-detail?content=心&type=2', 'search-case'])(
    '%s takes changed posts and drops deleted ones',
    async (address) => {
      await show(address);
      const [first, second]: [Post, Post] = onlyList().data;
      const changed = second.with({ likeCount: 777 });
      act(() => {
        postChanged.tell(changed);
        postDeleted.tell(first);
      });
      expect(onlyList().data[0]).toBe(changed);
    },
  );

  test.each([
    ['search-group?content=无此内容', 1],
    ['search-case?content=无此内容', 1],
    ['search-circle-data?id=26&content=无此内容', 1],
    ['search-circle-data?id=26', 0],
  ])('%s shows %i empty views', async (address, count) => {
    await show(address);
    if (address.includes('circle')) await tap('取消');
    expect(onlyList().data).toEqual([]);
    expect(screen.queryAllByText(EMPTY)).toHaveLength(count);
  });
});

describe('the live page', () => {
  beforeEach(async () => {
    await show('index');
    await onBox('focus');
  });

  async function search(text: string) {
    await type(HINT, text);
    await pass(500);
  }

  async function reachBottom() {
    const scrolledTo = (y: number) => ({
      nativeEvent: {
        contentOffset: { y },
        contentSize: { height: 2000 },
        layoutMeasurement: { height: 700 },
      },
    });
    act(() => [0, 1300].forEach((y) => onlyList().onScroll(scrolledTo(y))));
    await pass();
  }

  const firstPages = () => asked().filter((request) => request.endsWith(' 1'));

  test('asks once after quick typing, for the tab then in view', async () => {
    await search('心');
    await tap('病例');
    for (const text of ['心电', '心电图']) {
      await type(HINT, text);
      await pass(499);
    }
    await onBox('submitEditing');
    await tap('全部');
    expect(firstPages()).toEqual(['1 心 1', '3 心 1']);
    await pass(1);
    expect(firstPages()).toEqual(['1 心 1', '3 心 1', '1 心电图 1']);
  });

  test('pages each tab by itself, and asks again for an empty page', async () => {
    await search('心');
    await tap('病例');
    await reachBottom();
    const before = asked().length;
    await reachBottom();
    expect(asked().slice(before)).toEqual(['3 心 2']);

    await tap('全部');
    for (let times = 0; times < 6; times++) await reachBottom();
    const ids = onlyList().data.map(({ id }: Post) => id);
    expect(ids.length).toBeGreaterThan(30);
    expect(new Set(ids).size).toBe(ids.length);
    expect(firstPages()).toEqual(['1 心 1', '3 心 1']);
  });

  test("drops the former text's rows of a tab out of view, also those still on their way", async () => {
    const release = backend().troubles.set('silent', { once: true });
    await search('心');
    await tap('用户');
    await search('顾南星');
    release();
    await pass();
    backend().troubles.set('silent');
    await tap('全部');
    expect(onlyList().data).toEqual([]);
    expect(asked().at(-1)).toBe('1 顾南星 1');
  });

  test('an emptied box asks for nothing and empties the tab; "取消" brings the history back', async () => {
    await search('心');
    await tap('病例');
    const before = asked();
    await tap('清空');
    await reachBottom();
    await pass(500);
    expect(asked()).toEqual(before);
    expect(onlyList().data).toEqual([]);
    expect(screen.queryByText('历史搜索')).toBeNull();
    await tap('取消');
    expect(screen.getByText('心')).toBeVisible();
  });
});
