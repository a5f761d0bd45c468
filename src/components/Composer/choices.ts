import type { CircleStation } from '@/models/CircleStation';
import type { Topic } from '@/models/Topic';
import { toast } from '@/platform/dialogs';
import { defineEvent } from '@/platform/events';

const MOST_TOPICS = 3;

/** The circle picker's result. */
export const circleSelected = defineEvent<CircleStation>('SelectedCircle');

/** The topic picker's result, the newest choice first. */
export const topicsSelected = defineEvent<readonly Topic[]>('CreateIndexSelectedTopic');

export const topicLabel = (topic: Topic) => `# ${topic.title}`;

/** The choice after a tap on `topic`. One too many is refused with a toast, and the same list comes back. */
export function toggleTopic(chosen: readonly Topic[], topic: Topic): readonly Topic[] {
  const others = chosen.filter(({ id }) => id !== topic.id);
  if (others.length < chosen.length) return others;
  if (chosen.length < MOST_TOPICS) return [topic, ...chosen];
  toast(`最多选择${MOST_TOPICS}个话题`);
  return chosen;
}
