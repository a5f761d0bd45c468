/*
 * Turns the wheels of a sheet by touch events and checks which texts "确定" hands over. Each case
 * drags the wheels from left to right, since the second has rows only after the first has left
 * "至今", and confirms without waiting in between.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { px } from '@/platform/size';

import { WheelSheet } from '.';

const columns = [
  () => ['至今', '2025年', '2024年'],
  ([year]: readonly string[]) => (year === '至今' ? [] : ['1月', '2月']),
];

/** Drags a wheel up by so many rows, and holds still before letting go. */
function drag(place: number, rows: number) {
  const wheel = screen.getAllByRole('slider')[place];
  if (!wheel) throw new Error('There is no such wheel');
  const pageY = 500 - rows * px(44);
  fireEvent(wheel, 'responderGrant', { nativeEvent: { pageY: 500, timestamp: 0 } });
  fireEvent(wheel, 'responderMove', { nativeEvent: { pageY, timestamp: 100 } });
  fireEvent(wheel, 'responderRelease', { nativeEvent: { pageY, timestamp: 500 } });
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// A drag of 1.4 rows ends nearest row 1, "2025年", and one of 0.6 also nearest row 1, "2月". Nine
// rows stop at "2024年", and the untouched second wheel stays at row 0.
test.each([
  ['an empty second wheel', [], ['至今', '']],
  ['the nearest rows', [1.4, 0.6], ['2025年', '2月']],
  ['the last row after a drag beyond it', [9], ['2024年', '1月']],
])('"确定" right after turning gives %s', async (_, drags, texts) => {
  const onChoose = jest.fn();
  render(<WheelSheet title="结束时间" columns={columns} onChoose={onChoose} onClose={() => {}} />);
  const confirm = await screen.findByText('确定');
  drags.forEach((rows, place) => drag(place, rows));
  fireEvent.press(confirm);

  await waitFor(() => expect(onChoose).toHaveBeenCalledWith(texts, expect.anything()));
});
