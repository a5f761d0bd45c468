import { Post } from '@/models/Post';
import { Topic } from '@/models/Topic';
import { Api } from '@/services/api';
import { useAppSelector } from '@/store';
import { useLoaded } from '@/utils/loading/useLoaded';
import { useRows } from '@/utils/loading/useRows';

import type { Mode, Subject } from './mode';

/** What an opener has put into the draft comes before the query. */
export function useSubject(mode: Mode): Subject {
  const topicId = useAppSelector((state) => state.create.topicId) || mode.topicId;
  const questionId = useAppSelector((state) => state.create.questionId) || mode.questionId;
  const { value: topic } = useLoaded(
    () => (topicId ? Api.topicDetails({ topicId }) : undefined),
    (data) => (data ? Topic.parseJson(data) : undefined),
    { key: topicId },
  );
  const { value: question } = useLoaded(
    () => (questionId ? Api.postDetails({ postId: questionId }) : undefined),
    (data) => (data ? Post.parseJson(data) : undefined),
    { key: questionId },
  );
  const offersTopics = !mode.topicId && (mode.circleId || mode.diseaseId);
  const topics = useRows(
    () => (offersTopics ? Api.circleTopicList({ check_type: mode.circleId }) : undefined),
    Topic.parseJson,
  );

  return { questionId, question, topics, topic: topic ?? topics.find(({ id }) => id && id === topicId) };
}
