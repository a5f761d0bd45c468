import { toast } from '@/platform/dialogs';
import { useEvent } from '@/platform/events';
import { host, hostEvents } from '@/platform/host';
import { usePage } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, fieldsOf, succeeded } from '@/services/response';

/**
 * Verifies a legal name and a resident ID number: the backend opens the verification, the host runs it in Alipay,
 * and the backend redeems its token. The host says nothing when the member gives up, so `verify` is free again
 * once it has handed over, and the page listens for as long as it is open. `onVerified` may come while it is covered.
 */
export function useRealNameVerification(onVerified: () => void) {
  const page = usePage();

  useEvent(hostEvents.EventAlipayVerifySuccess, async ({ token }) => {
    const response = await attempt(Api.authNotify({ code: token }));
    if (!response || !page.isOpen()) return;
    if (succeeded(response)) onVerified();
    else toast('认证失败');
  });

  const [verify] = useSubmitOnce(async (certName: string, certNo: string) => {
    const bizCode = await host.getAlipayBizCode().catch(() => undefined);
    if (bizCode === undefined) return;
    const response = await Api.valid({ certName, certNo });
    if (!page.isOnTop()) return;
    if (!succeeded(response)) return toast('获取信息失败请稍后重试');
    const opened = fieldsOf(response);
    host.startAlipayVerify({ url: opened.text('url'), bizCode, certifyId: opened.text('certify_id') });
  });

  return verify;
}
