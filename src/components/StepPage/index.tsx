import type { ReactNode } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { PageScroll } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

interface StepPageProps {
  title: string;
  /** A line under the title. */
  caption?: string;
  showBack?: boolean;
  centred?: boolean;
  children: ReactNode;
}

/** One step on the way into the app. Its button belongs among the children, where no keyboard covers it. */
export function StepPage({ title, caption, showBack, centred, children }: StepPageProps) {
  return (
    <>
      <NavigationBar showBack={showBack} />
      <PageScroll contentContainerStyle={styles.content}>
        <View style={styles.heading}>
          <Text role="heading" variant="page" style={centred && styles.centred}>
            {title}
          </Text>
          {!!caption && <Text color="meta">{caption}</Text>}
        </View>
        {children}
      </PageScroll>
    </>
  );
}

const styles = createStyles({
  content: { gap: 24, padding: space.form, paddingTop: 20 },
  heading: { gap: 4 },
  centred: { textAlign: 'center' },
});
