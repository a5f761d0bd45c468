import type { ViewStyle } from 'react-native';

/** For a view whose own handlers follow every drag on it. A phone needs no style for that. */
export const ownsDrags: ViewStyle = {};
