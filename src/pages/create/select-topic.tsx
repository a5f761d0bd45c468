/*
 * Keeps the choice in local state while the page is open. It starts from the composer's `topics`,
 * changes through `toggleTopic` with every tap in any of the three rows, and is written back when
 * the page hides. The recommended and the further topics come from the same request, told apart by
 * `rec`.
 */
import { useState } from 'react';

import { ChipRow, toggleTopic, topicLabel, useOpenersChoices } from '@/components/Composer';
import { PickerPage, PickerSection } from '@/components/Picker/PickerPage';
import { Topic } from '@/models/Topic';
import { useHandBack, useHide, useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { Band } from '@/ui/Divider';
import { useRows } from '@/utils/loading/useRows';

/** Up to three topics for a post. The composer gets them however the page is left; only "确定" also confirms them. */
export default function TopicPickerPage() {
  const { groupId: groupIds = '' } = useQuery<'/pages/create/select-topic'>();
  const recommended = useRows(() => Api.publishTopicMore({ groupIds, rec: '1' }), Topic.parseJson);
  const further = useRows(() => Api.publishTopicMore({ groupIds, rec: '0' }), Topic.parseJson);
  const handBack = useHandBack();

  const { topics, topicsConfirmed } = useOpenersChoices();
  // `topics.get` is passed uncalled: React calls it for the first render, and later taps change
  // the local copy.
  const [chosen, setChosen] = useState(topics.get);
  useHide(() => topics.set(chosen));

  const chips = {
    titleOf: topicLabel,
    wraps: true,
    onPress: (topic: Topic) => setChosen(toggleTopic(chosen, topic)),
  };
  // Compared by id, since a loaded topic and a chosen one can be different objects for the same
  // topic.
  const isChosen = (topic: Topic) => chosen.some(({ id }) => id === topic.id);

  return (
    <PickerPage
      title="选择话题"
      done={{ title: '确定', onPress: () => handBack(() => topicsConfirmed.tell(chosen)) }}
    >
      <PickerSection>
        <ChipRow {...chips} caption="已选择" items={chosen} removes />
      </PickerSection>
      <Band />
      <PickerSection title="推荐话题">
        <ChipRow {...chips} items={recommended} isChosen={isChosen} outlined />
      </PickerSection>
      <PickerSection title="更多话题">
        <ChipRow {...chips} items={further} isChosen={isChosen} outlined />
      </PickerSection>
    </PickerPage>
  );
}
