/*
 * Opens the page with one address at a time and checks whether a web frame appears, for web
 * addresses, files under the log folder and paths that step out of it.
 */
import { screen } from '@testing-library/react-native';

import { localPath } from '@/platform/files/paths';
import { pageAddress } from '@/platform/navigation';
import { Api } from '@/services/api';
import { showPage } from '@testing/app';

const logs = localPath(Api.logDir());

test.each([
  ['https://example.com/privacy?rate=100%25&lang=zh#top', true],
  [`${logs}2026-1-5/09-05-03-7--api-1.0-post-detail.txt`, true],
  [`file://${logs}2026-1-5/a.txt`, true],
  ['file:///data/session.json', false],
  [`${logs.slice(0, -1)}_other/a.txt`, false],
  [`${logs}../session.json`, false],
  [`${logs}%2E./session.json`, false],
  [`${logs}%252e%252e/session.json`, false],
  [`${logs}.\t./session.json`, false],
  ['content://contacts/1', false],
  ['', false],
])('the plain browser loads "%s": %s', async (url, loads) => {
  await showPage(pageAddress('/pages/web-view/index', { url }));
  // A refused address draws no frame, so `?.` yields undefined; an accepted one must arrive
  // unchanged, `%25` included.
  expect(screen.queryByTestId('web-frame')?.props.address).toBe(loads ? url : undefined);
});
