import { View } from 'react-native';

import { settings } from '@/base/settings';
import { AppMark } from '@/images/AppMark';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

/** The product's mark, name and tagline, one under the other. */
export function Brand() {
  return (
    <View style={styles.brand}>
      <AppMark size={72} />
      <Text role="heading" variant="figure" weight="700" style={styles.name}>
        Vesko
      </Text>
      <Text style={styles.tagline}>{[...settings.tagline].join(' ')}</Text>
    </View>
  );
}

const styles = createStyles({
  brand: { alignItems: 'center' },
  name: { marginTop: 17, marginBottom: 6 },
  tagline: { fontSize: 14, lineHeight: 22, color: '#39666B' },
});
