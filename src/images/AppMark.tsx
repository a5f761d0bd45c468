import Svg, { Path, Rect } from 'react-native-svg';

import { color } from '@/base/tokens';
import { px } from '@/platform/size';

export function AppMark({ size = 48 }: { size?: number }) {
  return (
    <Svg width={px(size)} height={px(size)} viewBox="0 0 25.6 25.6">
      <Rect width={25.6} height={25.6} rx={6.6} fill={color.teal} />
      <Letter stroke={color.white} strokeWidth={2.6} />
    </Svg>
  );
}

/** The mark without its ground, to stand beside a title. */
export function BareAppMark() {
  return (
    <Svg width={px(26)} height={px(19)} viewBox="3 6.3 19.6 14.3">
      <Letter stroke={color.teal} strokeWidth={2.8} />
    </Svg>
  );
}

export function Letter(pen: { stroke: string; strokeWidth: number }) {
  return (
    <Path
      d="M4.6 8.6h3.3l4.9 9.6 4.9-9.6H21"
      fill="none"
      strokeLinecap="round"
      strokeLinejoin="round"
      {...pen}
    />
  );
}
