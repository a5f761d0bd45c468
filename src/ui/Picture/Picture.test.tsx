/*
 * Walks one picture through failure by firing `error` on the platform image by hand, so no network
 * is involved. The rerender with another `src` keeps the same component instance, which shows that
 * failures remembered for `a` do not carry over to `b`.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { PlatformImage } from '@/platform/Image';
import { Text } from '@/ui/Text';

import { Picture } from '.';

const picture = (name: string) => (
  <Picture
    src={`https://cdn.test/${name}?small`}
    fallback={`https://cdn.test/${name}`}
    missing={<Text>无图</Text>}
  />
);
const image = () => screen.UNSAFE_getByType(PlatformImage);

test('a picture tries its fallback, then gives up, and starts afresh in a reused row', () => {
  render(picture('a'));
  fireEvent(image(), 'error');
  expect(image().props.src).toBe('https://cdn.test/a');
  fireEvent(image(), 'error');
  expect(screen.getByText('无图')).toBeVisible();

  screen.rerender(picture('b'));
  expect(image().props.src).toBe('https://cdn.test/b?small');
});
