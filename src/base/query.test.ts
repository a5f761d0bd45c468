/*
 * Runs both query readers on raw texts, where escapes must come through undecoded.
 */
import { parseUrl, queryStr2Json } from './query';

test.each([
  ['a=1&b&c=x=y', { a: '1', c: 'x' }],
  ['a=1&a=2&a', { a: '2' }],
  ['q=%E5%BF%83&empty=', { q: '%E5%BF%83', empty: '' }],
  ['', {}],
])('the query %p', (query, record) => {
  expect(queryStr2Json(query)).toStrictEqual(record);
});

/**
 * Each row overrides only the parts its address has.
 */
const nothing = { protocol: null, host: null, path: null, query: null, hash: null };

// Strict equality tells `y: undefined` from a missing key: `parseUrl` keeps a key without "=",
// while `queryStr2Json` drops it.
test.each([
  [
    'https://example.com/a/b?x=1&y#top',
    { protocol: 'https', host: 'example.com', path: '/a/b', query: { x: '1', y: undefined }, hash: 'top' },
  ],
  ['/pages/post/index?postId=5&to=a/b', { path: '/post/index', query: { postId: '5', to: 'a' } }],
  ['http://example.com#/route', { protocol: 'http', host: 'example.com' }],
  ['心内科', {}],
])('the address %p', (address, parts) => {
  expect(parseUrl(address)).toStrictEqual({ ...nothing, ...parts });
});
