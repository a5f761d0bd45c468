import { View } from 'react-native';

import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

const DOT_WIDTH = 18;

/** Names with dots between them. It wraps between two names, and the dot that would begin a line is clipped. */
export function ProfessionLine({ names }: { names: string[] }) {
  return (
    <View style={styles.clip}>
      <View style={styles.names}>
        {names.map((name, index) => (
          <View key={index} style={styles.entry}>
            <Text variant="meta" color="meta" style={styles.dot}>
              {index > 0 && '·'}
            </Text>
            <Text variant="meta" color="meta" numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = createStyles({
  clip: { overflow: 'hidden' },
  names: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: -DOT_WIDTH },
  entry: { flexDirection: 'row', maxWidth: '100%' },
  dot: { width: DOT_WIDTH, flexShrink: 0, textAlign: 'center' },
  name: { flexShrink: 1 },
});
