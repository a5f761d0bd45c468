/*
 * Lays out a card in up to three rows: title with status, an optional tag, then the counts beside
 * a button. It decides nothing itself: the caller supplies finished texts, the look of the button
 * and the handler.
 */
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Tag } from '@/ui/Tag';
import { Text } from '@/ui/Text';

import { Figures } from '../records/Figures';

interface ProgressCardProps {
  title: string;
  /** Stands at the right of the title. */
  status?: string;
  /** Stands under the title. */
  notice?: string;
  /**
   * Must differ from one another within a card, because the text serves as the React key.
   */
  counts: string[];
  button: string;
  /**
   * Sets the look alone; `onPress` is handed to the button for 'off' as well, so the caller's
   * handler has to refuse when needed.
   */
  kind: 'soft' | 'quiet' | 'off';
  onPress: () => void;
}

/** A mock exam or one of its units, as a white card on the grey ground. */
export function ProgressCard({ title, status, notice, counts, button, kind, onPress }: ProgressCardProps) {
  return (
    <View testID="exam-card" style={styles.card}>
      <View style={styles.row}>
        <Text variant="title" numberOfLines={2} style={styles.fill}>
          {title}
        </Text>
        {!!status && (
          <Text variant="small" color="tealText">
            {status}
          </Text>
        )}
      </View>
      {!!notice && <Tag title={notice} tone="gold" style={styles.notice} />}
      <View style={styles.row}>
        <View style={[styles.row, styles.fill]}>
          {counts.map((count) => (
            <Figures key={count} variant="small" color="meta">
              {count}
            </Figures>
          ))}
        </View>
        <Button title={button} kind={kind} size={34} onPress={onPress} />
      </View>
    </View>
  );
}

/**
 * `minWidth: 0` lets a long title shrink and wrap instead of pushing the status out of the row.
 * `alignSelf` keeps the notice as wide as its text.
 */
const styles = createStyles({
  card: { gap: 8, padding: 14, borderRadius: radius.card, backgroundColor: color.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  fill: { flex: 1, minWidth: 0 },
  notice: { alignSelf: 'flex-start' },
});
