import Svg, { Path } from 'react-native-svg';

import { color } from '@/base/tokens';
import { px } from '@/platform/size';

/** A round seal of eight lobes in a 256 box. */
const SEAL = Array.from({ length: 9 }, (_, i) => {
  const at = `${(128 + 98 * Math.cos((i * Math.PI) / 4)).toFixed(1)} ${(128 + 98 * Math.sin((i * Math.PI) / 4)).toFixed(1)}`;
  return i === 0 ? `M${at}` : `A52 52 0 0 1 ${at}`;
}).join('');

/** Certification mark on an avatar: level 2 is gold, every other level teal. */
export function Seal({ level, size = 12 }: { level: number; size?: number }) {
  return (
    <Svg width={px(size)} height={px(size)} viewBox="-12 -12 280 280">
      <Path d={SEAL} fill={color.white} stroke={color.white} strokeWidth={44} strokeLinejoin="round" />
      <Path d={SEAL} fill={level === 2 ? '#F5A800' : color.teal} />
      <Path
        d="M84 130l30 30 58-60"
        fill="none"
        stroke={color.white}
        strokeWidth={25}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
