import type { ComponentProps } from 'react';

import { CollapsibleTabs } from '@/ui/CollapsibleTabs';

import { TabStrip } from '.';

interface TitledTabsProps extends Omit<ComponentProps<typeof CollapsibleTabs>, 'count' | 'renderBar'> {
  titles: readonly string[];
  /** The strip's look, where the usual one will not do. */
  strip?: Omit<ComponentProps<typeof TabStrip>, 'titles'>;
}

/** `CollapsibleTabs` under a `TabStrip`. `onIndexChange` hears taps and swipes alike. */
export function TitledTabs({ titles, strip, ...tabs }: TitledTabsProps) {
  return (
    <CollapsibleTabs
      {...tabs}
      count={titles.length}
      renderBar={(position) => (
        <TabStrip
          {...strip}
          titles={titles}
          current={tabs.index}
          position={position}
          onChange={tabs.onIndexChange}
        />
      )}
    />
  );
}
