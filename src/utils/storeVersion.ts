import { fields } from '@/base/fields';
import { settings } from '@/base/settings';
import { versionStringCompare } from '@/base/version';
import { host } from '@/platform/host';
import { openExternal } from '@/platform/linking';
import { phone } from '@/platform/phone';
import { Api } from '@/services/api';
import { fieldsOf, RequestFailure, succeeded } from '@/services/response';

import { useLoaded } from './loading/useLoaded';

const HAS_OWN_MARKET = 0;

interface StoreVersion {
  /** The newest version of the host app in the store that this one came from. */
  version: string;
  isNewer: boolean;
}

async function compareWithStore() {
  const response = await Api.getClientVersion();
  if (!succeeded(response)) return undefined;
  const installed = await host.getClientVersion();
  const store = phone.isIos ? 'ios_version' : `a_market_${await host.getClientChannel()}`;
  const version = fieldsOf(response).text(store);
  return { version, isNewer: versionStringCompare(installed, version) === -1 };
}

/** `undefined` when the backend or the host does not say. */
export const checkStoreVersion = (): Promise<StoreVersion | undefined> =>
  compareWithStore().catch(() => undefined);

/** Shows the update notice when the store has a newer version. Resolves like `checkStoreVersion`. */
export async function offerStoreUpdate() {
  const store = await checkStoreVersion();
  if (store?.isNewer) host.showModal('NotificationModal', { type: 'update' });
  return store;
}

async function askForReview() {
  const installed = await Promise.all([host.getClientChannel(), host.getClientVersion()]).catch(
    () => undefined,
  );
  // A host that does not say leaves as little known as a server that does not answer.
  if (!installed) throw new RequestFailure('network');
  const [market, version] = installed;
  return Api.checkVersion({ market, version });
}

/** Whether a store is reviewing this version of the host app; `undefined` until the server has said so. */
export const useUnderReview = ({ isWanted = true } = {}) =>
  useLoaded(
    () => (isWanted ? askForReview() : undefined),
    (data) => fields(data).count('check_version') === 1,
  ).value;

/** The app's page in an Android phone's own market. */
export const marketAddress = `market://details?id=${settings.androidPackage}`;

async function storeAddress() {
  if (phone.isIos) return settings.appStoreAddress;
  const hasOwnMarket = (await host.phoneBrand()) === HAS_OWN_MARKET;
  return hasOwnMarket ? marketAddress : settings.webMarketAddress;
}

/** Leaves the app for its page in the store. A failure shows nothing. */
export function openStorePage() {
  storeAddress()
    .then(openExternal)
    .catch(() => {});
}
