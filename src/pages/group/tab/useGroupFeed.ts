import { useState } from 'react';

import { usePostList } from '@/components/PostList';
import { useEvent } from '@/platform/events';
import { Api } from '@/services/api';

import { groupTabRefresh } from './events';

/** The `type` of `Api.circlePosts`. */
export const FeedType = { recommended: 0, lastReply: 1 } as const;

export type FeedType = (typeof FeedType)[keyof typeof FeedType];

const useFeedOfType = (type: FeedType) =>
  usePostList({
    requestMethod: Api.circlePosts,
    requestData: { type },
    isHandleRefresh: type === FeedType.recommended,
  });

/** "组内动态". Each feed type has a list of its own, which stays current while the other is shown. */
export function useGroupFeed() {
  const feeds = [useFeedOfType(FeedType.recommended), useFeedOfType(FeedType.lastReply)] as const;
  const [listType, setListType] = useState<FeedType>(FeedType.recommended);
  useEvent(groupTabRefresh, () => feeds[listType].getData('refresh'));

  function switchTo(type: FeedType) {
    setListType(type);
    if (feeds[type].data.length === 0) feeds[type].getData('refresh');
  }

  return { posts: feeds[listType], listType, switchTo };
}
