import { NavigationBar } from '@/components/NavigationBar';
import { isAbout } from '@/components/TopicPosts';
import type { Post } from '@/models/Post';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';

import { ActivityTopics } from './grids/ActivityTopics';
import { TopicGrids } from './grids/TopicGrids';

const DEFAULT_TOPICS = '264-276-300';
const DEFAULT_ACTIVITY_ID = '2';
const PULL_DISTANCE = 60;

/** The `type` of `Api.topicActivity`. The first activity has a list of featured posts of its own. */
const ListType = { newest: 0, featuredOfFirstActivity: 1, featured: 2 };

/** An activity over several topics: a card for each, above the picture posts of them all. */
export default function ActivityPage() {
  const query = useQuery<'/pages/topic/activity'>();
  const topicIds = (query.topics || DEFAULT_TOPICS).split('-');
  const activityId = query.activityId || DEFAULT_ACTIVITY_ID;

  const gridOf = (title: string, type: number) => ({
    title,
    requestMethod: Api.topicActivity,
    requestData: { topic_id_list: topicIds, img_required: 1, type, activity_id: activityId },
    takesCreated: (post: Post) => type === ListType.newest && isAbout(topicIds, post),
  });
  const featured = activityId === '1' ? ListType.featuredOfFirstActivity : ListType.featured;

  return (
    <>
      <NavigationBar />
      <TopicGrids
        tabs={[gridOf('活动精选', featured), gridOf('最新发布', ListType.newest)]}
        header={<ActivityTopics topicIds={topicIds} activityId={activityId} />}
        pullDistance={PULL_DISTANCE}
      />
    </>
  );
}
