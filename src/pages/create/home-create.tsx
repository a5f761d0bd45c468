import { useLayoutEffect } from 'react';
import { shallowEqual } from 'react-redux';

import { ComposerFrame, topicsSelected, usePublish } from '@/components/Composer';
import type { Topic } from '@/models/Topic';
import { useEvent } from '@/platform/events';
import { open, useQuery } from '@/platform/navigation';
import { store, useAppSelector } from '@/store';
import { createActions } from '@/store/create';

import { PostFields } from './postForm/PostFields';
import { TopicSection } from './postForm/sections';
import { usePostForm } from './postForm/usePostForm';

function setTopics(topics: readonly Topic[]) {
  store.dispatch(createActions.setTopics(topics));
}

/** A post or an experience begun on the home tab. The circle chooser publishes it. */
export default function HomeComposerPage() {
  const form = usePostForm(
    useQuery<'/pages/create/home-create'>().createType === '1' ? 'experience' : 'post',
  );
  const topics = useAppSelector((state) => state.create.selectedTopics, shallowEqual);
  // Before the first paint, which would show an earlier composer's topics.
  useLayoutEffect(() => setTopics([]), []);
  useEvent(topicsSelected, setTopics);

  const { publish } = usePublish({
    rules: () => form.rules,
    media: () => form.media,
    handOn() {
      const params = JSON.stringify({ ...form.request(topics), activityId: 0 });
      open('/pages/create/home-select-circle', { params });
    },
  });

  return (
    <ComposerFrame title={form.heading} onPublish={publish}>
      <PostFields form={form}>
        <TopicSection topics={topics} onChange={setTopics} groupIds={[]} pickerQuery={{ circleId: '' }} />
      </PostFields>
    </ComposerFrame>
  );
}
