import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import type { TestCell } from '@/models/TestCell';
import { createStyles, px } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const PER_ROW = 5;

const STATE_NAMES = { right: '正确', wrong: '错误', open: '未作答', answered: '已作答' };
const LEGEND = ['right', 'wrong', 'open'] as const;

interface TestGridViewProps {
  testList: readonly TestCell[];
  /** "normal" tells answered from open; "analyze" tells right from wrong, under a legend. */
  mode: 'normal' | 'analyze';
  /** Left of each row's first cell, in design units. */
  margin: number;
  /** Left of every other cell, in design units. */
  interval: number;
  /** Stands at the left of the legend. */
  heading?: string;
  /** A note under the legend. */
  tips?: string;
  onClickItem: (cell: TestCell) => void;
}

/** The numbered circles of an answer card, five to a row. It does not scroll by itself. */
export function TestGridView({
  testList,
  mode,
  margin,
  interval,
  heading,
  tips,
  onClickItem,
}: TestGridViewProps) {
  const rows = Array.from({ length: Math.ceil(testList.length / PER_ROW) }, (_, row) =>
    testList.slice(row * PER_ROW, (row + 1) * PER_ROW),
  );

  function renderCell(cell: TestCell, column: number) {
    const state = stateOf(cell, mode);
    return (
      <Tap
        key={column}
        label={`第${cell.index}题 ${STATE_NAMES[state]}`}
        hitSlop={px(8)}
        onPress={() => onClickItem(cell)}
        style={[styles.cell, styles[state]]}
      >
        <Text variant="bar" color={state === 'open' ? 'ink' : 'white'}>
          {cell.index}
        </Text>
      </Tap>
    );
  }

  return (
    <View style={styles.grid}>
      {mode === 'analyze' && <Legend margin={margin} heading={heading} tips={tips} />}
      {rows.map((cells, row) => (
        <View key={row} style={[styles.row, { marginLeft: px(margin), gap: px(interval) }]}>
          {cells.map(renderCell)}
        </View>
      ))}
    </View>
  );
}

function stateOf({ isAnswer, isRight }: TestCell, mode: TestGridViewProps['mode']) {
  if (!isAnswer) return 'open';
  if (mode === 'normal') return 'answered';
  return isRight ? 'right' : 'wrong';
}

function Legend({ margin, heading, tips }: Pick<TestGridViewProps, 'margin' | 'heading' | 'tips'>) {
  return (
    <View style={[styles.legend, { marginHorizontal: px(margin) }]}>
      <View style={styles.keys}>
        {!!heading && (
          <Text role="heading" variant="title" style={styles.heading}>
            {heading}
          </Text>
        )}
        {LEGEND.map((state) => (
          <View key={state} style={styles.key}>
            <View style={[styles.dot, styles[state]]} />
            <Text variant="meta" color="ink2">
              {STATE_NAMES[state]}
            </Text>
          </View>
        ))}
      </View>
      {!!tips && (
        <Text variant="meta" color="meta">
          {tips}
        </Text>
      )}
    </View>
  );
}

const styles = createStyles({
  grid: { gap: 16, paddingVertical: 8 },
  row: { flexDirection: 'row' },
  cell: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  legend: { gap: 8 },
  heading: { flex: 1 },
  keys: { flexDirection: 'row', gap: 18 },
  key: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  dot: { width: 10, height: 10, borderRadius: radius.pill },
  open: { borderWidth: 1, borderColor: color.teal, backgroundColor: color.white },
  answered: { backgroundColor: color.teal },
  right: { backgroundColor: color.cardRight },
  wrong: { backgroundColor: color.wrong },
});
