import { PagedList } from '@/components/PagedList';
import { PostList } from '@/components/PostList';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';

import { SearchHomeType, useFoundPosts, useFoundUsers } from './searchLoaders';
import { renderFoundUser } from './SearchUserItem';

const TABS = [
  { title: '全部', type: SearchHomeType.all },
  { title: '用户', type: SearchHomeType.users },
  { title: '问答', type: SearchHomeType.questions },
  { title: '病例', type: SearchHomeType.cases },
  { title: '经验', type: SearchHomeType.experiences },
];

const TITLES = TABS.map(({ title }) => title);

/** The five lists of the global search. Each loads when its tab first comes into view. */
export function SearchResultTabs({ text }: { text: string }) {
  function renderTab(index: number) {
    const type = TABS[index]?.type ?? SearchHomeType.all;
    if (type === SearchHomeType.users) return <UserResultList searchContent={text} />;
    return <SearchResultList type={type} searchContent={text} />;
  }

  return (
    <TitledTabs
      titles={TITLES}
      strip={{ titleFontSize: 28, titleFontSizeActive: 28 }}
      renderPage={renderTab}
    />
  );
}

function SearchResultList({ type, searchContent }: { type: number; searchContent: string }) {
  return <PostList loader={useFoundPosts(type, searchContent)} pullDown={false} />;
}

function UserResultList({ searchContent }: { searchContent: string }) {
  return <PagedList loader={useFoundUsers(searchContent)} renderItem={renderFoundUser} pullDown={false} />;
}
