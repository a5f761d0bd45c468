/*
 * Renders the menu to check which choices each `openType` yields, that a press leaves the closing
 * to the caller, and what the check-in line says.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { show } from '@testing/app';

import { CreateMenu } from '.';

test.each([
  [undefined, ['动态', '经验', '病例', '问题', '回答']],
  ['2', ['动态', '经验', '病例', '问题', '回答']],
  ['0', ['动态', '经验', '问题', '回答']],
  [0, ['动态', '经验', '问题', '回答']],
])('with openType %p it reports %p, and never closes itself', async (openType, types) => {
  const [onSubmit, onClose] = [jest.fn(), jest.fn()];
  await show(<CreateMenu openType={openType} onSubmit={onSubmit} onClose={onClose} />);
  for (const choice of screen.getAllByText(/^(发动态|写经验|记病例|提个问题|回答问题)$/))
    fireEvent.press(choice);
  // The presses follow the order of drawing, so this also pins that order: the illustrated choices
  // first, then the two pills.
  expect(onSubmit.mock.calls).toEqual(types.map((type) => [{ type }]));
  expect(onClose).not.toHaveBeenCalled();
});

test.each([
  [{ dakaDays: 12 }, '已打卡12天'],
  [{}, '已打卡0天'],
  [{ dakaDays: 12, showDaka: false }, undefined],
])('given %p its check-in line is %p', async (props, line) => {
  await show(<CreateMenu {...props} onSubmit={jest.fn()} onClose={jest.fn()} />);
  // Without the line `queryByText` gives null, which the optional chain turns into the `undefined`
  // of the third case.
  expect(screen.queryByText(/已打卡/)?.props.children).toBe(line);
});
