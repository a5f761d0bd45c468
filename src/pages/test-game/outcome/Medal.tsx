/*
 * Draws the medal for a play's grade as one SVG, whose palette the grade picks. A grade without an
 * entry gets the failed look.
 */
import Svg, { Circle, G, Path } from 'react-native-svg';

import { color } from '@/base/tokens';
import { Letter } from '@/images/AppMark';
import { px } from '@/platform/size';

/**
 * Its keys also type `GRADES`, so a colour role added here must be given to each medal too.
 */
const FAILED = { rim: color.off, face: color.fill, mark: color.idle, ribbon: color.faint };

const GRADES: Record<number, Record<keyof typeof FAILED, string>> = {
  1: { rim: color.bronze, face: color.redTint, mark: color.goldText, ribbon: color.tealDeep },
  2: { rim: color.silver, face: color.fill, mark: color.ink2, ribbon: color.tealDeep },
  3: { rim: color.gold, face: color.goldTint, mark: color.goldText, ribbon: color.tealDeep },
};

export function Medal({ grade }: { grade: number }) {
  const { rim, face, mark, ribbon } = GRADES[grade] ?? FAILED;
  // Paint order matters: the ribbon comes first, so that the discs cover its upper end. The rim's
  // stroke spans radii 28 to 36, which leaves a white ring out to 40.
  return (
    <Svg width={px(96)} height={px(96)} viewBox="0 0 96 96">
      <Path d="M27 68 20 92l16-7 10 11 2-20 2 20 10-11 16 7-7-24z" fill={ribbon} />
      <Circle cx={48} cy={40} r={40} fill={color.white} />
      <Circle cx={48} cy={40} r={32} fill={face} stroke={rim} strokeWidth={8} />
      <G transform="translate(25 16) scale(1.8)">
        <Letter stroke={mark} strokeWidth={2.8} />
      </G>
    </Svg>
  );
}
