import { defineEvent, useEvent } from '@/platform/events';

import type { Article } from './Article';
import type { Datum } from './Datum';
import type { Disease } from './Disease';
import type { Post } from './Post';

/** What the post events carry. Each kind has ids of its own, and a `TestItem` is a kind of its own. */
export type Announced = Post | Article | Datum | Disease;

export const postChanged = defineEvent<Announced>('POST_EVENT_CHANGED');
export const postDeleted = defineEvent<Announced>('POST_EVENT_DELETED');
export const postCreated = defineEvent<Announced>('POST_EVENT_CREATED');
/** A member without a certified profession tried what needs one. */
export const notProfession = defineEvent('POST_EVENT_NOT_PROFESSION');

export const postEvents = { changed: postChanged, deleted: postDeleted, created: postCreated, notProfession };

export interface PostListeners<T> {
  changed?: (record: T) => void;
  deleted?: (record: T) => void;
  created?: (record: T) => void;
}

/**
 * Hears the post events that carry exactly this kind of record:
 * `usePostEvents(Post, inList(posts.setData))`, `usePostEvents(Article, { changed: show })`.
 */
export function usePostEvents<T extends Announced>(kind: new () => T, listeners: PostListeners<T>) {
  const isOwn = (record: Announced): record is T => record.constructor === kind;
  const only = (listener?: (record: T) => void) => (record: Announced) => {
    if (isOwn(record)) listener?.(record);
  };
  useEvent(postChanged, only(listeners.changed));
  useEvent(postDeleted, only(listeners.deleted));
  useEvent(postCreated, only(listeners.created));
}

/**
 * Listeners that keep a list up to date: a changed record is replaced, a deleted one dropped, and a new one
 * put on top if it `belongs` there. A list that the event does not concern stays the same object.
 */
export function inList<T extends { id: string }>(
  update: (change: (list: readonly T[]) => T[]) => void,
  belongs: (created: T) => boolean = () => false,
): Required<PostListeners<T>> {
  const without = (list: readonly T[], { id }: T) => list.filter((item) => item.id !== id);
  const whereListed = ({ id }: T, change: (list: readonly T[]) => T[]) =>
    update((list) => (list.some((item) => item.id === id) ? change(list) : (list as T[])));

  return {
    changed: (record) =>
      whereListed(record, (list) => list.map((item) => (item.id === record.id ? record : item))),
    deleted: (record) => whereListed(record, (list) => without(list, record)),
    created(record) {
      if (belongs(record)) update((list) => [record, ...without(list, record)]);
    },
  };
}
