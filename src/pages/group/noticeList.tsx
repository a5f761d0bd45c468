import { View } from 'react-native';

import { NavigationBar } from '@/components/NavigationBar';
import { PostItem } from '@/components/PostItem';
import { PostList, usePostList } from '@/components/PostList';
import type { Post } from '@/models/Post';
import { userChanged } from '@/models/User';
import { useEvent } from '@/platform/events';
import { useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Hairline } from '@/ui/Divider';

const renderNotice = (notice: Post) => (
  <View style={styles.notice}>
    <PostItem post={notice} inDetails />
    <Hairline />
  </View>
);

/** A group's notices, each with its whole text. */
export default function NoticeListPage() {
  const { circleId = '' } = useQuery<'/pages/group/noticeList'>();
  const notices = usePostList({ requestMethod: Api.circleNoticeList, requestData: { circleId } });
  useEvent(userChanged, (member) =>
    notices.setData((all) => all.map((notice) => notice.withFollowed(member))),
  );

  return (
    <>
      <NavigationBar title="小组公告" />
      <PostList loader={notices} renderPost={renderNotice} pullDown={false} />
    </>
  );
}

const styles = createStyles({
  notice: { gap: 4, paddingTop: 10 },
});
