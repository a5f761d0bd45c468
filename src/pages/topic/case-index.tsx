import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { PostItem } from '@/components/PostItem';
import { TabPostList } from '@/components/PostList';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { isAbout, useTopic, useTopicPosts } from '@/components/TopicPosts';
import { CircleListType } from '@/models/CircleStation';
import { readDepartments } from '@/models/Department';
import type { Post } from '@/models/Post';
import { TopicPostRule } from '@/models/TopicPostRule';
import { open, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Chip } from '@/ui/Chip';
import { useLoaded } from '@/utils/loading/useLoaded';

import { CampaignButton } from './parts/CampaignButton';
import { Poster, PosterBar } from './parts/Poster';

const DEFAULT_TOPIC_ID = '146';
const TITLES = ['推荐', '精选', '最新'];

const askForDepartments = () => Api.queryCircleConfig({ type: CircleListType.departments });

const renderPost = (post: Post) => <PostItem post={post} inHomePage />;

/** A topic that collects cases or posts: the top of its poster, and what has come in so far. */
export default function CampaignPage() {
  const topicId = useQuery<'/pages/topic/case-index'>().id || DEFAULT_TOPIC_ID;
  const { value: topic } = useTopic(topicId);
  const { value: departments = [] } = useLoaded(askForDepartments, readDepartments);

  return (
    <>
      <PosterBar />
      {topic && (
        <>
          <View style={styles.poster}>
            <Poster url={topic.face.url} />
          </View>
          <View style={styles.band}>
            <Chip
              title="活动规则"
              end="arrow"
              onPress={() => open('/pages/topic/rule', { url: topic.face.url })}
            />
          </View>
          <Contributions topicId={topicId} />
          <CampaignButton topic={topic} departments={departments} />
        </>
      )}
    </>
  );
}

function Contributions({ topicId }: { topicId: string }) {
  const hot = useTopicPosts(topicId, TopicPostRule.hot);
  const featured = useTopicPosts(topicId, TopicPostRule.featured);
  const newest = useTopicPosts(topicId, TopicPostRule.newest, {
    takesCreated: (post) => isAbout([topicId], post),
  });

  return (
    <View style={styles.card}>
      <TitledTabs
        titles={TITLES}
        strip={{ titleFontSize: 32, titleFontSizeActive: 34 }}
        renderPage={(tab) => (
          <TabPostList
            loader={[hot, featured][tab] ?? newest}
            renderPost={renderPost}
            contentContainerStyle={styles.list}
          />
        )}
      />
    </View>
  );
}

const styles = createStyles({
  poster: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, overflow: 'hidden' },
  band: { height: 245, alignItems: 'flex-end', justifyContent: 'flex-end', padding: space.gutter },
  card: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: color.white,
  },
  // The wide button never hides the last row.
  list: { paddingTop: 10, paddingBottom: 90 },
});
