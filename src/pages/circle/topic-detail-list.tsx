import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { NavigationBar } from '@/components/NavigationBar';
import { PostItem } from '@/components/PostItem';
import { TabPostList } from '@/components/PostList';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { useTopic, useTopicPosts } from '@/components/TopicPosts';
import type { Post } from '@/models/Post';
import { PostType } from '@/models/PostType';
import { QuestionFormKind } from '@/models/QuestionForm';
import type { Topic } from '@/models/Topic';
import { TopicPostRule } from '@/models/TopicPostRule';
import { confirm } from '@/platform/dialogs';
import { defineEvent, useEvent } from '@/platform/events';
import { back, open, usePage, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { AfterCertification } from '@/store/profession';
import { Button } from '@/ui/Button';
import { RoundButton } from '@/ui/FloatingButton';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';
import { requestNotification } from '@/utils/notifications/requestNotification';
import { type Toggle, toggleThrough } from '@/utils/posts/toggleAtOnce';

import { RoomyFooter } from './lists/footers';
import { labelGroupOf } from './questions/labelGroup';

const TITLES = ['推荐', '精选', '最新'];

const topicChanged = defineEvent<Topic>('topicChanged');

const topicFollow: Toggle<Topic> = {
  name: 'topic follow',
  isOn: (topic) => topic.isFollow,
  turn: (topic, on) => topic.with({ isFollow: on }),
  send: ({ id }, on) => (on ? Api.followTopic : Api.cancelFollowTopic)({ topicId: id }),
};

const toggleFollow = (topic: Topic) => void toggleThrough(topicChanged, topic, topicFollow);

const offerToFollow = () =>
  confirm({
    title: '关注提示',
    content: '点击关注后将收到专题更新提醒',
    confirmText: '关注专题',
    confirmColor: '#007AFF',
  });

const renderPost = (post: Post) => <PostItem post={post} adminMenuType="topic" />;

export default function QuestionTopicPage() {
  const page = usePage();
  const query = useQuery<'/pages/circle/topic-detail-list'>();
  const topicId = query.topicId || '135';
  const id = query.circleId || '1';

  const { value: topic, update } = useTopic(topicId);
  useEvent(topicChanged, (changed) => update((held) => (held.id === changed.id ? changed : held)));
  // All three load at once.
  const lists = [
    useTopicPosts(topicId, TopicPostRule.hot),
    useTopicPosts(topicId, TopicPostRule.featured),
    useTopicPosts(topicId, TopicPostRule.newest),
  ];

  const [checkCertified, cardGuide] = useCardGuide({ actionType: AfterCertification.backToQuestion });

  const ask = () =>
    checkCertified() &&
    open('/pages/create/new-index', {
      pageType: QuestionFormKind.question,
      id,
      type: PostType.question,
      pid: labelGroupOf(id),
      topicId,
    });

  const [leave] = useSubmitOnce(async () => {
    if (topic && !topic.isFollow && (await offerToFollow())) toggleFollow(topic);
    if (page.isOnTop()) back();
  });

  function renderList(index: number) {
    const loader = lists[index];
    return (
      loader && (
        <TabPostList
          loader={loader}
          renderPost={renderPost}
          header={<View style={styles.listTop} />}
          footer={<RoomyFooter loader={loader} />}
        />
      )
    );
  }

  return (
    <>
      <NavigationBar handleBack={leave} />
      <TitledTabs
        titles={TITLES}
        strip={{ titleFontSizeActive: 32 }}
        header={topic ? <TopicHeader topic={topic} /> : <View style={styles.noHeader} />}
        renderPage={renderList}
      />
      <RoundButton label="提个问题" icon="question" place={{ right: 8, bottom: 108 }} onPress={ask} />
      {cardGuide}
    </>
  );
}

function TopicHeader({ topic }: { topic: Topic }) {
  function follow() {
    if (!topic.isFollow) requestNotification();
    toggleFollow(topic);
  }

  return (
    <View style={styles.header}>
      <View style={styles.titleRow}>
        <Icon name="hash-bold" size={20} color="teal" />
        <Text role="heading" variant="headline" weight="700" style={styles.title}>
          {topic.title}
        </Text>
        <Button
          title={topic.isFollow ? '已关注' : '+ 关注'}
          kind={topic.isFollow ? 'quiet' : 'main'}
          size={24}
          onPress={follow}
          style={[styles.follow, !topic.isFollow && styles.unfollowed]}
        />
      </View>
      {!!topic.content && (
        <Text variant="name" weight="400" color="ink2">
          {topic.content}
        </Text>
      )}
    </View>
  );
}

const styles = createStyles({
  noHeader: { height: 1 },
  header: {
    gap: 6,
    paddingTop: 6,
    paddingBottom: space.card,
    paddingHorizontal: 20,
    backgroundColor: color.white,
  },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flex: 1, minWidth: 0 },
  follow: { minWidth: 54, height: 22, paddingHorizontal: 4 },
  unfollowed: { backgroundColor: '#169DFE' },
  listTop: { height: 10 },
});
