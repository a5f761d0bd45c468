import type { ReactNode } from 'react';

import { createStyles } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';

interface DocumentBarProps {
  /** Spreads the items evenly, as they stand without the download button. */
  isDownloaded: boolean;
  children: ReactNode;
}

/** The foot of a document, a guideline or a pathway: `BarTool`s, and the `DownloadButton` until it has done its work. */
export function DocumentBar({ isDownloaded, children }: DocumentBarProps) {
  return <BottomBar style={[styles.bar, isDownloaded && styles.spread]}>{children}</BottomBar>;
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

  button: { flex: 1, marginLeft: 4 },
});
