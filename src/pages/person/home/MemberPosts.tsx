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
  renderPost: (post: Post) => ReactElement;
}

const ownCard = (post: Post) => <PostItem post={post} inPerson />;

export const MEMBER_TABS: readonly MemberTab[] = [
  { title: '动态', source: writtenAs('anything'), renderPost: ownCard },
  { title: '问答', source: writtenAs('questionsAndAnswers'), renderPost: ownCard },
  { title: '病例', source: writtenAs('cases'), renderPost: ownCard },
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
  isCurrent: boolean;
  /** Reloads the current tab only. */
  reloadAsked: Heard<void>;
}

/** One tab of a member's page. It loads each time it becomes current while it has no posts. */
export function MemberPosts({ tab, userId, isCurrent, reloadAsked }: MemberPostsProps) {
  const posts = usePostList({ ...tab.source, requestData: { userId }, isHandleRefresh: false });

  useWhen(isCurrent, () => posts.data.length === 0 && posts.getData('refresh'));
  useEvent(reloadAsked, () => isCurrent && posts.getData('refresh'));

  return (
    <TabPostList
      loader={posts}
      renderPost={tab.renderPost}
      onEndReachedThreshold={0.5}
      loading={null}
      empty={<EmptyView />}
      footer={isFetching(posts) ? <LoadingRow /> : <SafeAreaFooter />}
    />
  );
}
