import { act, fireEvent, screen } from '@testing-library/react-native';

import { List } from '@/platform/List';
import { SlidingHeader } from '@/ui/CollapsibleTabs/SlidingHeader';

import { pass } from './steps';

/** `CollapsibleTabs` renders its lists only once its header has a height, and without a screen nothing has one. */
export async function measureHeader() {
  const [header] = screen.UNSAFE_getByType(SlidingHeader).findAll(({ props }) => 'onLayout' in props);
  if (header) fireEvent(header, 'layout', { nativeEvent: { layout: { height: 300 } } });
  await pass();
}

/** The props of the list that was rendered last. */
export const lastList = () => screen.UNSAFE_getAllByType(List).at(-1)?.props;

export const listedIds = (): string[] => lastList()?.data.map(({ id }: { id: string }) => id);

export async function reachEnd() {
  act(() => lastList()?.onEndReached());
  await pass();
}

export async function pullDown() {
  act(() => lastList()?.refreshControl.props.onRefresh());
  await pass();
}

/** Runs what announces or dispatches something, and waits for what follows at once. */
export async function happen(action: () => unknown) {
  act(() => void action());
  await pass();
}
