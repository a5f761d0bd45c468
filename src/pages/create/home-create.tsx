/*
 * Runs one composer for two kinds of entry, a post or an experience, and sends nothing itself.
 * `usePostForm` holds the fields and builds the request, the topics come from the shared choices,
 * and `handOn` passes both to the circle chooser.
 */
import { ComposerFrame, useChoices, usePublish } from '@/components/Composer';
import { PostFormKind } from '@/models/PostFormKind';
import { open, useQuery } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';

import { PostFields } from './postForm/PostFields';
import { TopicSection } from './postForm/sections';
import { usePostForm } from './postForm/usePostForm';

/** A post or an experience begun on the home tab. The circle chooser publishes it. */
export default function HomeComposerPage() {
  // A missing `createType` becomes NaN, which equals no kind, so the form falls back to a post.
  const createType = Number(useQuery<'/pages/create/home-create'>().createType);
  const form = usePostForm(createType === PostFormKind.experience ? 'experience' : 'post');
  const choices = useChoices();
  const topics = useObserved(choices.topics);

  const { frame } = usePublish({
    hasWork: form.hasWork,
    rules: () => form.rules,
    media: form.media,
    // `activityId` comes after the spread and so wins over one in the request. No `type` is given,
    // which the chooser treats as a post.
    handOn() {
      const params = JSON.stringify({ ...form.request(topics), activityId: 0 });
      open('/pages/create/home-select-circle', { params });
    },
  });

  return (
    <ComposerFrame title={form.heading} {...frame}>
      <PostFields form={form}>
        <TopicSection
          topics={topics}
          onChange={choices.topics.set}
          groupIds={[]}
          pickerQuery={{ circleId: '' }}
        />
      </PostFields>
    </ComposerFrame>
  );
}
