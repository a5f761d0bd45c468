import { useEffect, useState } from 'react';

import { Post } from '@/models/Post';
import { Topic } from '@/models/Topic';
import { useOpen } from '@/platform/navigation';
import { Api } from '@/services/api';
import { type ApiResponse, attempt, dataOf, rowsOf } from '@/services/response';
import { useAppSelector } from '@/store';

import type { Mode, Subject } from './mode';

const askForTopic = (topicId: string) => Api.topicDetails({ topicId });
const askForQuestion = (postId: string) => Api.postDetails({ postId });

/** What an opener has put into the draft comes before the query. */
export function useSubject(mode: Mode): Subject {
  const topicId = useAppSelector((state) => state.create.topicId) || mode.topicId;
  const questionId = useAppSelector((state) => state.create.questionId) || mode.questionId;
  const topic = useRecord(topicId, askForTopic, Topic.parseJson);
  const question = useRecord(questionId, askForQuestion, Post.parseJson);

  const [topics, setTopics] = useState<readonly Topic[]>([]);
  useOpen(async () => {
    if (mode.topicId || !(mode.circleId || mode.diseaseId)) return;
    const response = await attempt(Api.circleTopicList({ check_type: mode.circleId }));
    setTopics(rowsOf(response).map(Topic.parseJson));
  });

  return { questionId, question, topics, topic: topic ?? topics.find(({ id }) => id && id === topicId) };
}

/** The record with this id once it has come, and never that of an earlier id. */
function useRecord<T>(id: string, request: (id: string) => Promise<ApiResponse>, read: (json: unknown) => T) {
  const [loaded, setLoaded] = useState<Readonly<Record<string, T>>>({});
  useEffect(() => {
    if (!id) return;
    void attempt(request(id)).then((response) => {
      const json = dataOf(response);
      if (json) setLoaded((before) => ({ ...before, [id]: read(json) }));
    });
  }, [id, request, read]);
  return loaded[id];
}
