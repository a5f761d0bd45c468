/*
 * Lets the member choose the first and last month of a history entry, each on a sheet with a year
 * and a month wheel. The two dates are plain texts in the store, in fields of their own and not
 * under the item's id. A chosen text is stored as it reads on the wheels, so the wheel texts are
 * also the stored format.
 */
import { useState } from 'react';

import { createStyles, px } from '@/platform/size';
import type { Column } from '@/platform/wheels/columns';
import { store, useAppSelector } from '@/store';
import { professionActions } from '@/store/profession';
import { Row } from '@/ui/Row';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { WheelSheet } from '@/ui/WheelSheet';

const FIRST_YEAR = 1970;
/**
 * Stands for an end date that is still open. It is offered on the year wheel and stored as it is.
 */
const STILL_LASTING = '至今';
const MONTHS = Array.from({ length: 12 }, (_, index) => `${index + 1}月`);

function years() {
  const thisYear = new Date().getFullYear();
  // Counts down from the current year to the first one, both included: in 2024 that makes 2024 -
  // 1970 + 1 = 55 texts, from `2024年` to `1970年`.
  return Array.from({ length: thisYear - FIRST_YEAR + 1 }, (_, ago) => `${thisYear - ago}年`);
}

/**
 * The month wheel depends on the year chosen. `至今` takes no month, so the list is empty and the
 * joined text is just `至今`.
 */
const months: Column = ([year]) => (year === STILL_LASTING ? [] : MONTHS);
const BEGIN_WHEELS = [years, months];
/**
 * The years are passed as functions, so the current year is worked out when a wheel asks for it
 * and not once when the module loads. An open end is possible here but not for the beginning.
 */
const END_WHEELS = [() => [STILL_LASTING, ...years()], months];

/**
 * Each name serves twice: as the hint while no month is chosen and as the title of the sheet.
 */
interface PeriodRowProps {
  label: string;
  beginName: string;
  endName: string;
}

export function PeriodRow({ label, beginName, endName }: PeriodRowProps) {
  const begin = useAppSelector((state) => state.profession.inputBeginDate);
  const end = useAppSelector((state) => state.profession.inputEndDate);
  return (
    <Row form label={label}>
      <MonthPicker
        name={beginName}
        value={begin}
        columns={BEGIN_WHEELS}
        onChoose={(month) => store.dispatch(professionActions.inputBeginDate(month))}
      />
      <Text aria-hidden color="hint" style={styles.dash}>
        –
      </Text>
      <MonthPicker
        name={endName}
        value={end}
        columns={END_WHEELS}
        onChoose={(month) => store.dispatch(professionActions.inputEndDate(month))}
      />
    </Row>
  );
}

interface MonthPickerProps {
  name: string;
  value: string;
  columns: readonly Column[];
  onChoose: (month: string) => void;
}

/**
 * The sheet is mounted just while choosing. Its texts are joined without a separator, so `2020年`
 * and `3月` are stored as `2020年3月`. An empty value shows the name in the hint colour instead.
 */
function MonthPicker({ name, value, columns, onChoose }: MonthPickerProps) {
  const [choosing, setChoosing] = useState(false);
  return (
    <>
      <Tap onPress={() => setChoosing(true)} hitSlop={px(8)} style={styles.month}>
        <Text variant="title" weight="400" color={value ? 'ink' : 'hint'} numberOfLines={1}>
          {value || name}
        </Text>
      </Tap>
      {choosing && (
        <WheelSheet
          title={name}
          columns={columns}
          onChoose={(texts) => onChoose(texts.join(''))}
          onClose={() => setChoosing(false)}
        />
      )}
    </>
  );
}

const styles = createStyles({
  month: { flexShrink: 1, height: 55, justifyContent: 'center' },
  dash: { marginHorizontal: 8 },
});
