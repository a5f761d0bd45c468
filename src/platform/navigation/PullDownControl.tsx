import type { ReactNode } from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';

import { color } from '@/base/tokens';

/** A scroll view hands in `style` and `children` itself. */
export type PullDownProps = Pick<
  RefreshControlProps,
  'refreshing' | 'onRefresh' | 'progressViewOffset' | 'style'
> & {
  children?: ReactNode;
};

/** The `refreshControl` of a scroll view or a list. */
export function PullDownControl(props: PullDownProps) {
  return <RefreshControl tintColor={color.act} colors={[color.act]} {...props} />;
}
