import { GroupItem } from '@/components/GroupItem';
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { GroupListItem } from '@/models/GroupListItem';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';

import { ResultPage } from './box/ResultPage';
import { SearchHomeType } from './results/searchLoaders';
import { singleSearchList } from './results/singleSearchList';

export default function SearchGroupPage() {
  return (
    <ResultPage placeholder="搜小组" renderResults={(text) => <GroupSearchList searchContent={text} />} />
  );
}

const renderGroup = (group: GroupListItem) => <GroupItem item={group} />;

function GroupSearchList({ searchContent }: { searchContent: string }) {
  const groups = usePagedListLoader({
    requestMethod: Api.searchHome,
    requestData: { type: SearchHomeType.groups, searchContent },
    handleData: rowsAs(GroupListItem.parseJson),
  });
  return <PagedList {...singleSearchList(searchContent)} loader={groups} renderItem={renderGroup} />;
}
