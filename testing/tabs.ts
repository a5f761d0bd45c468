import { fireEvent, screen } from '@testing-library/react-native';

import { SlidingHeader } from '@/ui/CollapsibleTabs/SlidingHeader';

import { pass } from './steps';

/** `CollapsibleTabs` renders its lists only once its header has a height, and without a screen nothing has one. */
export async function measureHeader() {
  const [header] = screen.UNSAFE_getByType(SlidingHeader).findAll(({ props }) => 'onLayout' in props);
  if (header) fireEvent(header, 'layout', { nativeEvent: { layout: { height: 300 } } });
  await pass();
}
