/*
 * Offers the topics and the circle that go with a post. Both sections are controlled: the current
 * choice comes in through props and each change goes out through a callback, while the common rows
 * are loaded here. `TopicSection` lets the member change the topics; `ActivitySections` shows
 * fixed ones and lets a single circle be chosen.
 */
import { ChipRow, DividedSection, toggleTopic, topicLabel, useChoices } from '@/components/Composer';
import { CircleStation } from '@/models/CircleStation';
import { Topic } from '@/models/Topic';
import { useEvent } from '@/platform/events';
import { open, type QueryValues } from '@/platform/navigation';
import { Api } from '@/services/api';
import { useRows } from '@/utils/loading/useRows';

import { useCommonCircles } from '../circles/useCommonCircles';

interface TopicSectionProps {
  topics: readonly Topic[];
  onChange: (topics: readonly Topic[]) => void;
  /** The kinds of circle whose common topics are offered. */
  groupIds: readonly string[];
  pickerQuery: QueryValues<'/pages/create/select-topic'>;
}

export function TopicSection({ topics, onChange, groupIds, pickerQuery }: TopicSectionProps) {
  const common = useRows(() => Api.publishTopicUser({ groupIds }), Topic.parseJson);

  // Serves both rows, so tapping a common topic that is already chosen removes it.
  function toggle(topic: Topic) {
    const next = toggleTopic(topics, topic);
    // Getting the very same array back means that nothing changed, so the parent is not told.
    if (next !== topics) onChange(next);
  }

  return (
    <DividedSection
      title="#选择话题"
      more={{ title: '更多话题', onPress: () => open('/pages/create/select-topic', pickerQuery) }}
    >
      {topics.length > 0 && (
        <ChipRow caption="已选" items={topics} titleOf={topicLabel} removes onPress={toggle} />
      )}
      <ChipRow
        caption="常用"
        items={common}
        titleOf={topicLabel}
        isChosen={(topic) => topics.some(({ id }) => id === topic.id)}
        onPress={toggle}
      />
    </DividedSection>
  );
}

interface ActivitySectionsProps {
  /** The activity's own, which cannot be changed. */
  topics: readonly Topic[];
  circle: CircleStation | undefined;
  onCircle: (circle: CircleStation | undefined) => void;
}

export function ActivitySections({ topics, circle, onCircle }: ActivitySectionsProps) {
  // An activity without a topic gives '', which goes to the common circles and to the picker
  // alike.
  const topicId = topics[0]?.id ?? '';
  const common = useCommonCircles(CircleStation.parseJson, topicId);
  // A circle from the picker page goes straight to `onCircle`, not through `toggle`, so picking
  // the present one again there keeps it.
  useEvent(useChoices().circleChosen, onCircle);

  const isChosen = ({ id }: CircleStation) => id === circle?.id;
  // With circle 21 chosen, a tap on 21 clears the choice and a tap on 24 replaces it.
  const toggle = (tapped: CircleStation) => onCircle(isChosen(tapped) ? undefined : tapped);

  return (
    <>
      <DividedSection title="#选择话题">
        {topics.length > 0 && <ChipRow caption="已选" items={topics} titleOf={topicLabel} />}
      </DividedSection>
      <DividedSection
        title="选择小组"
        more={{ title: '更多小组', onPress: () => open('/pages/create/select-circle', { topicId }) }}
      >
        {circle && <ChipRow caption="已选" items={[circle]} titleOf={nameOf} removes onPress={toggle} />}
        <ChipRow caption="常用" items={common} titleOf={nameOf} isChosen={isChosen} onPress={toggle} />
      </DividedSection>
    </>
  );
}

const nameOf = ({ name }: CircleStation) => name;
