import { blobAt } from '@/platform/files/browserDisk';
import type { HostedScreenName, HostedScreenProps } from '@/platform/host';

import { installHostStandIn } from '../standIn';
import { runRoot } from './runRoot';

function drawScreen(name: HostedScreenName, initialProps: HostedScreenProps) {
  const layer = document.createElement('div');
  layer.dataset.hostedScreen = name;
  layer.style.cssText = 'position:fixed;inset:0;display:flex;z-index:1';
  document.body.append(layer);
  const root = runRoot(name, { rootTag: layer, initialProps });
  return () => {
    layer.remove();
    // A screen may close itself from an effect, and React cannot unmount a root while it draws.
    queueMicrotask(() => root.unmount());
  };
}

// On a phone a touch ends where it began. A browser would click what lay under a screen that the touch closed.
let touchedScreen: Element | null = null;
const noteTouch = ({ target }: Event) => {
  touchedScreen = target instanceof Element ? target.closest('[data-hosted-screen]') : null;
};
const dropStrayClick = (click: MouseEvent) => {
  if (click.detail > 0 && touchedScreen?.isConnected === false) click.stopPropagation();
};
document.addEventListener('pointerdown', noteTouch, { capture: true });
document.addEventListener('click', dropStrayClick, { capture: true });

const systemViews = () => import('./systemViews');

/** Lets the last writes to the key-value store through first. */
const relaunch = () => void setTimeout(() => location.replace('/'));

installHostStandIn({
  store: localStorage,
  pace: 300,
  origin: location.origin,
  drawScreen,
  relaunch,
  readFile: blobAt,
  notify: async (text) => (await systemViews()).notify(text),
  exit: async () => (await systemViews()).showHomeScreen(relaunch),
  previewImages: async (urls, current) => (await systemViews()).previewImages(urls, current),
  rotateImage: async (base64, degrees) => (await systemViews()).rotateImage(base64, degrees),
  pickDocument: async () => (await systemViews()).pickDocument(),
});
