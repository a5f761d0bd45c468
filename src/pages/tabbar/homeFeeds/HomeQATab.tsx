import { ScrollView, View } from 'react-native';

import { color, space } from '@/base/tokens';
import { USING_GATE } from '@/components/CardGuide/gates';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { PostItem } from '@/components/PostItem';
import { useTabsInHeader } from '@/components/TabStrip/useTabsInHeader';
import type { Post } from '@/models/Post';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { LoadingRow } from '@/ui/CollapsibleTabs';
import { Hairline } from '@/ui/Divider';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { InviteAnswersList } from '../homeSections/InviteAnswersList';
import { Room } from '../homeSections/Room';
import { type HomeSections, useSection } from '../homeSections/useHomeSections';
import { type ChipFeeds, qaSourceAt, useChipPosts } from '../questionFeeds/useChipFeeds';
import { FeedList } from './FeedList';

const renderPost = (post: Post, position: number) => (
  <PostItem post={post} inHomePage source={qaSourceAt(position)} />
);

/** Questions and answers by category, under the count of answers and the invitations. */
export function HomeQATab({ chipFeeds, sections }: { chipFeeds: ChipFeeds; sections: HomeSections }) {
  const feed = chipFeeds.chips[chipFeeds.current]?.feed;
  const posts = useChipPosts(feed);
  const answerCount = useSection(sections.answerCount);
  const invitations = useSection(sections.invitations);
  const hasChips = chipFeeds.chips.length > 0;

  const header = useTabsInHeader(
    <View style={styles.header}>
      <Room height={51} isMissing={answerCount === undefined} below={[invitations, hasChips]}>
        {!!answerCount && <CountRow count={answerCount} />}
      </Room>
      <Room height={137} isMissing={!invitations} below={[hasChips]}>
        <InviteAnswersList title="邀请回答" inviteAnswerList={invitations?.slice(0, 3)} />
      </Room>
      {hasChips && <CategoryTabs {...chipFeeds} />}
      <Hairline />
    </View>,
  );

  return (
    <FeedList
      rows={posts}
      renderRow={renderPost}
      {...header}
      footer={<LoadingRow wordless />}
      endWithin={0.5}
      onEndReached={() => feed?.loadNext()}
    />
  );
}

function CountRow({ count }: { count: number | string }) {
  const [checkCertified, cardGuide] = useCardGuide(USING_GATE);

  function ask() {
    if (checkCertified()) open('/pages/create/home-create-qtype');
  }

  return (
    <View style={styles.countRow}>
      {cardGuide}
      <View style={styles.count}>
        <Text weight="600" style={styles.figure}>
          {count}
        </Text>
        <Text variant="small" color="meta">
          个问题被回答
        </Text>
      </View>
      <Button title="+ 提个问题" size={32} onPress={ask} />
    </View>
  );
}

function CategoryTabs({ chips, current, select }: ChipFeeds) {
  return (
    <ScrollView horizontal role="tablist" showsHorizontalScrollIndicator={false}>
      {chips.map(({ title }, index) => {
        const selected = index === current;
        return (
          <Tap
            key={index}
            role="tab"
            aria-selected={selected}
            feedback="none"
            onPress={() => select(index)}
            style={[styles.chip, index === 0 && styles.firstChip]}
          >
            <Text variant="name" color={selected ? 'ink' : 'ink2'} weight={selected ? '700' : '400'}>
              {title}
            </Text>
            <View style={[styles.bar, selected && styles.selectedBar]} />
          </Tap>
        );
      })}
    </ScrollView>
  );
}

const styles = createStyles({
  header: { paddingTop: 8 },
  countRow: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.gutter,
    marginBottom: 3,
  },
  count: { flex: 1, flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  figure: { fontSize: 24, lineHeight: 32, fontVariant: ['tabular-nums'] },
  chip: { height: 44, marginLeft: 13, paddingHorizontal: 7, alignItems: 'center', justifyContent: 'center' },
  firstChip: { marginLeft: 7.5 },
  bar: { position: 'absolute', bottom: 0, width: 16, height: 3, borderRadius: 1.5 },
  selectedBar: { backgroundColor: color.teal },
});
