import Svg, { Circle, Path, Rect } from 'react-native-svg';

import { color } from '@/base/tokens';

import type { CertificateKind } from './useCertificate';

/** The outline of a certificate with a portrait and lines of text. It fills its parent. */
export function SampleDrawing({ kind }: { kind: CertificateKind }) {
  const [ground, accent] = kind === 'title' ? [color.goldTint, color.gold] : [color.tealTint, color.teal];
  return (
    <Svg width="100%" height="100%" viewBox="0 0 150 105" preserveAspectRatio="xMidYMid slice">
      <Rect width={150} height={105} fill={ground} />
      <Rect x={14} y={13} width={122} height={79} rx={4} fill={color.white} />
      <Rect x={52} y={22} width={46} height={5} rx={2.5} fill={accent} />
      <Rect x={25} y={37} width={33} height={43} rx={2} fill={color.noAvatar} />
      <Circle cx={41.5} cy={54} r={7.5} fill={color.white} />
      <Path d="M28.5 80a13 15 0 0 1 26 0" fill={color.white} />
      <Path
        d="M69 42h36M69 53h54M69 64h44M69 75h54"
        stroke={color.border}
        strokeWidth={4}
        strokeLinecap="round"
      />
    </Svg>
  );
}
