/*
 * Checks which tab the help page selects for a given `selectedIndex`, and which lists it requests.
 */
import { screen } from '@testing-library/react-native';

import { pageAddress } from '@/platform/navigation';
import { showPage, signIn } from '@testing/app';
import { sentTo } from '@testing/steps';

// The last case is no number and falls back to the same tab as '3'.
test.each([
  ['1', '求帮忙'],
  ['3', '最新'],
  ['x', '最新'],
])('the board loads all three lists, and with selectedIndex %s opens on %s', async (selectedIndex, name) => {
  // Signs in before the page is shown, so that its requests are made as a member.
  await signIn();
  await showPage(pageAddress('/pages/test-bank/help', { testBankId: 1, selectedIndex }));
  expect(screen.getByRole('tab', { name })).toBeSelected();
  expect(
    sentTo('/test-bank/question')
      .filter(({ page }) => page === '1')
      .map(({ type }) => type),
  ).toEqual(['1', '2', '3']);
});
