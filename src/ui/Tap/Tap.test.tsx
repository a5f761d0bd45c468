/*
 * Pins down when a quick second tap counts, using fake timers so that the gaps between touches are
 * exact. The cases cover a neighbour that slides under the finger, plain text that appears there,
 * presses made without a finger, and repeated taps on one control. The first two must swallow a
 * tap; the last takes each one unless its handler asks otherwise.
 */
import { screen } from '@testing-library/react-native';
import { useState } from 'react';

import { ignoreSecondTap } from '@/platform/doubleTap/rule';
import { RowKey } from '@/platform/doubleTap/usePress';
import { Text } from '@/ui/Text';
import { show } from '@testing/app';
import { tap, touch } from '@testing/steps';

import { Tap } from '.';

/** Rows that go when they are tapped, each in a view of its own or, as in a list, in the first one's. */
function Rows({ reusesViews = false }) {
  // Removing 甲 moves 乙 into its place. Keyed by place, 乙 then inherits the view that 甲 was tapped
  // in, and only the `value` given to `RowKey` tells that the row has changed.
  const [rows, setRows] = useState(['甲', '乙', '丙']);
  return rows.map((row, place) => (
    <RowKey key={reusesViews ? place : row} value={reusesViews && row}>
      <Tap onPress={() => setRows(rows.filter((other) => other !== row))}>
        <Text>{row}</Text>
      </Tap>
    </RowKey>
  ));
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Reads the remaining rows in order; the query gives an empty list, not an error, when none is
 * left.
 */
const rows = () => screen.queryAllByText(/^[甲乙丙]$/).map((row) => row.props.children);

// The columns after the name are gap, x, view reuse and the rows left. They hold both limits: at
// 399 and 110 the second tap is dropped and 乙 stays, while a gap of 400, or an x of 130 after only
// 100, removes it.
test.each([
  ['at the same place', 399, 110, false, ['乙', '丙']],
  ['in a list that reuses its views', 399, 110, true, ['乙', '丙']],
  ['later', 400, 100, false, ['丙']],
  ['elsewhere', 100, 130, false, ['丙']],
])('a second tap on the next row, %s', async (_, gap, x, reusesViews, left) => {
  await show(<Rows reusesViews={reusesViews} />);
  await touch(screen.getByRole('button', { name: '甲' }));
  await touch(screen.getByRole('button', { name: '乙' }), gap, x);
  expect(rows()).toEqual(left);
});

test('words that have come under the finger let it go by, and take the next tap', async () => {
  const openMember = jest.fn();
  await show(
    <>
      <Tap onPress={() => {}}>
        <Text>查看3条回复</Text>
      </Tap>
      <Text onPress={openMember}>周明远</Text>
    </>,
  );
  await touch(screen.getByRole('button'));
  await touch('周明远', 200);
  expect(openMember).not.toHaveBeenCalled();
  await touch('周明远');
  expect(openMember).toHaveBeenCalled();
});

test('a key or a screen reader presses the next row at once', async () => {
  await show(<Rows />);
  await touch('甲');
  await tap('乙');
  expect(rows()).toEqual(['丙']);
});

// `note` becomes the mock's own body, so `ignoreSecondTap` runs inside the handler, during the
// press it belongs to. The third tap comes 300 after the first and is dropped too.
test.each([
  ['every tap', () => {}, 3],
  ['one tap, when it says so,', ignoreSecondTap, 1],
])('a control takes %s of a quick three', async (_, note, taken) => {
  const onPress = jest.fn(note);
  await show(<Tap label="赞" onPress={onPress} />);
  await touch('赞');
  await touch('赞', 150);
  await touch('赞', 150);
  expect(onPress).toHaveBeenCalledTimes(taken);
});
