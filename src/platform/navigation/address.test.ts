/*
 * Checks that query values survive the way through `pageAddress` and `parseAddress`, numbers
 * coming back as strings, and how irregular addresses are read.
 */
import { asAddress, pageAddress, parseAddress } from './address';

test.each(['a&b=c', '100%', '%41', '#话题 + 😀', 'https://x.example/?a=1#/b', '{"a":"\\n"}'])(
  'the value %s arrives unchanged',
  (value) => {
    expect(parseAddress(pageAddress('/pages/post/index', { scene: value, postId: 1 })).query).toEqual({
      scene: value,
      postId: '1',
    });
  },
);

// Half an emoji is a lone surrogate, which `encodeURIComponent` refuses with an error; here it
// becomes U+FFFD, encoded as `%EF%BF%BD`.
test('a missing value is left empty and half an emoji does not break the address', () => {
  expect(
    pageAddress(asAddress('/pages/post/index'), { a: undefined, b: null, c: 0, d: '😀'.slice(0, 1) }),
  ).toBe('/pages/post/index?a=&b=&c=0&d=%EF%BF%BD');
});

// A broken escape stays as written, a second `?` ends the query, and only the first `=` splits a
// pair.
test.each([
  ['pages/post/index?postId=5', { postId: '5' }],
  ['/pages/post/index?title=%E4%B8', { title: '%E4%B8' }],
  ['/pages/post/index?id=3?from=share&x=1', { id: '3' }],
  ['/pages/post/index?sum=a=b&flag&', { sum: 'a=b', flag: '' }],
  ['/pages/post/index?', {}],
])('reads %s', (address, query) => {
  expect(parseAddress(address)).toEqual({ path: '/pages/post/index', query });
});
