/*
 * Supplies the two blocks that end a report: the answer card, which reports a tap on a question,
 * and the row of buttons towards the analysis of all or of the wrong questions. Neither holds
 * state or navigates; the page decides through its callbacks where a tap leads.
 */
import { View } from 'react-native';

import { space } from '@/base/tokens';
import type { TestCell } from '@/models/TestCell';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';

import { TestGridView } from '../grid/TestGridView';
import { REPORT_MARGIN } from './ReportFrame';

interface CardGridProps {
  cells: readonly TestCell[];
  margin?: number;
  interval?: number;
  onCell: (cell: TestCell) => void;
}

/**
 * The default margin lines the first column up with the text of the report. A tap hands the whole
 * cell back, so the page can read its id.
 */
export function CardGrid({ cells, margin = REPORT_MARGIN, interval = 33.5, onCell }: CardGridProps) {
  return (
    <View style={styles.grid}>
      <TestGridView
        heading="答题卡"
        mode="analyze"
        testList={cells}
        margin={margin}
        interval={interval}
        onClickItem={onCell}
      />
    </View>
  );
}

interface AnalysisButtonsProps {
  onAll: () => void;
  /** Leave it out when every answer was right. */
  onWrong: (() => void) | undefined;
  wrongTitle?: string;
  /** "outline" where the page has another main button. */
  wrongKind?: 'main' | 'outline';
}

/**
 * Without onWrong the second button is not rendered, and the first, having flex 1, takes the full
 * row.
 */
export function AnalysisButtons({
  onAll,
  onWrong,
  wrongTitle = '查看错题解析',
  wrongKind,
}: AnalysisButtonsProps) {
  return (
    <View style={styles.buttons}>
      <Button title="查看全部解析" kind="quiet" onPress={onAll} style={styles.button} />
      {onWrong && <Button title={wrongTitle} kind={wrongKind} onPress={onWrong} style={styles.button} />}
    </View>
  );
}

const styles = createStyles({
  grid: { paddingVertical: 10 },
  buttons: { flexDirection: 'row', gap: 12, paddingVertical: 12, paddingHorizontal: space.form },
  button: { flex: 1, paddingHorizontal: 0 },
});
