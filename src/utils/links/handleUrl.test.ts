import { settings } from '@/base/settings';
import { asAddress, open, replace } from '@/platform/navigation';
import { settle, signIn } from '@testing/app';

import { handleUrl, qrLink } from './handleUrl';

jest.mock('@/platform/navigation/moves');

beforeEach(async () => {
  jest.clearAllMocks();
  await signIn();
});

const PAGE = '/pages/person/mineDetails?userId=7&from=100%25';
const path = encodeURIComponent(PAGE);
const deepLink = `vesko://jump-page?path=${path}`;
const scanLink = `https://localhost/app-scan?data=${encodeURIComponent(deepLink)}`;

test.each([
  ['a deep link', deepLink],
  ['a QR link', scanLink],
  ['a QR link over http', scanLink.replace('https', 'http')],
  ['a deep link named anywhere in an address', `https://example.com/?data=vesko://jump-page&path=${path}`],
  ['the later of two paths', `vesko://jump-page?path=first&path=${path}&path=a=b&path`],
  ['a query up to a second "?"', `${deepLink}?path=other`],
  ['a query up to a "#"', `${deepLink}#top`],
])('%s opens its page with the query intact', async (_, text) => {
  handleUrl(text);
  await settle();
  expect(jest.mocked(open).mock.calls).toEqual([[PAGE]]);
});

test('a QR link is built with its page encoded twice', () => {
  expect(qrLink(asAddress(PAGE))).toBe(scanLink.replace('https://localhost', settings.linkHost));
});

test('a redirect takes the place of the page, also through a QR link', async () => {
  handleUrl(scanLink, 'redirect');
  await settle();
  expect(replace).toHaveBeenCalledWith(PAGE);
  expect(open).not.toHaveBeenCalled();
});

test.each([
  '',
  'Vesko',
  'vesko://jump-page',
  'vesko://jump-page?path=/pages/post/index=1',
  'vesko://jump-page?path=%E0%A4%A',
  'https://localhost/app-scan?other=1',
  'https://localhost/app-scan?data=%',
  scanLink.replace('localhost', 'example.com'),
])('"%s" opens nothing', async (text) => {
  expect(handleUrl(text)).toBe(false);
  await settle();
  expect(open).not.toHaveBeenCalled();
});
