/*
 * Draws the circle's picture as a ground, with logo, name and action in a first row and whatever
 * the caller passes as children in a second. A circle without a logo address gets no gap for one.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import type { CircleConfig } from '@/models/CircleConfig';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Text } from '@/ui/Text';

import { BarRoom, HeaderGround } from '../header/headerParts';

interface OlderHeaderProps {
  config: CircleConfig;
  /** Stands at the right of the name. */
  action: ReactNode;
  /** The second row; its ends are pushed apart. */
  children: ReactNode;
}

/** The top of both older homes. */
export function OlderHeader({ config, action, children }: OlderHeaderProps) {
  return (
    <HeaderGround picture={config.bg.url} style={styles.header}>
      <BarRoom />
      <View style={[styles.row, styles.name]}>
        {!!config.logo.url && <Avatar square src={config.logo.url} size={58} />}
        <Text role="heading" variant="page" numberOfLines={2} style={styles.title}>
          {config.title}
        </Text>
        {action}
      </View>
      <View style={[styles.row, styles.numbers]}>{children}</View>
    </HeaderGround>
  );
}

/**
 * `name` takes the spare height of a header held at its minimum, so `numbers` keeps to the lower
 * edge. `title` takes the width that logo and action leave, so a long name wraps to two lines and
 * is then cut.
 */
const styles = createStyles({
  header: { minHeight: 199 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginHorizontal: space.gutter },
  name: { flexGrow: 1, minHeight: 58 },
  title: { flex: 1, minWidth: 0 },
  numbers: { minHeight: 28, justifyContent: 'space-between', marginTop: 10 },
});
