/*
 * Reads award records from JSON and shows them as a table whose rows scroll inside a fixed height.
 * The table takes its rows in the shape that readAward returns, and puts a single line of text in
 * place of the rows when there are none. The reader and that line are exported because a member's
 * own awards use them too.
 */
import { ScrollView, View } from 'react-native';

import { fields } from '@/base/fields';
import { color, radius } from '@/base/tokens';
import { usePageScroll } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

/**
 * The nickname lies two levels down, under user and profile; the other fields are on the record
 * itself.
 */
export function readAward(json: unknown) {
  const from = fields(json);
  return {
    date: from.text('date'),
    nickname: from.at('user').at('profile').text('nickname'),
    rank: from.text('rank'),
    type: from.text('type'),
  };
}

export function AwardTable({ awards }: { awards: readonly ReturnType<typeof readAward>[] }) {
  // The table's end counts as the page's bottom: on a tall phone the page itself may not scroll.
  const scroll = usePageScroll();
  // The head row stays outside the ScrollView so that it keeps its place while the awards move.
  return (
    <>
      <Text role="heading" variant="title">
        获奖记录（每日00:01更新）
      </Text>
      <View>
        <TableRow cells={['日期', '用户', '当前排行', '类别']} isHead />
        {awards.length === 0 ? (
          <NoAwards />
        ) : (
          <ScrollView {...scroll} testID="award-rows" nestedScrollEnabled style={styles.rows}>
            {awards.map(({ date, nickname, rank, type }, position) => (
              <TableRow key={position} cells={[date, nickname, rank, type]} />
            ))}
          </ScrollView>
        )}
      </View>
    </>
  );
}

/**
 * Head and body share this component, so their equal flex cells line up column by column.
 */
function TableRow({ cells, isHead }: { cells: string[]; isHead?: boolean }) {
  return (
    <View style={[styles.row, isHead && styles.head]}>
      {cells.map((cell, column) => (
        <Text
          key={column}
          variant="small"
          color={isHead ? 'meta' : 'ink'}
          numberOfLines={1}
          style={styles.cell}
        >
          {cell}
        </Text>
      ))}
    </View>
  );
}

export function NoAwards() {
  return (
    <Text variant="small" color="meta" style={styles.none}>
      暂无获奖记录
    </Text>
  );
}

/**
 * At 340 high, the list shows nine whole rows of 36 (324) and part of a tenth, a hint that it
 * scrolls.
 */
const styles = createStyles({
  rows: { height: 340 },
  row: { height: 36, flexDirection: 'row', alignItems: 'center' },
  head: { borderRadius: radius.image, backgroundColor: color.fill },
  cell: { flex: 1, textAlign: 'center' },
  none: { paddingVertical: 16, textAlign: 'center' },
});
