/*
 * Lists the directories of the type named in the query under the title given there, and passes the
 * query's topic type on when a directory is opened.
 */
import { NavigationBar } from '@/components/NavigationBar';
import { useQuery } from '@/platform/navigation';

import { DirectoryList } from './banks/DirectoryList';
import { openDirectory } from './banks/MainListItem';

/** The directories of one of a bank's groups. */
export default function UnitPage() {
  const { type = '', title, topicType = '' } = useQuery<'/pages/test-bank/unit'>();
  return (
    <>
      <NavigationBar title={title} />
      <DirectoryList type={type} onEnter={(directory) => openDirectory(directory, { topicType })} />
    </>
  );
}
