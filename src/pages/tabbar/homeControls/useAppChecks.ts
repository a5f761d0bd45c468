import { settings } from '@/base/settings';
import { User } from '@/models/User';
import { host } from '@/platform/host';
import { replace, useOpen, usePage, useShow } from '@/platform/navigation';
import { offerStoreUpdate } from '@/utils/storeVersion';

const ASK_FOR_NUMBER_AFTER_MS = 200;

const hasPlaceholderNumber = () =>
  settings.placeholderMobile !== '' && User.currentUser?.mobile === settings.placeholderMobile;

/** What the first page looks after for the whole app: newer versions, and an account without a number of its own. */
export function useAppChecks() {
  const page = usePage();

  useOpen(offerStoreUpdate);
  useShow(() => host.updateRN({ isForceUpdate: '0' }));
  useOpen(async () => {
    await User.ready;
    if (hasPlaceholderNumber() && (await page.isOnTopAfter(ASK_FOR_NUMBER_AFTER_MS))) {
      replace('/pages/login/input-phone', { backIcon: 1 });
    }
  });
}
