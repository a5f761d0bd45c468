/*
 * Wraps each hosted screen in a Root of its own, handing its row from hostedScreens and the host's
 * props to HostedRoot, once the frame is registered and the first page's preload has been started.
 */
import { AppRegistry } from 'react-native';

import { settings } from '@/base/settings';
import type { HostedScreenName } from '@/platform/host';
import { HostedRoot } from '@/platform/navigation/HostedRoot';
import { preloadFirstPage } from '@/platform/navigation/PageRouter';

import { App } from './App';
import { registerFrame } from './frame';
import { hostedScreens } from './hostedScreens';
import { Root } from './Root';

const hostedRoot = (name: HostedScreenName) => (props: object) => (
  <Root>
    <HostedRoot name={name} row={hostedScreens[name]} props={props} />
  </Root>
);

/** Registers the app and the hosted screens with the host, which then shows each by its name. */
export function registerRoots() {
  registerFrame();
  preloadFirstPage();
  AppRegistry.registerComponent(settings.rootName, () => App);
  for (const name of Object.keys(hostedScreens) as HostedScreenName[]) {
    // hostedRoot makes a new component type at each call, so no two screens share one.
    AppRegistry.registerComponent(name, () => hostedRoot(name));
  }
}
