import { useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { dismissKeyboard } from '@/platform/keyboard';
import { useOpen } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { chosenTexts, type Column, settle } from '@/platform/wheels/columns';
import { dayColumns, dayOfTexts, rowsOfDay } from '@/platform/wheels/days';
import { Wheels } from '@/platform/wheels/Wheels';
import { Button } from '@/ui/Button';
import { Sheet } from '@/ui/Sheet';

interface CommonProps {
  title: string;
  /** Called once it has sunk, with a choice or without: stop drawing it then. */
  onClose: () => void;
}

interface WheelSheetProps extends CommonProps {
  columns: readonly Column[];
  /** Where each wheel stands at first; at its top unless given. */
  initialRows?: readonly number[];
  /** One text and one row for each wheel. A wheel without options gives the empty text. */
  onChoose: (texts: string[], rows: number[]) => void;
}

export function WheelSheet({ title, columns, initialRows = [], onChoose, onClose }: WheelSheetProps) {
  const [wantedRows, setWantedRows] = useState(initialRows);
  const settled = settle(columns, wantedRows);
  const rows = settled.map(({ row }) => row);
  // On top of a keyboard the wheels would not fit a small screen.
  useOpen(dismissKeyboard);

  function choose() {
    onClose();
    onChoose(chosenTexts(settled), rows);
  }

  return (
    <Sheet title={title} onClose={onClose}>
      {(leave) => (
        <>
          <Wheels
            columns={settled}
            onTurn={(turned, to) => setWantedRows(rows.map((row, place) => (place === turned ? to : row)))}
          />
          <View style={styles.buttons}>
            <Button title="取消" kind="quiet" style={styles.button} onPress={() => leave(onClose)} />
            <Button title="确定" style={styles.button} onPress={() => leave(choose)} />
          </View>
        </>
      )}
    </Sheet>
  );
}

interface OptionSheetProps extends CommonProps {
  options: readonly string[];
  initialIndex?: number;
  onChoose: (index: number) => void;
}

export function OptionSheet({ options, initialIndex = 0, onChoose, ...common }: OptionSheetProps) {
  return (
    <WheelSheet
      {...common}
      columns={[() => options]}
      initialRows={[initialIndex]}
      onChoose={(_, [row = 0]) => {
        if (options.length > 0) onChoose(row);
      }}
    />
  );
}

/** Days are written YYYY-MM-DD. */
interface DaySheetProps extends CommonProps {
  latestDay: string;
  /** The latest day when missing or empty. */
  initialDay?: string;
  onChoose: (day: string) => void;
}

export function DaySheet({ latestDay, initialDay, onChoose, ...common }: DaySheetProps) {
  return (
    <WheelSheet
      {...common}
      columns={dayColumns(latestDay)}
      initialRows={rowsOfDay(initialDay || latestDay)}
      onChoose={(texts) => onChoose(dayOfTexts(texts))}
    />
  );
}

const styles = createStyles({
  buttons: { flexDirection: 'row', gap: space.card, padding: space.form },
  button: { flex: 1 },
});
