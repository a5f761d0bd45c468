import { toast, withLoading } from '@/platform/dialogs';
import { useEvent } from '@/platform/events';
import { host } from '@/platform/host';
import { usePage } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { accepted, type ApiResponse, attempt, fieldsOf, succeeded } from '@/services/response';

import { identityChecked, sendPassedCheck, startIdentityCheck } from './identityChecks';

/** Like `accepted`, but a refusal is always told in these words. */
function acceptedOr(refusalText: string, response: ApiResponse | undefined) {
  if (!response || succeeded(response)) return accepted(response);
  toast(refusalText);
  return false;
}

/**
 * Verifies a legal name and a resident ID number: the backend opens the verification, the host runs it in Alipay,
 * and the backend redeems its token. The host says nothing when the member gives up, so `verify` is free again
 * once it has handed over, and the page listens for as long as it is open. `onVerified` may come while it is covered.
 */
export function useRealNameVerification(onVerified: () => void) {
  const page = usePage();

  useEvent(identityChecked, (response) => {
    if (acceptedOr('认证失败', response)) onVerified();
  });

  const [verify] = useSubmitOnce(async (certName: string, certNo: string) => {
    if (await withLoading(sendPassedCheck())) return;
    const bizCode = await host.getAlipayBizCode().catch(() => undefined);
    if (bizCode === undefined) return;
    const response = await withLoading(attempt(Api.valid({ certName, certNo })));
    if (!page.isOnTop() || !acceptedOr('获取信息失败请稍后重试', response)) return;
    const opened = fieldsOf(response);
    startIdentityCheck({ url: opened.text('url'), bizCode, certifyId: opened.text('certify_id') });
  });

  return verify;
}
