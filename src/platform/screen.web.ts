import { Dimensions } from 'react-native';

import type * as OnPhone from './screen';

// A browser's window stands for the screen, and does not turn.

export const SCREEN_TURNS: typeof OnPhone.SCREEN_TURNS = false;

export const uprightScreen: typeof OnPhone.uprightScreen = () => Dimensions.get('window');

export const lockLandscape: typeof OnPhone.lockLandscape = () => {};

export const lockPortrait: typeof OnPhone.lockPortrait = () => {};
