import type { App } from './app';

/** More than half the screen, so that the pager turns however slowly the finger moves. */
export const swipeToNextVideo = (app: App) => app.drag({ x: 195, y: 680 }, { x: 195, y: 80 });
