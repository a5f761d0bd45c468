import { NavigationBar } from '@/components/NavigationBar';
import { TabPostList, usePostList } from '@/components/PostList';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { useCurrentUser } from '@/models/User';
import { useQuery } from '@/platform/navigation';

import { collectedAs, followedQuestions, type PostSource, writtenAs } from './lists/sources';

/** The query's `tabId` counts these from 1. */
const TABS: readonly { title: string; source: PostSource }[] = [
  { title: '提问', source: writtenAs('questions') },
  { title: '回答', source: writtenAs('answers') },
  { title: '关注', source: followedQuestions },
  { title: '收藏', source: collectedAs('questionsAndAnswers') },
];

const TITLES = TABS.map(({ title }) => title);

function renderTab(index: number) {
  const tab = TABS[index];
  return tab && <Questions source={tab.source} />;
}

export default function MyQuestionsPage() {
  const named = Number(useQuery<'/pages/person/qa'>().tabId) - 1;

  return (
    <>
      <NavigationBar title="我的问答" />
      <TitledTabs drawsAll titles={TITLES} opensOn={named} renderPage={renderTab} />
    </>
  );
}

function Questions({ source }: { source: PostSource }) {
  const posts = usePostList({ ...source, requestData: { userId: useCurrentUser()?.id } });
  return <TabPostList loader={posts} />;
}
