import { type ComponentProps, useState } from 'react';

import { CollapsibleTabs } from '@/ui/CollapsibleTabs';

import { TabStrip } from '.';

type TabsProps = ComponentProps<typeof CollapsibleTabs>;
type Choice = Pick<TabsProps, 'index' | 'onIndexChange'>;

interface TitledTabsProps extends Omit<TabsProps, 'count' | 'renderBar' | keyof Choice>, Partial<Choice> {
  titles: readonly string[];
  /** The tab that shows until the member chooses one; the first, if there is no such tab. */
  opensOn?: number;
  /** The strip's look, where the usual one will not do. */
  strip?: Omit<ComponentProps<typeof TabStrip>, 'titles'>;
}

/**
 * `CollapsibleTabs` under a `TabStrip`. It remembers the chosen tab itself; a page that must know or change it
 * passes `index`, and `onIndexChange`, which hears taps and swipes alike.
 */
export function TitledTabs({ titles, strip, opensOn = 0, ...tabs }: TitledTabsProps) {
  const [chosen, setChosen] = useState<number>();
  const index = tabs.index ?? chosen ?? (opensOn in titles ? opensOn : 0);
  const onIndexChange = tabs.onIndexChange ?? setChosen;

  return (
    <CollapsibleTabs
      {...tabs}
      count={titles.length}
      index={index}
      onIndexChange={onIndexChange}
      renderBar={(position) => (
        <TabStrip {...strip} titles={titles} current={index} position={position} onChange={onIndexChange} />
      )}
    />
  );
}
