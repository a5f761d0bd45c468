import type { ComponentProps } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

type CourseTabsProps = Pick<ComponentProps<typeof TitledTabs>, 'titles' | 'header' | 'renderPage' | 'strip'>;

/** Swiped lists under a scrolling strip, which begin on the first tab. */
export function CourseTabs({ strip, ...tabs }: CourseTabsProps) {
  return <TitledTabs {...tabs} strip={{ scroll: true, ...strip }} />;
}

/** The name of a course or a chapter, above its tabs. */
export function Heading({ title = '' }: { title?: string }) {
  return (
    <View style={styles.heading}>
      <Text role="heading" variant="headline" numberOfLines={1}>
        {title}
      </Text>
    </View>
  );
}

const styles = createStyles({
  heading: {
    height: 50,
    justifyContent: 'center',
    paddingHorizontal: space.gutter,
    backgroundColor: color.white,
  },
});
