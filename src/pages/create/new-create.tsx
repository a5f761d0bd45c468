/*
 * Composes a post for a circle or an activity, with the query deciding which form is shown and
 * what is sent. The query gives the kind, the kind gives the form, and usePublish joins the form's
 * rules, media and request to the frame around the fields. A topic change made here goes to the
 * page's state and the shared choices alike, while a confirmed choice comes back as an event.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { settings } from '@/base/settings';
import { space } from '@/base/tokens';
import { ComposerFrame, leavePost, takePost, useChoices, usePublish } from '@/components/Composer';
import type { CircleStation } from '@/models/CircleStation';
import { PostFormKind } from '@/models/PostFormKind';
import { Topic } from '@/models/Topic';
import { useEvent } from '@/platform/events';
import { useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { wholeNumber } from '@/services/operation';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';

import { PostFields } from './postForm/PostFields';
import { ActivitySections, TopicSection } from './postForm/sections';
import { type PostKind, usePostForm } from './postForm/usePostForm';

const KINDS: Record<string, PostKind> = {
  [PostFormKind.experience]: 'experience',
  [PostFormKind.activity]: 'activity',
};

/** A post or an experience in one circle, which is the day's check-in there; or a post for an activity. */
export default function GroupComposerPage() {
  const {
    createType = '',
    circleId = '',
    groupId = '',
    circleName,
    dakaDays,
    activityId,
    topicId,
    topicTitle,
  } = useQuery<'/pages/create/new-create'>();
  // An absent createType becomes 0 and a non-numeric one NaN; whatever has no entry in the table
  // is a plain post.
  const kind = KINDS[Number(createType)] ?? 'post';
  const form = usePostForm(kind);
  const [circle, setCircle] = useState<CircleStation>();
  const choices = useChoices();
  // Runs on mount alone: a topicId in the query starts the list with that one topic.
  const [topics, setTopics] = useState<readonly Topic[]>(() =>
    topicId ? [Topic.parseJson({ id: topicId, title: topicTitle })] : [],
  );
  useEvent(choices.topicsConfirmed, setTopics);

  function changeTopics(next: readonly Topic[]) {
    setTopics(next);
    // Keeps the shared list in step, so that a topic removed here does not linger in it.
    choices.topics.set(next);
  }

  // A circle picked in the activity form wins over the one in the query. Without either this is an
  // empty string, which the last rule below catches.
  const checkType = circle?.id ?? circleId;
  const { frame } = usePublish({
    hasWork: form.hasWork,
    rules: () => [...form.rules, { fails: !checkType, dialog: '请选择一个小组' }],
    media: form.media,
    // The || 0 makes the request carry 0 whenever activityId yields nothing truthy.
    send: () =>
      Api.createPost({ ...form.request(topics), checkType, activityId: wholeNumber(activityId) || 0 }),
    onAccepted: (response) => takePost(response),
    leave: leavePost,
  });

  return (
    <ComposerFrame title={form.heading} {...frame}>
      <PostFields form={form}>
        {kind === 'activity' ? (
          <ActivitySections topics={topics} circle={circle} onCircle={setCircle} />
        ) : (
          <>
            <TopicSection
              topics={topics}
              onChange={changeTopics}
              groupIds={[groupId]}
              pickerQuery={{ circleId, groupId }}
            />
            <View style={styles.checkIn}>
              <Icon name="calendar-check-fill" size={17} color="teal" style={styles.checkInIcon} />
              <Text variant="name" weight="400" style={styles.checkInText}>
                {`小组: ${circleName || settings.defaultCircleName} 打卡第${dakaDays || 0}天`}
              </Text>
            </View>
          </>
        )}
      </PostFields>
    </ComposerFrame>
  );
}

const styles = createStyles({
  checkIn: { flexDirection: 'row', gap: 6, marginTop: 22, marginHorizontal: space.card },
  checkInIcon: { marginTop: 1 },
  checkInText: { flex: 1 },
});
