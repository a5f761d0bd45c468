import { WalletInfo, withdrawn } from '@/models/WalletInfo';
import { useEvent } from '@/platform/events';
import { useIsShown } from '@/platform/navigation';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

/** The member's balance, loaded at every show and after a withdrawal. */
export function useBalance() {
  const { value, reload } = useLoaded(Api.walletInfo, WalletInfo.parseJson, { everyShow: true });
  const isShown = useIsShown();
  useEvent(withdrawn, () => isShown && reload());
  return value;
}
