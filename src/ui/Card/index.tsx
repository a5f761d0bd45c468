import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface CardProps {
  title: string;
  /** Words at the right end of the heading. */
  note?: string;
  /** Makes a link of the whole card, with an arrow. */
  onPress?: () => void;
  children: ReactNode;
}

/** A white card with a heading, for a page on `ground`. It brings its margins; its children span its whole width. */
export function Card({ title, note, onPress, children }: CardProps) {
  const content = (
    <>
      <SectionHeading small title={title} style={styles.heading}>
        <View style={styles.end}>
          {!!note && (
            <Text variant="meta" color="meta">
              {note}
            </Text>
          )}
          {onPress && <Icon name="caret-right" size={15} color="idle" />}
        </View>
      </SectionHeading>
      {children}
    </>
  );
  if (!onPress) return <View style={styles.card}>{content}</View>;
  return (
    <Tap role="link" onPress={() => onPress()} style={styles.card}>
      {content}
    </Tap>
  );
}

const styles = createStyles({
  card: {
    marginTop: 10,
    marginHorizontal: space.card,
    paddingVertical: 12,
    borderRadius: radius.card,
    backgroundColor: color.white,
  },
  heading: { marginHorizontal: 14, marginBottom: 8 },
  end: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
