import { useState } from 'react';

import { Post } from '@/models/Post';
import { Topic } from '@/models/Topic';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';
import { useRows } from '@/utils/loading/useRows';

import type { Mode, Subject } from './mode';

export function useSubject(mode: Mode) {
  const { questionId } = mode;
  const [topicId, chooseTopic] = useState(mode.topicId);
  const details = useLoaded(
    () => (topicId ? Api.topicDetails({ topicId }) : undefined),
    (data) => (data ? Topic.parseJson(data) : undefined),
    { key: topicId },
  );
  const question = useLoaded(
    () => (questionId ? Api.postDetails({ postId: questionId }) : undefined),
    (data) => (data ? Post.parseJson(data) : undefined),
  );
  const offersTopics = !mode.topicId && (mode.circleId || mode.diseaseId);
  const topics = useRows(
    () => (offersTopics ? Api.circleTopicList({ check_type: mode.circleId }) : undefined),
    Topic.parseJson,
  );
  const topic = details.value ?? topics.find(({ id }) => id && id === topicId);
  const subject: Subject = { question: question.value, topicId, topic, topics };

  /**
   * For the request, whose circle follows from the question or the topic: what has not come is asked for again. The
   * server finds an answer's question by its id alone, so one whose details it refuses can still be answered.
   */
  async function wholeSubject(): Promise<Subject | undefined> {
    if (questionId) return { ...subject, question: subject.question ?? (await question.reload()) };
    if (!topicId || topic) return subject;
    const come = await details.reload();
    return come && { ...subject, topic: come };
  }

  return { subject, chooseTopic, wholeSubject };
}
