/*
 * Shows a small red pill with the count of new questions once a delay has passed, and takes it
 * away when the questions tab is current. A tap on it moves the shared `tabs` state to the new
 * questions, so the render that follows also hides the pill.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { usePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { type OlderTabs, Tab } from './tabs';

const APPEARS_AFTER_MS = 1500;

/** Floats above the title "问答" until the member has been to that tab. Goes into a view that ends with the strip. */
export function NewQuestionsTip({ count, tabs }: { count: number; tabs: OlderTabs }) {
  const page = usePage();
  const [isShown, setShown] = useState(false);
  // Set while rendering, so React renders again before the tip can be painted beside its own tab;
  // leaving the tab does not bring it back.
  if (isShown && tabs.tab === Tab.questions) setShown(false);

  useEffect(
    () => (count === 0 ? undefined : page.later(APPEARS_AFTER_MS, () => setShown(true))),
    [page, count],
  );

  if (!isShown) return null;
  return (
    <View style={styles.overTitle}>
      <Tap onPress={() => tabs.showNewQuestions()} hitSlop={8} style={styles.tip}>
        <Text variant="micro" color="white" weight="600" numberOfLines={1}>{`${count}个新问题`}</Text>
      </Tap>
    </View>
  );
}

const styles = createStyles({
  overTitle: { position: 'absolute', bottom: 35, left: '25%', width: '25%', alignItems: 'center' },
  tip: { paddingVertical: 1, paddingHorizontal: 7, borderRadius: radius.pill, backgroundColor: color.red },
});
