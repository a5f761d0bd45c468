import type { AppStateStatus } from 'react-native';

import { defineEvent } from './events';

/** Told by the host's stand-in, in the preview and in tests, where `AppState` never changes. */
export const playedAppState = defineEvent<AppStateStatus>('playedAppState');
