import Svg, { Path } from 'react-native-svg';

import { color } from '@/base/tokens';
import { px } from '@/platform/size';

export function BackArrow({ tint = color.ink }: { tint?: string }) {
  return (
    <Svg width={px(9)} height={px(15.5)} viewBox="0 0 9 15.5">
      <Path
        d="M7.9 1.2 1.4 7.75l6.5 6.55"
        fill="none"
        stroke={tint}
        strokeWidth={1.8}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
