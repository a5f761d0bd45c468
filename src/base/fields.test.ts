import { fields } from './fields';

test.each<[unknown, string, number, number, number | string, boolean, boolean]>([
  [7, '7', 7, 7, 7, true, true],
  ['7.8', '7.8', 7.8, 7, 7, true, true],
  [-2, '-2', -2, -2, -2, false, true],
  [0, '0', 0, 0, 0, false, false],
  ['0', '0', 0, 0, 0, false, false],
  ['1.2万', '1.2万', 0, 0, '1.2万', false, true],
  [' ', ' ', 0, 0, 0, false, true],
  ['', '', 0, 0, 0, false, false],
  [true, '', 0, 0, 0, true, true],
  [false, '', 0, 0, 0, false, false],
  [null, '', 0, 0, 0, false, false],
  [undefined, '', 0, 0, 0, false, false],
  [NaN, '', 0, 0, 0, false, false],
  [[3], '', 0, 0, 0, false, true],
  [[], '', 0, 0, 0, false, false],
  [{ id: 3 }, '', 0, 0, 0, false, true],
])(
  '%p: text %p, number %p, count %p, shown as %p, flag %p, set %p',
  (value, text, number, count, shown, flag, isSet) => {
    const from = fields({ value });
    expect({
      text: from.text('value'),
      number: from.number('value'),
      count: from.count('value'),
      shown: from.shown('value'),
      flag: from.flag('value'),
      isSet: from.isSet('value'),
    }).toEqual({ text, number, count, shown, flag, isSet });
  },
);

test('a fallback stands in for a missing number, but not for 0', () => {
  const from = fields({ zero: 0, blank: ' ' });
  expect([from.count('zero', 1), from.count('blank', 1), from.count('missing', 1)]).toEqual([0, 1, 1]);
});

test('a list keeps only the items that can be read', () => {
  const from = fields({ mixed: [{ id: 1 }, null, 'A', [], 2, ''], record: { id: 1 } });
  expect(from.each('mixed', (item) => item.text('id'))).toEqual(['1']);
  expect(from.texts('mixed')).toEqual(['A', '2']);
  expect(from.each('record', (item) => item.text('id'))).toEqual([]);
});

test('a list where a record belongs is a missing record', () => {
  const from = fields({ extend: [] });
  expect(from.maybe('extend', () => 'read')).toBeUndefined();
  expect(from.at('extend').at('image').text('url')).toBe('');
});
