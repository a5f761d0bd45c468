import { Dimensions } from 'react-native';

import { delay } from '@/base/delay';
import { asText, fields } from '@/base/fields';
import { loadCode } from '@/platform/loadCode';
import { currentPage } from '@/platform/navigation';
import { currentStack, topHostedScreen } from '@/platform/navigation/front';
import { isTab } from '@/platform/navigation/registry';
import { areNear, unitsNow, unitsOfStyles } from '@/platform/size';
import { VE } from '@/platform/storage';
import { hasOpenTextBox } from '@/ui/Field/openTextBoxes';
import { relaunchOnceSaved } from '@/utils/account/relaunch';
import { followOutsideLink } from '@/utils/links/followOutsideLink';

const LOOKS_AGAIN_AFTER_MS = 1000;

const TAB = 'TabBeforeRestart';

/**
 * The units for which the layer has restarted last, until a run begins with them. It does so once: a system that reports
 * other sizes at the start than a moment later would have it restart for ever.
 */
const UNITS = 'UnitsOfRestart';

async function unitsOfRestart() {
  const from = fields(await VE.getStorage(UNITS));
  return { length: from.number('length'), text: from.number('text') };
}

/** A half-written chat text outlasts its page, but not a restart. */
async function isWriting() {
  const { hasChatDraft } = await loadCode(() => import('@/pages/messages/chat/outbox'));
  return hasOpenTextBox() || hasChatDraft();
}

const isOnTabAlone = () => currentStack().length === 1 && isTab(currentPage().path) && !topHostedScreen();

let isWaiting = false;

/** Restarts the layer when the sizes of its styles have become wrong, once that closes no page and loses no text. */
async function restartForNewSizes() {
  if (isWaiting) return;
  isWaiting = true;
  const triedUnits = await unitsOfRestart();
  const isDue = () => !areNear(unitsNow(), unitsOfStyles) && !areNear(unitsNow(), triedUnits);
  do await delay(LOOKS_AGAIN_AFTER_MS);
  while (isDue() && (!isOnTabAlone() || (await isWriting())));
  isWaiting = false;
  if (!isDue()) return;
  await VE.setStorageTogether({ [TAB]: currentPage().path, [UNITS]: unitsNow() });
  await relaunchOnceSaved();
}

/** An unfolded phone or a divided screen gives the app another window. */
export async function followWindow() {
  Dimensions.addEventListener('change', restartForNewSizes);
  const tab = asText(await VE.getStorage(TAB));
  VE.setStorageSync(TAB, undefined);
  if (areNear(await unitsOfRestart(), unitsOfStyles)) VE.setStorageSync(UNITS, undefined);
  await followOutsideLink(tab, 'server');
}
