import type { ReactNode } from 'react';

import type { ColorName } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface DocumentBarProps {
  /** Spreads the items evenly, as they stand without the download button. */
  isDownloaded: boolean;
  children: ReactNode;
}

/** The foot of a document, a guideline or a pathway: `BarItem`s, and the `DownloadButton` until it has done its work. */
export function DocumentBar({ isDownloaded, children }: DocumentBarProps) {
  return <BottomBar style={[styles.bar, isDownloaded && styles.spread]}>{children}</BottomBar>;
}

interface BarItemProps {
  title: string;
  icon: IconName;
  tint?: ColorName;
  isSelected?: boolean;
  onPress: () => void;
}

export function BarItem({ title, icon, tint = 'ink2', isSelected, onPress }: BarItemProps) {
  return (
    <Tap aria-selected={isSelected} hitSlop={6} onPress={() => onPress()} style={styles.item}>
      <Icon name={icon} color={tint} />
      <Text variant="micro" color="ink2">
        {title}
      </Text>
    </Tap>
  );
}

export function CollectItem({ isCollected, onPress }: { isCollected: boolean; onPress: () => void }) {
  const look = isCollected ? ({ icon: 'star-fill', tint: 'star' } as const) : ({ icon: 'star' } as const);
  return <BarItem {...look} title="收藏" isSelected={isCollected} onPress={onPress} />;
}

/** With a `price` while that is still to be paid. */
export function DownloadButton({ price, onPress }: { price?: number; onPress: () => void }) {
  return (
    <Button
      kind={price ? 'gold' : 'teal'}
      icon="download-simple"
      title={price ? `下载文档  ¥${price}` : '下载文档'}
      onPress={onPress}
      style={styles.button}
    />
  );
}

const styles = createStyles({
  bar: { minHeight: 60 },
  spread: { justifyContent: 'space-around' },
  item: { minWidth: 36, alignItems: 'center', gap: 1 },
  button: { flex: 1, marginLeft: 4 },
});
