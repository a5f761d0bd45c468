/*
 * Checks that post events reach the right listeners and that lists follow them. Events are told
 * directly or through the `Notify...` methods of the models, pass the filter of `usePostEvents`,
 * and end in a mock or in the `useState` list that `inList` updates. The list cases compare
 * contents where something should change, and object identity where nothing should.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';

import { aPost } from '@testing/records';

import { Article } from './Article';
import { Datum } from './Datum';
import { Disease } from './Disease';
import { Post } from './Post';
import { inList, postChanged, postCreated, postDeleted, usePostEvents, type Announced } from './postEvents';
import { TestItem } from './TestItem';

/**
 * `TestItem` is listed beside `Post` because the filter compares constructors exactly: neither
 * kind may hear the other.
 */
const kinds: (new () => Announced)[] = [Post, TestItem, Article, Datum, Disease];

test.each(kinds)('a listener for %p hears its own kind alone', async (kind) => {
  const heard = jest.fn();
  await renderHook(() => usePostEvents(kind, { changed: heard, deleted: heard, created: heard }));
  // Tells 15 events, three for each of the five kinds; the listener should let through one per
  // event.
  for (const event of [postChanged, postDeleted, postCreated])
    for (const other of kinds) event.tell(new other());
  expect(heard.mock.calls.map(([record]) => record.constructor)).toEqual([kind, kind, kind]);
});

test('the disease picker learns which of its lists a change concerns', async () => {
  const lists: boolean[] = [];
  await renderHook(() => usePostEvents(Disease, { changed: (disease) => lists.push(disease.inCommonList) }));
  // The second argument decides what listeners see, not the record's own flag: `true` turns the
  // new disease's flag on, and leaving it out turns the flag off on a record that had it set.
  Disease.NotifyPostChanged(new Disease(), true);
  Disease.NotifyPostChanged(new Disease().with({ inCommonList: true }));
  expect(lists).toEqual([true, false]);
});

describe('a list of questions', () => {
  const [first, second] = [aPost({ isQuestion: true }), aPost({ isQuestion: true })];
  const listed = [first, second];
  // `with` keeps the id, which is how `inList` finds the row to replace.
  const liked = second.with({ isLike: true });
  const asked = aPost({ isQuestion: true });

  // Mounts a component that holds `listed`, lets one event happen and returns the list as last
  // rendered.
  async function listAfter(happening: () => void) {
    const { result } = await renderHook(() => {
      const [posts, setPosts] = useState(listed);
      usePostEvents(
        Post,
        inList(setPosts, (post) => post.isQuestion),
      );
      return posts;
    });
    await act(async () => happening());
    return result.current;
  }

  // In the last row `second` is announced as new although listed: its old row is filtered out
  // before it goes on top, so `[first, second]` becomes `[second, first]`.
  test.each([
    ['replaces a changed one', () => Post.NotifyPostChanged(liked), [first, liked]],
    ['drops a deleted one', () => Post.NotifyPostDeleted(first), [second]],
    ['puts a new one on top', () => postCreated.tell(asked), [asked, first, second]],
    ['does not list twice what it had loaded already', () => postCreated.tell(second), [second, first]],
  ])('%s', async (_, happening, expected) => {
    expect(await listAfter(happening)).toEqual(expected);
  });

  // The three rows stop at different points: no row has the id, `belongs` refuses the post, or the
  // constructor is not `Post` although the id matches.
  test.each([
    ['a post that it does not hold', () => Post.NotifyPostChanged(asked)],
    ['a new post of another sort', () => postCreated.tell(aPost())],
    ['a document with the id of a row', () => Datum.NotifyPostChanged(Datum.parseJson({ id: first.id }))],
  ])('is not drawn again for %s', async (_, happening) => {
    // `toBe` rather than `toEqual`: a filtered copy with the same rows would be a new state for
    // React and would draw the list again.
    expect(await listAfter(happening)).toBe(listed);
  });
});
