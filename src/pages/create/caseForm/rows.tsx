/*
 * Builds the form's rows for gender, age and visit day on a common `FormRow`. Each reads and
 * writes its own key of the draft through `useDraftValue`, so a change in one leaves the others
 * undrawn. Age unit and visit day are chosen in sheets that are mounted only while open, with
 * `useChoosing` holding that state.
 */
import { type ReactNode, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { formatNumber } from '@/base/number';
import { color, radius, space } from '@/base/tokens';
import { dismissKeyboard } from '@/platform/keyboard';
import { useShow } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';
import { Hairline } from '@/ui/Divider';
import { TextInput, type TextInputHandle } from '@/ui/Field';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { DaySheet, OptionSheet } from '@/ui/WheelSheet';

import { type Draft, useDraftValue } from './draft';
import { Required } from './Required';

/**
 * The values are those of the draft's `gender`, and `as const` keeps them literal so that they fit
 * its type.
 */
const GENDERS = [
  { value: '1', title: '男' },
  { value: '0', title: '女' },
] as const;

/**
 * The draft stores the position in this list, so its order is part of the data: 1 means 月.
 */
const AGE_UNITS = ['岁', '月', '天'];

/** What stands beside the labels of all rows starts on one line. */
export function FormRow({ label, children }: { label?: string; children: ReactNode }) {
  // `!!` turns an empty label into false. React Native cannot draw a bare string outside a `Text`,
  // not even an empty one.
  return (
    <>
      <View style={styles.row}>
        {!!label && <RowLabel>{label}</RowLabel>}
        {children}
      </View>
      <Hairline inset={space.card} />
    </>
  );
}

export const RowLabel = ({ children }: { children: string }) => <Text style={styles.label}>{children}</Text>;

/** The outline of a row that is missing stands this far from the sides of the page. */
export const ROW_INSET = 4;

/** For a sheet or a dialog, which the keyboard would cover. */
export function useChoosing() {
  const [isOpen, setOpen] = useState(false);
  function start() {
    dismissKeyboard();
    setOpen(true);
  }
  return { isOpen, start, end: () => setOpen(false) };
}

/**
 * One option is always marked, since the draft starts with "0" and a tap can only replace the
 * value.
 */
export function GenderRow({ draft }: { draft: Draft }) {
  const [gender, setGender] = useDraftValue(draft, 'gender');
  return (
    <FormRow label="患者性别：">
      <View role="radiogroup" style={styles.choices}>
        {GENDERS.map(({ value, title }) => (
          <Tap
            key={value}
            role="radio"
            aria-checked={value === gender}
            onPress={() => setGender(value)}
            style={styles.choice}
          >
            <View style={[styles.ring, value === gender && styles.chosenRing]}>
              {value === gender && <View style={styles.dot} />}
            </View>
            <Text>{title}</Text>
          </Tap>
        ))}
      </View>
    </FormRow>
  );
}

/**
 * Text that is no number empties the field: "3a" becomes "", while "1." passes, so that "1.5" can
 * be typed. Clearing the box passes too, because `Number('')` is 0. The label focuses the input
 * when tapped but is hidden from screen readers, for whom the input has its own label.
 */
export function AgeRow({ draft }: { draft: Draft }) {
  const [age, setAge] = useDraftValue(draft, 'age');
  const [unit, setUnit] = useDraftValue(draft, 'ageUnit');
  const choosing = useChoosing();
  const field = useRef<TextInputHandle>(null);
  return (
    <Required name="age" insetX={ROW_INSET}>
      <FormRow>
        <Tap
          accessible={false}
          feedback="none"
          onPress={() => field.current?.focus()}
          style={styles.ageLabel}
        >
          <RowLabel>患者年龄：</RowLabel>
        </Tap>
        <TextInput
          ref={field}
          aria-label="患者年龄"
          inputMode="decimal"
          value={age}
          onChangeText={(text) => setAge(Number.isNaN(Number(text)) ? '' : text)}
          style={styles.age}
        />
        <Chip title={AGE_UNITS[unit] ?? ''} end="down" onPress={choosing.start} />
        {choosing.isOpen && (
          <OptionSheet
            title="年龄单位"
            options={AGE_UNITS}
            initialIndex={unit}
            onChoose={setUnit}
            onClose={choosing.end}
          />
        )}
      </FormRow>
    </Required>
  );
}

/**
 * Uses the local calendar, so the day changes at the member's midnight. `getMonth` counts from 0,
 * hence the 1 added: March comes as 2.
 */
function today() {
  const now = new Date();
  return `${now.getFullYear()}-${formatNumber(now.getMonth() + 1)}-${formatNumber(now.getDate())}`;
}

interface VisitDayProps {
  draft: Draft;
  /** Its label, which takes the tap too. */
  children: ReactNode;
  /** Shown until a day is chosen. */
  placeholder?: string;
  arrow?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * The latest day is worked out anew whenever the page shows, not just once, so a form left open
 * past midnight offers the new day after the member returns to it.
 */
export function VisitDay({ draft, placeholder, arrow = false, style, children }: VisitDayProps) {
  const [day, setDay] = useDraftValue(draft, 'visitDay');
  const [wheel, setWheel] = useState({ latestDay: '', initialDay: '' });
  const choosing = useChoosing();
  useShow(() => setWheel({ latestDay: today(), initialDay: '' }));

  // Stores the day in the draft and also as the wheel's start, so the sheet reopens at the chosen
  // day. The next showing of the page clears that start, but not the day itself.
  function choose(chosen: string) {
    setDay(chosen);
    setWheel({ ...wheel, initialDay: chosen });
  }

  return (
    <>
      <Tap label={`就诊时间${day}`} onPress={choosing.start} style={[styles.day, style]}>
        {children}
        <Text color={day ? 'ink' : 'hint'} style={styles.dayText}>
          {day || placeholder}
        </Text>
        {arrow && <Icon name="caret-right" size={15} color="idle" />}
      </Tap>
      {choosing.isOpen && <DaySheet title="就诊时间" {...wheel} onChoose={choose} onClose={choosing.end} />}
    </>
  );
}

/**
 * Shared by the rows, the gender options, the age input and the visit day, which keeps them
 * equally tall and the tap areas as high as the row.
 */
const HEIGHT = 48;

/**
 * A row has only a minimum height and grows with wrapped chips. Its label is held at the top by
 * `flex-start` and a margin of 12, so it stays beside the first line instead of moving to the
 * middle.
 */
const styles = createStyles({
  row: {
    minHeight: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: space.card,
  },
  label: { minWidth: 82, alignSelf: 'flex-start', marginTop: 12 },
  choices: { flexDirection: 'row' },
  choice: { width: 72, height: HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 7 },
  ring: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    borderWidth: 1.5,
    borderColor: color.faint,
  },
  chosenRing: { borderColor: color.teal },
  dot: { width: 10, height: 10, borderRadius: radius.pill, backgroundColor: color.teal },
  ageLabel: { alignSelf: 'stretch' },
  age: { flex: 1, height: HEIGHT, fontSize: 15 },
  day: { height: HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 8 },
  dayText: { flexGrow: 1 },
});
