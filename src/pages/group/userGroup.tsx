/*
 * Shows two lists of groups for the user named in the query. Each comes from its own request and
 * goes through the same parser, and one word for the owner begins all three titles.
 */
import { NavigationBar } from '@/components/NavigationBar';
import { GroupListItem } from '@/models/GroupListItem';
import { useCurrentUser } from '@/models/User';
import { PageScroll, useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { Api } from '@/services/api';
import { useRows } from '@/utils/loading/useRows';

import { GroupRecommendItem } from './lists/GroupRecommendItem';

/** The groups that a member manages, and those that they have joined. */
export default function UserGroupsPage() {
  const { userId = '' } = useQuery<'/pages/group/userGroup'>();
  // Both sides must be strings for the strict comparison to hold. With nobody signed in, or
  // without a `userId`, the titles say "Ta".
  const whose = useCurrentUser()?.id === userId ? '我' : 'Ta';
  const managed = useRows(() => Api.myManageCircleList({ userId }), GroupListItem.parseJson);
  const joined = useRows(() => Api.myCircleList({ userId }), GroupListItem.parseJson);

  return (
    <>
      <NavigationBar title={`${whose}的小组`} />
      <PageScroll contentContainerStyle={{ paddingBottom: useSafeArea().bottom }}>
        <GroupRecommendItem title={`${whose}的管理`} list={managed} btnTitle="进入小组" />
        <GroupRecommendItem title={`${whose}的加入`} list={joined} btnTitle="进入小组" />
      </PageScroll>
    </>
  );
}
