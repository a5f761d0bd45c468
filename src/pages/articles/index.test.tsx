/*
 * Checks which tab the articles page opens on, and what stays on screen when tabs change or the
 * member returns. Time is faked, so answers arrive only as the steps let it pass.
 */
import { screen } from '@testing-library/react-native';

import { appObject } from '@/platform/appObject';
import { open } from '@/platform/navigation';
import { noteChange } from '@/services/changes';
import { backend, showPage, signIn } from '@testing/app';
import { goBack, move, pass, sentTo, tap } from '@testing/steps';

async function showArticles() {
  await signIn();
  await showPage('/pages/articles/index');
  await pass();
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// An empty text names no tab and '7' names one that does not exist, so both fall back to the
// server's default; '0' is a real choice.
test.each([
  ['', '推荐', '2'],
  ['0', '最新', '1'],
  ['7', '推荐', '2'],
])('with tabIndex "%s" it opens on %s', async (tabIndex, title, id) => {
  appObject.tabIndex = tabIndex;
  await showArticles();
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent(title);
  expect(sentTo('/article/list')[0]).toMatchObject({ tab_id: id, page: '1' });
});

test('an empty tab shows nothing, also when a former tab’s articles come late', async () => {
  await showArticles();
  // Only the request for "最新" is slow, so its answer comes when "医学人文" is already current.
  backend().troubles.set('slow', { path: '/article/list', once: true });
  await tap('最新');
  await tap('医学人文');
  await pass(20_000);
  expect(screen.queryByText(/^赞 |暂无/)).toBeNull();
});

test('whoever has changed something on an article is back at the tab that led to it', async () => {
  await showArticles();
  await tap('最新');
  await move(() => open('/pages/official/index'));
  // Reloading the tabs after this change would select the suggested tab again.
  noteChange();
  await goBack();
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent('最新');
});
