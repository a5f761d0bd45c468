import { usePostList } from '@/components/PostList';
import type { Post } from '@/models/Post';
import { Topic } from '@/models/Topic';
import { TopicPostRule } from '@/models/TopicPostRule';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

export const useTopic = (topicId: string) => useLoaded(() => Api.topicDetails({ topicId }), Topic.parseJson);

/** Whether a post that has just been published names one of these topics. */
export const isAbout = (topicIds: readonly string[], { topicList }: Post) =>
  topicList.some(({ id }) => topicIds.includes(id));

interface TopicPostsOptions {
  takesCreated?: (post: Post) => boolean;
  /** False for a list that loads only once its tab is chosen. */
  isHandleRefresh?: boolean;
}

/** A topic's posts by one rule, for a `PostList`. */
export function useTopicPosts(topicId: string, rule: TopicPostRule, options?: TopicPostsOptions) {
  return usePostList({
    requestMethod: Api.topicPostList,
    requestData: { topicId, rule },
    ...options,
  });
}
