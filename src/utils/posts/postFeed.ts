import { createTurns } from '@/base/turns';
import { Post } from '@/models/Post';
import { inList } from '@/models/postEvents';
import { observed } from '@/platform/observed';
import { type ApiResponse, attempt, dataOf, rowsAs, succeeded } from '@/services/response';

/** The posts in an envelope's `data`. A row without an id is left out: its card would be empty and open nothing. */
export const postsIn = (data: unknown) => rowsAs(Post.parseJson)(data).filter(({ id }) => id !== '');

export const postsOf = (response: ApiResponse | undefined) => postsIn(dataOf(response));

/** Posts that components can follow, with the three changes that the post events bring. */
function createPostList() {
  const posts = observed<readonly Post[]>([]);
  const { changed, deleted, created } = inList<Post>(
    (change) => posts.set(change(posts.get())),
    () => true,
  );
  return {
    posts,
    replace: changed,
    drop: deleted,
    putFirst: created,
    isEmpty: () => posts.get().length === 0,
  };
}

interface FeedRules {
  /** After an empty later page, no further one is asked for. */
  endsAtEmptyPage?: boolean;
  /** Even an empty first page leaves the posts as they are. */
  neverEmptied?: boolean;
}

/** With "skip" the page after the last one takes the place of all that were loaded. */
type Load = 'first' | 'next' | 'skip';

export type PostFeed = ReturnType<typeof createPostFeed>;

/**
 * Posts that come page by page, one request at a time; a refresh overtakes whatever is under way. A refusal or a
 * failure changes nothing, and `askForMissing` repeats the request if posts are missing for it.
 */
export function createPostFeed(request: (page: number) => Promise<ApiResponse>, rules: FeedRules = {}) {
  const list = createPostList();
  const takeTurn = createTurns();
  let lastPage = 0;
  /** The server may still send a post that the member only wants to see no more. */
  const dropped = new Set<string>();
  /** So many dropped posts stood in the feed, and the server's last page now ends with as many from the page after it. */
  let movedUp = 0;
  let state: 'idle' | 'loading' | 'ended' = 'idle';
  /** The request that has left a gap. A refusal to replace posts that have come leaves none. */
  let missing: Load | undefined;

  /** Says whether the page brought posts that were not there. */
  async function load(kind: Load): Promise<boolean> {
    const isNewest = takeTurn();
    state = 'loading';
    const replaces = kind !== 'next' || lastPage === 0;
    const knownMoves = movedUp;
    const repeats = knownMoves > 0 && !replaces;
    const page = kind === 'first' ? 1 : lastPage + (repeats ? 0 : 1);
    const response = await attempt(request(page));
    if (!isNewest()) return false;
    state = 'idle';
    if (!succeeded(response)) {
      missing = replaces && !list.isEmpty() ? undefined : kind;
      return false;
    }
    missing = undefined;
    movedUp -= knownMoves;

    const posts = postsOf(response);
    const held = replaces ? [] : list.posts.get();
    const fresh = posts.filter(({ id }) => !dropped.has(id) && !held.some((post) => post.id === id));
    if (posts.length > 0) {
      lastPage = page;
      if (fresh.length > 0) list.posts.set([...held, ...fresh]);
      else if (repeats) return load('next');
      else missing = 'next';
    } else if (page > 1) {
      if (rules.endsAtEmptyPage) state = 'ended';
    } else if (!rules.neverEmptied) {
      lastPage = 0;
      list.posts.set([]);
    }
    return fresh.length > 0;
  }

  const loadUnlessBusy = (kind: Load) => (state === 'idle' ? load(kind) : undefined);

  return {
    ...list,
    drop(post: Post) {
      dropped.add(post.id);
      if (list.posts.get().some(({ id }) => id === post.id)) movedUp++;
      list.drop(post);
    },
    loadFirst: () => loadUnlessBusy('first'),
    loadNext: () => loadUnlessBusy('next'),
    refresh: () => load('first'),
    skipToNext: () => load('skip'),
    askForMissing: () => (missing ? loadUnlessBusy(missing) : undefined),
    /** The posts that are under way no longer count. */
    giveUp() {
      if (state !== 'loading') return;
      takeTurn();
      state = 'idle';
    },
  };
}
