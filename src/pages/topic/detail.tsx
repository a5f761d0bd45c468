import { View } from 'react-native';

import { space } from '@/base/tokens';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { NavigationBar } from '@/components/NavigationBar';
import { isAbout, useTopic } from '@/components/TopicPosts';
import type { Post } from '@/models/Post';
import { PostFormKind } from '@/models/PostFormKind';
import { TopicPostRule } from '@/models/TopicPostRule';
import { open, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

import { TopicGrids } from './grids/TopicGrids';

const gridOf = (title: string, topicId: string, rule: TopicPostRule) => ({
  title,
  requestMethod: Api.topicPostList,
  requestData: { topicId, rule, img_required: 1 },
  takesCreated: (post: Post) => isAbout([topicId], post),
});

/** A topic's picture posts, and the way to add one. */
export default function TopicDetailPage() {
  const { topicId = '0', activityId = '' } = useQuery<'/pages/topic/detail'>();
  const { value: topic, need } = useTopic(topicId);
  const [checkCertified, cardGuide] = useCardGuide();

  async function publish() {
    const named = checkCertified() && (await need());
    if (!named) return;
    open('/pages/create/new-create', {
      createType: PostFormKind.activity,
      activityId,
      topicId,
      topicTitle: named.title,
    });
  }

  return (
    <>
      <NavigationBar />
      <View style={styles.header}>
        <View style={styles.titleRow}>
          <Text role="heading" variant="headline" numberOfLines={2} style={styles.title}>
            {topic && `# ${topic.title}`}
          </Text>
          <Button title="发布" icon="note-pencil" kind="outline" size={28} onPress={publish} />
        </View>
        <Text variant="small" color="meta">
          {topic && `${topic.views}次浏览`}
        </Text>
      </View>
      <TopicGrids
        tabs={[
          gridOf('最后回复', topicId, TopicPostRule.lastReply),
          gridOf('最新发布', topicId, TopicPostRule.newest),
        ]}
      />
      {cardGuide}
    </>
  );
}

const styles = createStyles({
  header: { gap: 2, paddingHorizontal: space.gutter, paddingBottom: 8 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, minWidth: 0 },
});
