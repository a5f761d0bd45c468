import { screen } from '@testing-library/react-native';

import { List } from '@/platform/List';

import { happen } from './steps';

/** The props of the one list on the screen. */
export const onlyList = () => screen.UNSAFE_getByType(List).props;

/** The props of the list that was rendered last. */
const lastList = () => screen.UNSAFE_getAllByType(List).at(-1)?.props;

export const listedIds = (): string[] => lastList()?.data.map(({ id }: { id: string }) => id);

export const reachEnd = () => happen(() => lastList()?.onEndReached());

export const pullDown = () => happen(() => lastList()?.refreshControl.props.onRefresh());
