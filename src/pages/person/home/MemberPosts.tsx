import type { ReactElement } from 'react';

import { EmptyView, isFetching, SafeAreaFooter } from '@/components/PagedList';
import { PostItem } from '@/components/PostItem';
import { TabPostList, usePostList } from '@/components/PostList';
import type { Post } from '@/models/Post';
import { type Heard, useEvent } from '@/platform/events';
import { useWhen } from '@/platform/useWhen';
import { Api } from '@/services/api';
import { LoadingRow } from '@/ui/CollapsibleTabs';

import { type PostSource, writtenAs } from '../lists/sources';

export interface MemberTab {
  title: string;
  source: PostSource;
  /** `isOwn` on the signed-in member's page. */
  renderPost: (post: Post, isOwn: boolean) => ReactElement;
}

const memberCard = (post: Post, isOwn: boolean) => <PostItem post={post} inPerson isOwn={isOwn} />;

export const MEMBER_TABS: readonly MemberTab[] = [
  { title: '动态', source: writtenAs('anything'), renderPost: memberCard },
  { title: '问答', source: writtenAs('questionsAndAnswers'), renderPost: memberCard },
  { title: '病例', source: writtenAs('cases'), renderPost: memberCard },
];

/** Everybody's posts, for those who run several accounts. */
export const ALL_POSTS_TAB: MemberTab = {
  title: '全部',
  source: { requestMethod: ({ page }) => Api.allPostList({ page }) },
  renderPost: (post) => <PostItem post={post} inPerson inHomePage />,
};

interface MemberPostsProps {
  tab: MemberTab;
  userId: string;
  isOwn: boolean;
  isCurrent: boolean;
  /** Reloads the current tab only. */
  reloadAsked: Heard<void>;
}

/** One tab of a member's page. It loads each time it becomes current while it has no posts. */
export function MemberPosts({ tab, userId, isOwn, isCurrent, reloadAsked }: MemberPostsProps) {
  const posts = usePostList({ ...tab.source, requestData: { userId }, isHandleRefresh: false });

  useWhen(isCurrent, () => posts.data.length === 0 && posts.getData('refresh'));
  useEvent(reloadAsked, () => isCurrent && posts.getData('refresh'));

  return (
    <TabPostList
      loader={posts}
      renderPost={(post) => tab.renderPost(post, isOwn)}
      onEndReachedThreshold={0.5}
      loading={null}
      empty={<EmptyView />}
      footer={isFetching(posts) ? <LoadingRow /> : <SafeAreaFooter />}
    />
  );
}
