import type { ReactNode } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Row } from '@/ui/Row';
import { Text } from '@/ui/Text';

interface RecordSheetProps {
  /** The value of each row, by its title. */
  rows: Record<string, string>;
  /** Stands over `children`, below the rows. */
  heading: string;
  children: ReactNode;
}

/** What is known of a patient or a doctor. A long value wraps, since it is to be read whole. */
export function RecordSheet({ rows, heading, children }: RecordSheetProps) {
  return (
    <>
      {Object.entries(rows).map(([title, value]) => (
        <Row key={title} label={title}>
          <Text variant="title" weight="400" style={styles.value}>
            {value}
          </Text>
        </Row>
      ))}
      <View style={styles.block}>
        <Text role="heading" variant="title">
          {heading}
        </Text>
        {children}
      </View>
    </>
  );
}

const styles = createStyles({
  value: { flexShrink: 1, marginVertical: 12, textAlign: 'right' },
  block: { gap: 12, padding: space.form },
});
