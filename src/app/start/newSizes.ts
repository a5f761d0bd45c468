import { Dimensions } from 'react-native';

import { delay } from '@/base/delay';
import { asText } from '@/base/fields';
import { currentPage } from '@/platform/navigation';
import { currentStack, topHostedScreen } from '@/platform/navigation/front';
import { isTab } from '@/platform/navigation/registry';
import { doStylesFit } from '@/platform/size';
import { VE } from '@/platform/storage';
import { hasOpenTextBox } from '@/ui/Field/openTextBoxes';
import { relaunchOnceSaved } from '@/utils/account/relaunch';
import { followOutsideLink } from '@/utils/links/followOutsideLink';

const LOOKS_AGAIN_AFTER_MS = 1000;

const TAB = 'TabBeforeRestart';

const isOnTabAlone = () => currentStack().length === 1 && isTab(currentPage().path) && !topHostedScreen();

let isWaiting = false;

/** Restarts the layer when the sizes of its styles have become wrong, once that closes no page and loses no text. */
async function restartForNewSizes() {
  if (isWaiting) return;
  isWaiting = true;
  do await delay(LOOKS_AGAIN_AFTER_MS);
  while (!doStylesFit() && (!isOnTabAlone() || hasOpenTextBox()));
  isWaiting = false;
  if (doStylesFit()) return;
  await VE.setStorage(TAB, currentPage().path);
  await relaunchOnceSaved();
}

/** An unfolded phone or a divided screen gives the app another window. */
export async function followWindow() {
  Dimensions.addEventListener('change', restartForNewSizes);
  const tab = asText(await VE.getStorage(TAB));
  VE.setStorageSync(TAB, undefined);
  await followOutsideLink(tab, 'server');
}
