import { useState } from 'react';

import { NavigationBar } from '@/components/NavigationBar';
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { User } from '@/models/User';
import { useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { SearchField } from '@/ui/SearchField';

import { GroupMemberRow } from './members/GroupMemberRow';
import { useAdminMenu } from './members/useAdminMenu';

/** A group's members by name, to appoint administrators among them. The server decides who may. */
export default function SearchMemberPage() {
  const { topicType: circleId = '' } = useQuery<'/pages/group/searchMember'>();
  const [typed, setTyped] = useState('');
  const [submitted, setSubmitted] = useState('');
  const members = usePagedListLoader({
    requestMethod: Api.circleSearchMembers,
    requestData: { circleId, name: submitted },
    handleData: rowsAs(User.parseJson),
  });
  const openMenu = useAdminMenu(circleId, members.setData);

  function search() {
    setSubmitted(typed);
    members.getData('refresh', { name: typed });
  }

  return (
    <>
      <NavigationBar title="小组用户" />
      <SearchField
        autoFocus
        placeholder="搜用户"
        value={typed}
        onChangeText={setTyped}
        onSubmitEditing={search}
      />
      <PagedList
        loader={members}
        renderItem={(member) => (
          <GroupMemberRow
            member={member}
            hasDefaultAvatar={false}
            onMenu={member.isCircleCreator ? undefined : openMenu}
          />
        )}
        empty={null}
        footer={null}
        pullDown={false}
        keyboardDismissMode="on-drag"
        contentContainerStyle={{ paddingBottom: useSafeArea().bottom }}
      />
    </>
  );
}
