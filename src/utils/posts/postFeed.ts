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

export type PostFeed = ReturnType<typeof createPostFeed>;

/**
 * Posts that come page by page, one request at a time. A refusal or a failure changes nothing, and
 * `askForMissing` repeats the request if posts are missing for it.
 */
export function createPostFeed(request: (page: number) => Promise<ApiResponse>, rules: FeedRules = {}) {
  const list = createPostList();
  let lastPage = 0;
  let state: 'idle' | 'loading' | 'ended' = 'idle';
  /** The page that has left a gap. A refusal to replace posts that have come leaves none. */
  let missing: { page: number; replaces: boolean } | undefined;

  /** Says whether the page brought posts. */
  async function load(page: number, replaces: boolean) {
    if (state !== 'idle') return false;
    state = 'loading';
    const response = await attempt(request(page));
    state = 'idle';
    if (!succeeded(response)) {
      missing = replaces && !list.isEmpty() ? undefined : { page, replaces };
      return false;
    }
    missing = undefined;

    const fresh = postsOf(response);
    if (fresh.length > 0) {
      lastPage = page;
      list.posts.set(replaces ? fresh : [...list.posts.get(), ...fresh]);
    } else if (page > 1) {
      if (rules.endsAtEmptyPage) state = 'ended';
    } else if (!rules.neverEmptied) {
      lastPage = 0;
      list.posts.set([]);
    }
    return fresh.length > 0;
  }

  return {
    ...list,
    loadFirst: () => load(1, true),
    loadNext: () => load(lastPage + 1, lastPage === 0),
    /** The page after the last one takes the place of all that were loaded. */
    skipToNext: () => load(lastPage + 1, true),
    askForMissing: () => missing && load(missing.page, missing.replaces),
  };
}
