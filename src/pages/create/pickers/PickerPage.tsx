/*
 * Lays out a page for picking: a navigation bar with an optional button, a hairline, and a
 * scrolling body that sections can divide. The sections are independent of the page and take
 * whatever children they are given.
 */
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { color, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Hairline } from '@/ui/Divider';
import { SectionHeading } from '@/ui/SectionHeading';

interface PickerPageProps {
  title: string;
  /** The button at the bar's right end. */
  done?: { title: string; onPress: () => void };
  children: ReactNode;
}

/** A page of chips to choose from. */
export function PickerPage({ title, done, children }: PickerPageProps) {
  // Added to px(12) below the scrolled content, so that the last chips can be scrolled clear of
  // the screen's lower edge.
  const { bottom } = useSafeArea();
  return (
    <View style={styles.page}>
      <NavigationBar
        title={title}
        customRightComponent={done && <Button {...done} size={28} style={styles.done} />}
      />
      <Hairline />
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom: bottom + px(12) }}
      >
        {children}
      </ScrollView>
    </View>
  );
}

interface PickerSectionProps {
  /**
   * Also names the group for accessibility, which is how the tests find a section. Without a title
   * the heading is left out, and the action with it, since it is rendered inside the heading.
   */
  title?: string;
  /** Stands at the right of the title. */
  action?: ReactNode;
  children: ReactNode;
}

export function PickerSection({ title, action, children }: PickerSectionProps) {
  return (
    <View role="group" aria-label={title} style={styles.section}>
      {!!title && <SectionHeading title={title}>{action}</SectionHeading>}
      {children}
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: color.white },
  done: { marginRight: space.gutter },
  section: { gap: 14, paddingVertical: 14, paddingHorizontal: space.gutter },
});
