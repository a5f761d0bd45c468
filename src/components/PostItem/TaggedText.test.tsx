/*
 * Checks the colour of the spacer text in `TaggedText`.
 */
import { render, screen } from '@testing-library/react-native';
import { processColor, StyleSheet } from 'react-native';

import { TaggedText } from './TaggedText';

test('the text that keeps room for the tag is clear, but not the 0 that Android takes for no colour', () => {
  render(
    <TaggedText tag="回答" spacer={{ text: '问问', size: 14 }}>
      先保命
    </TaggedText>,
  );
  const { style } = screen.getByText('问问', { includeHiddenElements: true }).props;
  // The colour as one ARGB number: the top eight bits are its opacity, and the rest must keep it
  // above 0.
  const argb = Number(processColor(StyleSheet.flatten(style).color));
  expect(argb >>> 24).toBe(0);
  expect(argb).toBeGreaterThan(0);
});
