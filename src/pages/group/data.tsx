import { NavigationBar } from '@/components/NavigationBar';
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { User } from '@/models/User';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { Text } from '@/ui/Text';

import { GroupMemberRow } from './members/GroupMemberRow';
import { ProfileHeader } from './profile/ProfileHeader';

/** Sorts each page by itself, so that no row moves once it is shown. */
const readBoardPage = (data: unknown) =>
  rowsAs(User.parseJson)(data).sort((one, other) => other.checkInDays - one.checkInDays);

const renderBoardRow = (member: User) => (
  <GroupMemberRow
    member={member}
    note={
      <Text variant="small" color="meta">
        打卡<Text variant="title" color="tealText">{` ${member.checkInDays} `}</Text>
        {' 天'}
      </Text>
    }
  />
);

/** A group's profile above its check-in board. */
export default function GroupProfilePage() {
  const { topicType: circleId = '' } = useQuery<'/pages/group/data'>();
  const board = usePagedListLoader({
    requestMethod: Api.circleDakaList,
    requestData: { circleId },
    handleData: readBoardPage,
  });

  return (
    <>
      <NavigationBar title="小组资料" />
      <PagedList
        loader={board}
        renderItem={renderBoardRow}
        header={<ProfileHeader circleId={circleId} />}
        pullDown={false}
      />
    </>
  );
}
