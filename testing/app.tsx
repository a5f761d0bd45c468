import { act, cleanup, render } from '@testing-library/react-native';
import { createContext, type ReactElement, type ReactNode, use } from 'react';
import { View } from 'react-native';

import { registerFrame } from '@/app/frame';
import { hostedScreens } from '@/app/hostedScreens';
import { Root } from '@/app/Root';
import { User } from '@/models/User';
import { appObject } from '@/platform/appObject';
import { openDialog, showLoading } from '@/platform/dialogs';
import { asAddress, pageAddress, type QueryValues } from '@/platform/navigation';
import { HostedRoot } from '@/platform/navigation/HostedRoot';
import { PageRouter } from '@/platform/navigation/PageRouter';
import { codeOfPage, entryOf, registerPages, registry } from '@/platform/navigation/registry';
import { tabBadges } from '@/platform/navigation/tabBadges';
import { useObserved } from '@/platform/observed';
import { appReducer, store } from '@/store';
import { giveConsent } from '@/utils/account/consent';
import { type AccountKey, DEFAULT_ACCOUNT } from '@preview/accounts';

import { backend } from './backend';
import { hostedNow } from './host';

export { backend };

/** The path of the page in which `show` draws. */
export const SHOWN_PATH = '/pages/testing/shown';

/** Holds the session of a seeded account, as after a login. */
export async function signIn(account: AccountKey = DEFAULT_ACCOUNT) {
  const answer = await backend().app.request(`/preview/session/${account}`);
  const { token, user } = await answer.json();
  await User.ready;
  giveConsent();
  await act(async () => {
    User.token = token;
    User.currentUser = user ? User.parseJson(user) : undefined;
    await User.saved();
  });
}

/** Draws the app at a page's address. Its start-up, which runs once in a process, is left out. */
export const showPage = (address: string) => drawAt(address, <View />);

/** Draws a component in a page that has no header and does not scroll. `screen.rerender` gives it new props. */
export const show = (element: ReactElement, query?: QueryValues) =>
  drawAt(pageAddress(asAddress(SHOWN_PATH), query), element);

/** For a test file that asks which page opens, not what it shows: every page but this one is blank. */
export function loadNoPageBut(path: string) {
  const pageList = registry().pageList.map((entry) =>
    entry.pagePath === path ? entry : { ...entry, load: loadBlankPage },
  );
  registerPages({ ...registry(), pageList });
}

const loadBlankPage = async () => ({ default: () => null });

/** Lets everything happen that waits for no timer: answers of backend and host, and what they cause. */
export async function settle() {
  for (let round = 0; round < 3; round++) await act(() => new Promise<void>((resolve) => nextTurn(resolve)));
}

/** The real one, also while a test fakes the timers. */
const nextTurn = jest.requireActual<typeof import('node:timers')>('node:timers').setImmediate;

const Shown = createContext<ReactNode>(undefined);
const ShownPage = () => use(Shown);

async function drawAt(address: string, element: ReactElement) {
  await codeOfPage(entryOf(address))?.load();
  render(element, {
    wrapper: ({ children }) => (
      <View>
        <Root>
          <Shown value={children}>
            <PageRouter address={address} />
          </Shown>
        </Root>
        <HostedScreens />
      </View>
    ),
  });
  await settle();
}

/** A host gives each a React root of its own. Here they lie beside the app, where `screen` finds them. */
function HostedScreens() {
  return useObserved(hostedNow).map(({ name, props }) => (
    <Root key={name}>
      <HostedRoot name={name} row={hostedScreens[name]} props={props} />
    </Root>
  ));
}

registerFrame();
registerPages({
  ...registry(),
  pageList: [
    ...registry().pageList,
    {
      name: 'shown',
      pagePath: SHOWN_PATH,
      config: { navigationStyle: 'custom', disableScroll: true },
      reports: 'none',
      load: async () => ({ default: ShownPage }),
    },
  ],
});

afterEach(() => {
  cleanup();
  // Or the next test's asking for the same screen would count as a double tap.
  for (const { name } of hostedNow.get()) {
    hostStandIn.emit('EventTransferDataNotification', { moduleName: name, event: 'close' });
  }
  User.token = undefined;
  User.currentUser = undefined;
  // Takes the place of a toast, and with that ends its timer.
  showLoading()();
  openDialog.set(undefined);
  tabBadges.set({});
  for (const field of Object.keys(appObject)) Reflect.deleteProperty(appObject, field);
  store.replaceReducer((_, action) => appReducer(undefined, action));
  store.replaceReducer(appReducer);
});
