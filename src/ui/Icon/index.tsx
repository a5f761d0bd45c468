import { createElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { color, type ColorName } from '@/base/tokens';
import { px } from '@/platform/size';

import { drawings } from './drawings';

export type IconName = keyof typeof drawings;

interface IconProps {
  name: IconName;
  size?: number;
  color?: ColorName;
  style?: StyleProp<ViewStyle>;
}

/** Silent to a screen reader: the `Tap` around it carries the label. A new icon is one line in drawings.ts. */
export function Icon({ name, size = 22, color: tint = 'ink', style }: IconProps) {
  return createElement(drawings[name]().default, {
    width: px(size),
    height: px(size),
    color: color[tint],
    style: [{ flexShrink: 0 }, style],
    'aria-hidden': true,
  });
}
