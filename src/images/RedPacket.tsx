import Svg, { Circle, Path, Rect } from 'react-native-svg';

import { color } from '@/base/tokens';

/** The closed packet with its flap and seal; it fills its parent. */
export function RedPacket() {
  return (
    <Svg width="100%" height="100%" viewBox="0 0 231 337.5">
      <Rect width={231} height={337.5} rx={14} fill={color.redText} />
      <Path d="M0 14A14 14 0 0 1 14 0H217A14 14 0 0 1 231 14V108Q115.5 167 0 108Z" fill={color.red} />
      <Circle cx={115.5} cy={138} r={25} fill={color.gold} />
      <Path
        d="M103 132l12.5 17 12.5-17"
        fill="none"
        stroke={color.goldText}
        strokeWidth={4.5}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
