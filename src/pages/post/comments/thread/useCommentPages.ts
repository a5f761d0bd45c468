import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { fields } from '@/base/fields';
import { usePagedListLoader } from '@/components/PagedList';
import { Comment, type DiscussionOrder } from '@/models/Comment';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';

export interface CommentSource {
  /** The post's id. Nothing loads while it is empty. */
  pid: string;
  type?: string;
  sort?: DiscussionOrder;
}

/** A post's comments, page by page. A page that does not come leaves them as they are. */
export function useCommentPages({ pid, type, sort }: CommentSource) {
  const [lastPage, setLastPage] = useState(0);
  /** The ids of the comments whose replies are all open, and of the replies that were written here. */
  const unfolded = useRef(new Set<string>());

  /** A record from the server knows nothing of what the member has opened. */
  const withUnfolded = (comment: Comment) =>
    comment.with({
      isOpenAllChildComment: unfolded.current.has(comment.id),
      children: comment.children.map((reply) =>
        unfolded.current.has(reply.id) ? reply.with({ isJustWritten: true }) : reply,
      ),
    });

  const { data, page, isEmpty, loadingType, getData, clear, setData, followPlace } = usePagedListLoader({
    requestMethod: Api.commentList,
    requestData: { postId: pid, button_trigger: true, type, sort },
    handleData(comments) {
      setLastPage(fields(comments).count('last_page'));
      return rowsAs(Comment.parseJson)(comments).map(withUnfolded);
    },
    isHandleRefresh: false,
    endless: true,
  });

  const load = (kind: 'refresh' | 'restart' | 'more') => (pid ? getData(kind) : clear());

  const shownPid = useRef(pid);
  const begin = useEffectEvent(() => {
    load(shownPid.current === pid ? 'refresh' : 'restart');
    shownPid.current = pid;
  });
  useEffect(() => begin(), [pid, type, sort]);

  /** Gives the copy of a comment in which one more thing is unfolded: its replies, or the reply with this id. */
  function unfold(comment: Comment, id: string) {
    unfolded.current.add(id);
    return withUnfolded(comment);
  }

  return {
    comments: data,
    hasMore: loadingType !== 'nomore' && page < lastPage,
    isEmpty: isEmpty && data.length === 0,
    reload: () => load('refresh'),
    loadMore: () => load('more'),
    change: setData,
    followPlace,
    unfold,
  };
}
