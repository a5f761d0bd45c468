import { View } from 'react-native';

import { PostItem } from '@/components/PostItem';
import { SwiperImage } from '@/components/SwiperImage';
import type { Post } from '@/models/Post';
import { useObserved } from '@/platform/observed';
import { createStyles } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { EventStatistics } from '@/utils/EventStatistics';

import { DatumDownload } from '../homeSections/DatumDownload';
import { RenderHomeItems } from '../homeSections/RenderHomeItems';
import { Room } from '../homeSections/Room';
import { type HomeSections, useSection } from '../homeSections/useHomeSections';
import type { HomeFeeds } from './createHomeFeeds';
import { FeedList } from './FeedList';
import { HomeTab } from './homeTabs';

type Row = Post | 'documents' | 'recruitment';

/** The documents stand under the first card, the recruitment banner above the fourth. */
function rowsOf(posts: readonly Post[]) {
  const rows: Row[] = [...posts];
  if (posts.length > 3) rows.splice(3, 0, 'recruitment');
  if (posts.length > 0) rows.splice(1, 0, 'documents');
  return rows;
}

interface RecommendFeedProps {
  feeds: HomeFeeds;
  sections: HomeSections;
}

export function RecommendFeed({ feeds, sections }: RecommendFeedProps) {
  const topPosts = useObserved(feeds.topPosts);
  const posts = useObserved(feeds.recommendPosts);
  const hasPosts = topPosts.length + posts.length > 0;

  function renderRow(row: Row) {
    if (row === 'documents') return <DatumDownload list={sections.documents} />;
    if (row === 'recruitment') return <Recruitment banners={sections.recruitment} />;
    return <PostItem post={row} showFeedbackMenu inHomePage source={EventStatistics.type.RECOMMEND_INDEX} />;
  }

  return (
    <FeedList
      rows={rowsOf([...topPosts, ...posts])}
      renderRow={renderRow}
      header={<RenderHomeItems sections={sections} hasPosts={hasPosts} />}
      endWithin={0.2}
      onEndReached={() => feeds.loadMore(HomeTab.recommend)}
    />
  );
}

function Recruitment({ banners }: { banners: HomeSections['recruitment'] }) {
  const items = useSection(banners);
  return (
    <Room height={89} isMissing={!items} below={[true]}>
      {!!items?.length && (
        <View style={styles.recruitment}>
          <SwiperImage items={items} />
          <View style={styles.divider}>
            <Hairline />
          </View>
        </View>
      )}
    </Room>
  );
}

const styles = createStyles({
  recruitment: { paddingTop: 2 },
  divider: { width: 350, alignSelf: 'center', marginTop: 9 },
});
