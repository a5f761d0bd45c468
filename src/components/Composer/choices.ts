import type { CircleStation } from '@/models/CircleStation';
import type { Department } from '@/models/Department';
import type { Disease } from '@/models/Disease';
import type { Topic } from '@/models/Topic';
import type { User } from '@/models/User';
import { toast } from '@/platform/dialogs';
import { defineEvent } from '@/platform/events';
import { type Page, useOpener, usePage } from '@/platform/navigation';
import { observed } from '@/platform/observed';

const MOST_TOPICS = 3;

/** What the member chooses on pages above a composer. */
const nothingChosen = () => ({
  /** As the topic picker was left. The newest choice stands first. */
  topics: observed<readonly Topic[]>([]),
  diseases: observed<readonly Disease[]>([]),
  /** Those for which a case is meant. */
  departments: observed<readonly Department[]>([]),
  keywords: observed<readonly string[]>([]),

  topicsConfirmed: defineEvent<readonly Topic[]>('topicsConfirmed'),
  circleChosen: defineEvent<CircleStation>('circleChosen'),
  memberMentioned: defineEvent<User>('memberMentioned'),
});

export type Choices = ReturnType<typeof nothingChosen>;

const choices = new WeakMap<Page, Choices>();

export function choicesOf(composer: Page): Choices {
  const known = choices.get(composer) ?? nothingChosen();
  choices.set(composer, known);
  return known;
}

/** For a composer: its own choices, which no other composer sees. */
export const useChoices = () => choicesOf(usePage());

/** For a chooser: the choices of the composer that has opened it. */
export function useOpenersChoices() {
  const page = usePage();
  return choicesOf(useOpener() ?? page);
}

export const topicLabel = (topic: Topic) => `# ${topic.title}`;

/** The choice after a tap on `topic`. One too many is refused with a toast, and the same list comes back. */
export function toggleTopic(chosen: readonly Topic[], topic: Topic): readonly Topic[] {
  const others = chosen.filter(({ id }) => id !== topic.id);
  if (others.length < chosen.length) return others;
  if (chosen.length < MOST_TOPICS) return [topic, ...chosen];
  toast(`最多选择${MOST_TOPICS}个话题`);
  return chosen;
}
