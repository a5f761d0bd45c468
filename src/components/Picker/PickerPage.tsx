import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { PageScroll, useExitQuestion } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Hairline } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { SectionHeading } from '@/ui/SectionHeading';

interface PickerPageProps {
  title?: string;
  /** A cross stands in place of the back arrow. */
  closes?: boolean;
  /** The button at the bar's right end. */
  done?: { title: string; onPress: () => void; busy?: boolean };
  /** The choice would be lost. Only what closes the page from elsewhere asks then: the way back gives the choice up. */
  hasWork?: boolean;
  /** Stays below the chips while they scroll. */
  footer?: ReactNode;
  children: ReactNode;
}

/** A page of chips to choose from. */
export function PickerPage({ title, closes, done, hasWork = false, footer, children }: PickerPageProps) {
  const { bottom } = useSafeArea();
  useExitQuestion(hasWork, { ownWays: 'never' });
  return (
    <View style={styles.page}>
      <NavigationBar
        title={title}
        backIcon={closes ? <Icon name="x" size={20} /> : undefined}
        customRightComponent={done && <Button {...done} size={28} style={styles.done} />}
      />
      {!!title && <Hairline />}
      <PageScroll contentContainerStyle={{ paddingBottom: bottom + px(12) }}>{children}</PageScroll>
      {footer}
    </View>
  );
}

interface PickerSectionProps {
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
