import Svg, { Path, Rect } from 'react-native-svg';

import { color } from '@/base/tokens';
import { px } from '@/platform/size';

export function AppMark({ size = 48 }: { size?: number }) {
  return (
    <Svg width={px(size)} height={px(size)} viewBox="0 0 25.6 25.6">
      <Rect width={25.6} height={25.6} rx={6.6} fill={color.teal} />
      <Path
        d="M4.6 8.6h3.3l4.9 9.6 4.9-9.6H21"
        fill="none"
        stroke={color.white}
        strokeWidth={2.6}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
