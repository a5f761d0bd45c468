import { useState } from 'react';

import { Post } from '@/models/Post';
import { Topic } from '@/models/Topic';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';
import { useRows } from '@/utils/loading/useRows';

import type { Mode, Subject } from './mode';

/** Gives also the function that chooses another topic, by its id. */
export function useSubject(mode: Mode): [Subject, (topicId: string) => void] {
  const [topicId, chooseTopic] = useState(mode.topicId);
  const { questionId } = mode;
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

  const subject = { question, topics, topic: topic ?? topics.find(({ id }) => id && id === topicId) };
  return [subject, chooseTopic];
}
