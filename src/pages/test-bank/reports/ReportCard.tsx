/*
 * Lays out the head of a report above a divider, and below it the lines on how the test was
 * composed, beside a button for saving. It keeps no state: the caller supplies the texts and
 * handles the save.
 */
import { View } from 'react-native';

import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

import { REPORT_MARGIN, ReportDivider } from './ReportFrame';
import { type Head, ReportHead } from './ReportHead';

interface ReportCardProps {
  /**
   * Spread into `ReportHead` as its props.
   */
  head: Head;
  /** How the test was composed; a line that does not apply is `false`. */
  composition: (string | false)[];
  onSave: () => void;
}

/** The upper part of the report on a generated test or a mock exam. */
export function ReportCard({ head, composition, onSave }: ReportCardProps) {
  // A `false` entry draws nothing, so callers can write conditions straight into the array. The
  // text of a line is also its key, so no two lines may be the same.
  return (
    <>
      <View style={styles.block}>
        <ReportHead {...head} />
      </View>
      <ReportDivider />
      <View style={styles.block}>
        <Text role="heading" variant="title" style={styles.heading}>
          题目组合
        </Text>
        <View style={styles.composition}>
          <View style={styles.lines}>
            {composition.map(
              (line) =>
                line && (
                  <Text key={line} variant="small" color="ink2">
                    {line}
                  </Text>
                ),
            )}
          </View>
          <Button title="保存报告" kind="outline" size={28} onPress={onSave} />
        </View>
      </View>
    </>
  );
}

/**
 * `lines` takes the width that the button leaves, and `minWidth: 0` lets it shrink so that long
 * lines wrap.
 */
const styles = createStyles({
  block: { paddingTop: 20, paddingHorizontal: REPORT_MARGIN },
  heading: { marginBottom: 8 },
  composition: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  lines: { flex: 1, minWidth: 0, gap: 5 },
});
