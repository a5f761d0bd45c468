/*
 * Searches posts, members and circles, and keeps each member's search history. `/search/home`
 * picks a finder by the request's `type`, notes the text in the history and then returns the
 * finder's page. Until a member has searched or cleared, the history is a seeded list common to
 * all, which is replaced per member and never changed itself.
 */
import { type Call, type Handlers, refuse } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { defineState } from '../frame/state';
import { pageOfPostsWhere } from '../records/post';
import { circlesWhere } from '../world/circles';
import { membersWhere } from '../world/members';
import { isQuestionOrAnswer, type Post, PostType } from '../world/posts';
import { groupRecord } from './groups';
import { isCalled, pageOfMembers } from './members';

/**
 * `extra` may be absent, as in the last seeded entry, so readers must allow for an entry without
 * text.
 */
type Entry = { id: number; extra?: { search_content: string } };

const SEEDED_HISTORY: Entry[] = [
  ...['心电图', '房颤', '顾南星', '规培', '低钠', '夜班'].map((search_content, index) => ({
    id: index + 1,
    extra: { search_content },
  })),
  { id: 7 },
];

/** By member, newest first. A member who is not in here has the seeded one. */
const historiesOf = defineState(() => new Map<number, Entry[]>());

const historyOf = ({ world, me }: Call) => historiesOf(world).get(me.id) ?? SEEDED_HISTORY;

/**
 * Searching a known text again moves it to the front under a new id instead of listing it twice.
 * The filter builds a new array, which keeps the shared seeded list intact, and entries without
 * `extra` stay.
 */
function remember(call: Call, text: string) {
  const others = historyOf(call).filter(({ extra }) => extra?.search_content !== text);
  const entry = { id: call.world.nextId(), extra: { search_content: text } };
  historiesOf(call.world).set(call.me.id, [entry, ...others]);
}

/**
 * The type check skips fields that are not strings. An empty text is contained in every string, so
 * it matches each post that has at least one of these fields as a string.
 */
const mentions = ({ title, content, extend }: Post, text: string) =>
  [title, content, extend.symptom_char].some((words) => typeof words === 'string' && words.includes(text));

type Finder = (call: Call, text: string) => unknown;

/**
 * Adds to every kind of post the same two conditions: it is not hidden from the caller, and it
 * mentions the text.
 */
function postFinder(isOfKind: (post: Post) => boolean): Finder {
  return (call, text) =>
    pageOfPostsWhere(
      call,
      (post) => isOfKind(post) && !post.hiddenFrom.has(call.me.id) && mentions(post, text),
    );
}

/**
 * The keys are the `type` values of the request; one that is not listed here is refused.
 */
const FINDERS_BY_TYPE: Record<number, Finder> = {
  1: postFinder(({ type }) => type !== PostType.notice),
  2: (call, text) => pageOfMembers(call, membersWhere(call.world, isCalled(text))),
  3: postFinder(({ type }) => type === PostType.case),
  4: postFinder(isQuestionOrAnswer),
  5: postFinder(({ type }) => type === PostType.experience),
  200: (call, text) =>
    pageOf(
      circlesWhere(call.world, ({ title }) => title.includes(text)),
      call.input,
      (circle) => groupRecord(call, circle),
    ),
};

export const search: Handlers = {
  'GET /search/home': (call) => {
    // Refused before `remember`, so a search of an unsupported type leaves no trace in the
    // history.
    const find = FINDERS_BY_TYPE[call.input.number('type')] ?? refuse('暂不支持搜索这类内容');
    const text = call.input.text('search_content');
    // An empty text is not remembered, yet the search still runs.
    if (text) remember(call, text);
    return find(call, text);
  },

  'GET /search/home-history': historyOf,

  'POST /search/home-delete': ({ world, me }) => {
    // Stores an empty list instead of deleting the key, since a member without an entry would get
    // the seeded history back.
    historiesOf(world).set(me.id, []);
  },
};
