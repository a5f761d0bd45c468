import { type ComponentType, useState } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { PostItem } from '@/components/PostItem';
import { TabStrip } from '@/components/TabStrip';
import { PersonalListKind } from '@/models/PersonalListKind';
import type { Post } from '@/models/Post';
import { useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

import { CheckIns } from './lists/CheckIns';
import { Discussions } from './lists/Discussions';
import { PersonalPosts } from './lists/PersonalPosts';
import { Ranking } from './lists/Ranking';
import { collectedAs, followedQuestions, type PostSource, writtenAs } from './lists/sources';

interface ListProps {
  userId: string;
  topicType: string;
}

const KINDS = new Map<number, { title: string; List: ComponentType<ListProps> }>([
  [PersonalListKind.checkIns, { title: '打卡', List: CheckIns }],
  [PersonalListKind.questions, { title: '我的问答', List: Questions }],
  [PersonalListKind.tipOffs, { title: '爆料', List: TipOffs }],
  [PersonalListKind.collections, { title: '我的收藏', List: Collections }],
  [PersonalListKind.ranking, { title: '打卡排行', List: Ranking }],
  [PersonalListKind.cases, { title: '我的病例', List: Cases }],
]);

export default function PersonalListPage() {
  const { enterType, topicType, userId = '' } = useQuery<'/pages/person/daka-list'>();
  const { title = '打卡', List } = KINDS.get(Number(enterType || PersonalListKind.questions)) ?? {};
  return (
    <>
      <NavigationBar title={title} />
      {List && <List userId={userId} topicType={topicType || '1'} />}
    </>
  );
}

/** A sub-tab's title, and where its posts come from. */
type SubTab = readonly [title: string, source?: PostSource];

function useSubTabs(tabs: readonly SubTab[], look?: { titleFontSizeActive: number; indicatorColor: string }) {
  const [current, setCurrent] = useState(0);
  const strip = (
    <TabStrip
      titles={tabs.map(([title]) => title)}
      titleFontSize={26}
      titleFontSizeActive={26}
      {...look}
      current={current}
      onChange={setCurrent}
    />
  );
  return { strip, current, source: tabs[current]?.[1] };
}

const ownCard = (post: Post) => <PostItem post={post} inPerson />;

const QUESTION_TABS: readonly SubTab[] = [
  ['我的提问', writtenAs('questions')],
  ['我的回答', writtenAs('answers')],
  ['我关注的', followedQuestions],
];

function Questions() {
  const { strip, source } = useSubTabs(QUESTION_TABS);
  return (
    <>
      {strip}
      {source && (
        <PersonalPosts
          keepsRows
          source={source}
          emptyAction="提个问题试一试"
          onEndReachedThreshold={0.5}
          footer={<View style={styles.spacer} />}
        />
      )}
    </>
  );
}

const tipOffs = writtenAs('tipOffs');
const ownTipOff = (post: Post) => <PostItem post={post} inPerson isOwn />;

function TipOffs({ userId }: ListProps) {
  return (
    <>
      <Text variant="meta" color="meta" style={styles.privacy}>
        以下内容仅自己可见
      </Text>
      <PersonalPosts source={tipOffs} userId={userId} renderPost={ownTipOff} />
    </>
  );
}

const COLLECTION_TABS: readonly SubTab[] = [
  ['全部', collectedAs('anything')],
  ['动态', collectedAs('posts')],
  ['经验', collectedAs('experiences')],
  ['病例', collectedAs('cases')],
  ['问答', collectedAs('questionsAndAnswers')],
  ['资料', collectedAs('documents')],
];

function Collections() {
  const { strip, source } = useSubTabs(COLLECTION_TABS, {
    titleFontSizeActive: 32,
    indicatorColor: '#00BAFF',
  });
  return (
    <>
      {strip}
      {source && <PersonalPosts source={source} renderPost={ownCard} />}
    </>
  );
}

const CASE_TABS: readonly SubTab[] = [
  ['我发布的', writtenAs('cases')],
  ['我参与的'],
  ['我收藏的', collectedAs('cases')],
];

function Cases({ userId }: ListProps) {
  const { strip, source, current } = useSubTabs(CASE_TABS);
  return (
    <>
      {strip}
      {source ? (
        <PersonalPosts source={source} userId={userId} emptyAction={current === 0 ? '记个病例' : undefined} />
      ) : (
        <Discussions userId={userId} />
      )}
    </>
  );
}

const styles = createStyles({
  spacer: { height: 50 },
  privacy: { paddingVertical: 8, paddingHorizontal: space.gutter, backgroundColor: color.fill },
});
