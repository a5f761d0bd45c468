import Svg, { Circle, Ellipse, Path } from 'react-native-svg';

import { color } from '@/base/tokens';
import { px } from '@/platform/size';

/** The pictures of an empty list and of a failed page. */
export function QuietPicture({ kind }: { kind: 'empty' | 'failed' }) {
  const line = {
    fill: 'none',
    stroke: color.ink,
    strokeWidth: 2.6,
    strokeLinejoin: 'round',
    strokeLinecap: 'round',
  } as const;
  const tray = 'M20 38h52l9 20v16a5 5 0 0 1-5 5H16a5 5 0 0 1-5-5V58z';
  const cloud = 'M26 68a17 17 0 0 1-2-34 23 23 0 0 1 44-3 19 19 0 0 1 0 37z';
  return (
    <Svg width={px(92)} height={px(89.5)} viewBox="0 0 92 89.5">
      <Ellipse cx={46} cy={82} rx={34} ry={5} fill={color.ground} />
      {kind === 'empty' ? (
        <>
          <Path d={tray} fill={color.tealPale} />
          <Path d="M11 58h18c2 0 3 1 4 3 2 4 5 6 13 6s11-2 13-6c1-2 2-3 4-3h18" fill={color.white} />
          <Path d={`${tray}M11 58h18c2 0 3 1 4 3 2 4 5 6 13 6s11-2 13-6c1-2 2-3 4-3h18`} {...line} />
          <Path d="M33 28v-6M46 24V12M59 28v-6" {...line} stroke={color.teal} />
        </>
      ) : (
        <>
          <Path d={cloud} fill={color.tealPale} />
          <Path d={`${cloud}M22 51h12l5-10 8 20 6-10h5`} {...line} />
          <Circle cx={66} cy={51} r={1.7} fill={color.teal} />
          <Circle cx={73} cy={51} r={1.7} fill={color.teal} />
        </>
      )}
    </Svg>
  );
}
