import { View } from 'react-native';

import { squareAddress } from '@/base/imageAddress';
import { clamp } from '@/base/number';
import { radius } from '@/base/tokens';
import { Bust } from '@/images/Bust';
import { createStyles, px } from '@/platform/size';
import { AuthBadge } from '@/ui/AuthBadge';
import { Picture } from '@/ui/Picture';

interface AvatarProps {
  /** The bare address: a thumbnail of the right size is asked for here. */
  src: string | undefined;
  size?: number;
  /** The member's certification: above 0 it shows the seal, which is gold at 2. */
  level?: number;
  /** Groups are squares with round corners, people are circles. */
  square?: boolean;
}

/** Few sizes, so that one cached thumbnail serves many places. */
const pixelsFor = (size: number) => (size <= 39 ? 78 : size <= 78 ? 156 : 312);

export function Avatar({ src = '', size = 30, level = 0, square = false }: AvatarProps) {
  const corners = square ? clamp(size / 5.5, radius.box, radius.sheet) : size / 2;
  return (
    <View style={{ width: px(size), height: px(size) }}>
      <Picture
        src={squareAddress(src, pixelsFor(size))}
        fallback={src}
        missing={square ? undefined : <Bust />}
        style={[styles.picture, { borderRadius: px(corners) }]}
      />
      <AuthBadge level={level} avatarSize={size} />
    </View>
  );
}

const styles = createStyles({
  picture: { flex: 1 },
});
