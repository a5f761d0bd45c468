import { open, replace } from '@/platform/navigation';

import { handleUrl } from './handleUrl';

jest.mock('@/platform/navigation', () => ({
  ...jest.requireActual('@/platform/navigation/address'),
  open: jest.fn(),
  replace: jest.fn(),
}));

beforeEach(() => jest.clearAllMocks());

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
])('%s opens its page with the query intact', (_, text) => {
  handleUrl(text);
  expect(jest.mocked(open).mock.calls).toEqual([[PAGE]]);
});

test('a redirect takes the place of the page, also through a QR link', () => {
  handleUrl(scanLink, 'redirect');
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
])('"%s" opens nothing', (text) => {
  handleUrl(text);
  expect(open).not.toHaveBeenCalled();
});
