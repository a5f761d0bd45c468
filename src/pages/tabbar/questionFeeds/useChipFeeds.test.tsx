import { act } from '@testing-library/react-native';
import { useEffect } from 'react';

import { Datum } from '@/models/Datum';
import { postChanged, postDeleted } from '@/models/postEvents';
import { postIds } from '@preview/backend/seed/ids';
import { backend, settle, show, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';
import { aPost } from '@testing/records';

import { type ChipFeeds, useChipFeeds } from './useChipFeeds';

let newest: ChipFeeds;

function Holder() {
  const feeds = useChipFeeds();
  useEffect(() => {
    newest = feeds;
  });
  return null;
}

const asked = () => requestsTo('/qa-posts').map(({ query }) => `${query.type}:${query.page}`);

const postsAt = (chip: number) => newest.chips[chip]?.feed.posts.get() ?? [];

async function run(action: () => unknown) {
  act(() => void action());
  await settle();
}

beforeEach(async () => {
  await signIn();
  await show(<Holder />);
});

test('a chip loads when it is first chosen, and again only if that failed', async () => {
  backend().troubles.set('html', { path: '/circle/qa-posts', once: true });
  for (const chip of [1, 0, 1, 0, 1]) await run(() => newest.select(chip));

  expect(newest.chips.map(({ title }) => title)).toEqual(['全部', '热门', '待回答']);
  expect(asked()).toEqual(['1:1', '2:1', '2:1']);
  expect(postsAt(1)).not.toEqual([]);
});

test('an empty later page ends the paging', async () => {
  await run(() => newest.select(2));
  for (let time = 0; time < 8; time++) await run(() => newest.chips[2]?.feed.loadNext());
  const filledPages = Math.ceil(postsAt(2).length / 10);
  expect(asked()).toEqual([
    '1:1',
    ...Array.from({ length: filledPages + 1 }, (_, index) => `3:${index + 1}`),
  ]);
});

test('a page from before a reload does not join the fresh list', async () => {
  const end = backend().troubles.set('silent', { path: '/circle/qa-posts', once: true });
  await run(() => newest.chips[0]?.feed.loadNext());
  await run(() => newest.reload());
  await run(end);
  expect(postsAt(0)).toHaveLength(10);

  await run(() => newest.chips[0]?.feed.loadNext());
  expect(asked()).toEqual(['1:1', '1:2', '1:1', '1:2']);
});

test('every feed follows a changed and a deleted post, but no document with its id', async () => {
  const id = String(postIds.question);
  const titles = () => [0, 1].map((chip) => postsAt(chip).find((post) => post.id === id)?.title);
  await run(() => newest.select(1));

  postChanged.tell(aPost({ id, title: '改过的标题' }));
  postDeleted.tell(Datum.parseJson({ id }));
  expect(titles()).toEqual(['改过的标题', '改过的标题']);
  postDeleted.tell(aPost({ id }));
  expect(titles()).toEqual([undefined, undefined]);
});
