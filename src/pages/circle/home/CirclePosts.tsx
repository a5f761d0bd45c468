import { PostItem } from '@/components/PostItem';
import { TabPostList, usePostList } from '@/components/PostList';
import { defineEvent, useEvent } from '@/platform/events';
import { Api } from '@/services/api';

import { RoomyFooter } from '../lists/footers';
import { isNewIn } from '../lists/isNewIn';
import { STATION_LIKE_CIRCLE } from './useCircleTabs';

export const circleRefresh = defineEvent('CircleRefresh');

/** The list types of the first tab. */
export const Sort = { lastReply: '-1', newest: '2' } as const;

/** The values of `circle_type` whose lists are asked for without `university_id`. */
const UNNAMED_CIRCLES = [1, 3, 4, 7];

interface CirclePostsProps {
  topicType: string;
  circleType: number;
  /** A `Sort`, or the `type` of a server's tab. */
  type: string;
  /** A post that has just been published in the circle goes on top. */
  isNewest: boolean;
  isAdmin: boolean;
}

/** One tab of the circle home. */
export function CirclePosts({ topicType, circleType, type, isNewest, isAdmin }: CirclePostsProps) {
  const isStationList = topicType === STATION_LIKE_CIRCLE && type !== Sort.lastReply;
  const posts = usePostList<Parameters<typeof Api.circlePostList>[0] & { page: number }>({
    requestMethod: isStationList ? Api.hotStationPostList : Api.circlePostList,
    requestData: {
      type,
      check_type: topicType,
      circleId: UNNAMED_CIRCLES.includes(circleType) ? undefined : topicType,
    },
    takesCreated: (post) => isNewest && isNewIn(topicType, post),
  });
  useEvent(circleRefresh, () => posts.getData('refresh'));

  return (
    <TabPostList
      loader={posts}
      renderPost={(post) => <PostItem post={post} inCircle isAdmin={isAdmin} />}
      onEndReachedThreshold={0.2}
      footer={<RoomyFooter loader={posts} />}
    />
  );
}
