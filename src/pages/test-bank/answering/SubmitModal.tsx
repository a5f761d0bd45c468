import { ScrollView } from 'react-native';

import { space } from '@/base/tokens';
import type { TestCell } from '@/models/TestCell';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Sheet } from '@/ui/Sheet';
import { Text } from '@/ui/Text';

import { TestGridView } from '../grid/TestGridView';

interface SubmitModalProps {
  testList: readonly TestCell[];
  /** How many questions have been answered. */
  count: number;
  onSubmit: () => void;
  /** The sheet closes by itself afterwards. */
  onClickTest: (cell: TestCell) => void;
  onClose: () => void;
}

/** The answer card as a sheet, from which it is handed in. */
export function SubmitModal({ testList, count, onSubmit, onClickTest, onClose }: SubmitModalProps) {
  return (
    <Sheet title="答题卡" closeIcon shade={0.43} shadeCloses={false} onClose={onClose}>
      {(leave) => (
        <>
          <Text variant="small" color="meta" style={styles.count}>{`本次共答${count}题`}</Text>
          <ScrollView style={styles.grid}>
            <TestGridView
              mode="normal"
              testList={testList}
              margin={17.5}
              interval={40}
              onClickItem={(cell) => {
                onClickTest(cell);
                leave(onClose);
              }}
            />
          </ScrollView>
          <Button title="提交答案" onPress={onSubmit} style={styles.button} />
        </>
      )}
    </Sheet>
  );
}

const styles = createStyles({
  count: { marginTop: -17, marginBottom: 13, textAlign: 'center' },
  // Half a row shows that there is more.
  grid: { minHeight: 52, maxHeight: 286, flexGrow: 0 },
  button: { marginTop: 16, marginBottom: 12, marginHorizontal: space.form },
});
