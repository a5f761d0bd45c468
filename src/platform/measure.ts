import type { View } from 'react-native';

export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Where a view lies in the window now; all zero for one that is gone. It needs `collapsable={false}`. */
export const measureOnScreen = (view: Pick<View, 'measureInWindow'> | null | undefined) =>
  new Promise<Frame>((resolve) => {
    if (view) view.measureInWindow((x, y, width, height) => resolve({ x, y, width, height }));
    else resolve({ x: 0, y: 0, width: 0, height: 0 });
  });
