import { lazyView } from '../lazyView';

export type { WebFrameHandle } from './types';

/** A web page or a local file, filling its parent. */
export const WebFrame = lazyView(async () => (await import('./Frame')).Frame);
