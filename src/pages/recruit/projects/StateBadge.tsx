/*
 * Draws a small rounded label from a title and two colours that the caller chooses, so the badge
 * itself knows no states.
 */
import { View } from 'react-native';

import { radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

/**
 * Both are colour values: `words` paints the title, `ground` the box behind it.
 */
export interface BadgeLook {
  words: string;
  ground: string;
}

/** The state of a project or of a patient's screening. */
export function StateBadge({ title, look }: { title: string; look: BadgeLook }) {
  return (
    <View style={[styles.badge, { backgroundColor: look.ground }]}>
      <Text variant="meta" weight="500" style={{ color: look.words }}>
        {title}
      </Text>
    </View>
  );
}

const styles = createStyles({
  badge: {
    minWidth: 50,
    minHeight: 20,
    justifyContent: 'center',
    paddingHorizontal: 7,
    borderRadius: radius.image,
  },
});
