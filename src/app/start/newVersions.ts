import { delay } from '@/base/delay';
import { asText, fields } from '@/base/fields';
import { versionStringCompare } from '@/base/version';
import { User } from '@/models/User';
import { appObject } from '@/platform/appObject';
import { host } from '@/platform/host';
import { VE } from '@/platform/storage';
import { hasOpenTextBox } from '@/ui/Field/openTextBoxes';

const LOOKS_AGAIN_AFTER_MS = 1000;

const MARK = 'MarkedClientVersion';

const installedVersion = () => host.getClientVersion().catch(() => undefined);

/** Notes the host app's version for the next launch, and resolves with that of the previous one, if any. */
export async function markClientVersion() {
  const markedVersion = asText(await VE.getStorage(MARK));
  void installedVersion().then((version) => version && VE.setStorageSync(MARK, version));
  return markedVersion;
}

/** The prompt can only be answered by a restart, so it waits until that loses no text. */
async function offerRestart() {
  await User.ready;
  while (hasOpenTextBox()) await delay(LOOKS_AGAIN_AFTER_MS);
  if (User.currentUser?.id && User.currentUser.mobile) host.showModal('NewRNVersionModal');
}

/**
 * The host has fetched a newer layer. Unless that is forced on them, a member is only interrupted during the
 * first launch of a new host app; otherwise the own page shows that an update is ready.
 */
export async function handleNewVersion(notice: object | undefined, marked: Promise<string>) {
  if (!notice) return;
  if (fields(notice).flag('isForce')) return offerRestart();

  appObject.isReadyToUpdate = true;
  const [markedVersion, installed] = await Promise.all([marked, installedVersion()]);
  if (installed === undefined) return;
  if (!markedVersion || versionStringCompare(markedVersion, installed) === -1) await offerRestart();
}
