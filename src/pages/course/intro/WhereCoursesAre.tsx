import Svg, { Circle, Path, Rect, Text } from 'react-native-svg';

import { color } from '@/base/tokens';
import { px } from '@/platform/size';

const WIDTH = 324;
const HEIGHT = 321;
const TAB_MIDDLES = [84, 123, 162, 201, 240];

const bar = (x: number, y: number, width: number, fill: string = color.off) => (
  <Rect x={x} y={y} width={width} height={8} rx={4} fill={fill} />
);

/** A sketch of the mine tab, with its block of courses lifted out. */
export function WhereCoursesAre() {
  return (
    <Svg width={px(WIDTH)} height={px(HEIGHT)} viewBox={`0 0 ${WIDTH} ${HEIGHT}`} aria-hidden>
      <Rect
        x={57}
        y={2}
        width={210}
        height={317}
        rx={22}
        fill={color.fill}
        stroke={color.border}
        strokeWidth={2}
      />
      <Circle cx={94} cy={48} r={19} fill={color.tealPale} />
      {bar(124, 36, 70, color.faint)}
      {bar(124, 53, 104)}
      <Rect x={73} y={84} width={178} height={44} rx={8} fill={color.white} />
      {bar(88, 102, 36)}
      {bar(144, 102, 36)}
      {bar(200, 102, 36)}
      <Rect
        x={27}
        y={144}
        width={270}
        height={104}
        rx={10}
        fill={color.white}
        stroke={color.act}
        strokeWidth={2}
      />
      <Text x={43} y={171} fontSize={15} fontWeight="600" fontFamily="sans-serif" fill={color.ink}>
        我的课程
      </Text>
      <Rect x={43} y={185} width={84} height={48} rx={4} fill={color.tealDeep} />
      <Path d="M79 200v18l15-9z" fill={color.gold} />
      {bar(139, 193, 130, color.faint)}
      {bar(139, 215, 130)}
      {bar(139, 215, 48, color.act)}
      <Path d="M58 272h208" stroke={color.border} />
      {TAB_MIDDLES.map((middle) => (
        <Circle
          key={middle}
          cx={middle}
          cy={294}
          r={8}
          fill={middle === TAB_MIDDLES.at(-1) ? color.act : color.border}
        />
      ))}
    </Svg>
  );
}
