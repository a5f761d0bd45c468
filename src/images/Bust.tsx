import Svg, { Circle, Rect } from 'react-native-svg';

import { color } from '@/base/tokens';

/** The face of a member without an avatar. It fills its frame, which gives it its shape. */
export function Bust() {
  return (
    <Svg width="100%" height="100%" viewBox="0 0 30 30">
      <Rect width={30} height={30} fill={color.noAvatar} />
      <Circle cx={15} cy={12} r={5.2} fill={color.white} />
      <Circle cx={15} cy={29.5} r={10.5} fill={color.white} />
    </Svg>
  );
}
