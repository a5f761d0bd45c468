import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { Comment, type DiscussionOrder } from '@/models/Comment';
import { Api } from '@/services/api';
import { attempt, type Paged, pageOf, succeeded } from '@/services/response';

export interface CommentSource {
  /** The post's id. Nothing loads while it is empty. */
  pid: string;
  type?: string;
  sort?: DiscussionOrder;
}

type Comments = readonly Comment[];

interface Pages {
  pid: string;
  comments: Comments;
  /** What the server said of the pages after those loaded; "empty" when the first page had no rows. */
  rest: 'more' | 'none' | 'empty';
}

const unloaded = (pid: string): Pages => ({ pid, comments: [], rest: 'none' });

/** New comments push older ones onto the next page, where they come a second time. */
function appended(comments: Comments, page: Comments) {
  const known = new Set(comments.map(({ id }) => id));
  return [...comments, ...page.filter(({ id }) => !known.has(id))];
}

/** A post's comments, page by page. A page that does not come leaves them as they are. */
export function useCommentPages({ pid, type, sort }: CommentSource) {
  const [pages, setPages] = useState(() => unloaded(pid));
  if (pages.pid !== pid) setPages(unloaded(pid));

  /** The last page loaded since the list last began anew. */
  const lastLoaded = useRef(0);
  /** The one request whose response counts, while it is under way. */
  const awaited = useRef<Promise<unknown>>(undefined);

  function take(page: number, { rows, lastPage }: Paged) {
    const loaded = rows.map(Comment.parseJson);
    if (loaded.length > 0) lastLoaded.current = page;
    const rest = page < lastPage ? 'more' : 'none';
    if (page === 1) setPages({ pid, comments: loaded, rest: loaded.length > 0 ? rest : 'empty' });
    else setPages(({ comments }) => ({ pid, comments: appended(comments, loaded), rest }));
  }

  function load(page: number) {
    const request = attempt(Api.commentList({ postId: pid, page, button_trigger: true, type, sort }));
    awaited.current = request;
    void request.then((response) => {
      if (awaited.current !== request) return;
      awaited.current = undefined;
      if (succeeded(response)) take(page, pageOf(response));
    });
  }

  function reload() {
    lastLoaded.current = 0;
    awaited.current = undefined;
    if (pid) load(1);
  }

  function loadMore() {
    if (pid && !awaited.current) load(lastLoaded.current + 1);
  }

  const begin = useEffectEvent(reload);
  useEffect(() => begin(), [pid, type, sort]);

  return {
    comments: pages.comments,
    hasMore: pages.rest === 'more',
    isEmpty: pages.rest === 'empty',
    reload,
    loadMore,
    change: (change: (comments: Comments) => Comments) =>
      setPages((before) => {
        const comments = change(before.comments);
        const isFilled = before.rest === 'empty' && comments.length > 0;
        return { ...before, comments, rest: isFilled ? 'none' : before.rest };
      }),
  };
}
