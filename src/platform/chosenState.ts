import { Platform } from 'react-native';

/** How a button says that it is chosen: in a browser only tabs and options can be selected. */
export const CHOSEN_STATE = Platform.OS === 'web' ? 'aria-pressed' : 'aria-selected';
