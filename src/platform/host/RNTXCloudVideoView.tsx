import { requireNativeComponent } from 'react-native';

import type { LiveViewProps } from './types';

/** The host's view of a live stream. It plays by itself for as long as it is drawn, and cannot be paused. */
export const RNTXCloudVideoView = requireNativeComponent<LiveViewProps>('RNTXCloudVideoView');
