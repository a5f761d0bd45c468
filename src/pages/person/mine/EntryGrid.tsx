import type { ReactNode } from 'react';
import { View } from 'react-native';

import { createStyles } from '@/platform/size';
import { Badge } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Icon, type IconName } from '@/ui/Icon';
import { Spinner } from '@/ui/Spinner';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** A card with one row of up to four `Entry`s, filled from the left. */
export function EntryGrid({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Card title={title}>
      <View style={styles.row}>{children}</View>
    </Card>
  );
}

interface EntryProps {
  label: string;
  icon: IconName;
  badge?: string;
  /** Shows a spinner in the icon's place. */
  busy?: boolean;
  onPress: () => unknown;
}

export function Entry({ label, icon, badge = '', busy = false, onPress }: EntryProps) {
  return (
    <Tap aria-busy={busy} onPress={() => onPress()} style={styles.entry}>
      <View style={styles.icon}>{busy ? <Spinner silent /> : <Icon name={icon} size={28} />}</View>
      <Text variant="meta">{label}</Text>
      <Badge value={badge} style={styles.badge} />
    </Tap>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row' },
  entry: { width: '25%', alignItems: 'center', gap: 7, paddingVertical: 3 },
  icon: { height: 30, justifyContent: 'center' },
  badge: { position: 'absolute', top: -9, left: '50%' },
});
