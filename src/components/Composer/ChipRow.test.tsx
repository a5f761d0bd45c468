/*
 * Checks that the second of two quick taps on removable chips does not take away a second chip.
 */
import { screen } from '@testing-library/react-native';
import { useState } from 'react';

import { show } from '@testing/app';
import { touch } from '@testing/steps';

import { ChipRow } from './ChipRow';

function Keywords() {
  const [keywords, setKeywords] = useState(['咯血', '低热', '消瘦']);
  const remove = (keyword: string) => setKeywords(keywords.filter((other) => other !== keyword));
  return <ChipRow removes items={keywords} titleOf={(keyword) => keyword} onPress={remove} />;
}

test('a double tap on a chip’s cross leaves the chip that moves into its place', async () => {
  jest.useFakeTimers();
  await show(<Keywords />);
  await touch(screen.getByRole('button', { name: '咯血' }));
  // `ChipRow` keys its chips by index, so this one is now drawn by the instance that took the
  // first tap. Had this tap counted too, one chip would be left instead of two.
  await touch(screen.getByRole('button', { name: '低热' }), 200);
  expect(screen.getAllByRole('button')).toHaveLength(2);
  jest.useRealTimers();
});
