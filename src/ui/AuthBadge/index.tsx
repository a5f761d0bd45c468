import { View } from 'react-native';

import { Seal } from '@/images/Seal';
import { createStyles } from '@/platform/size';

/** The certification seal, on the lower right corner of the avatar that holds it. Level 0 has none. */
export function AuthBadge({ level, avatarSize }: { level: number; avatarSize: number }) {
  if (level <= 0) return null;
  return (
    <View role="img" aria-label="已认证" style={styles.seal}>
      <Seal level={level} size={Math.max(11, avatarSize * 0.38)} />
    </View>
  );
}

const styles = createStyles({
  seal: { position: 'absolute', right: -2, bottom: -2 },
});
