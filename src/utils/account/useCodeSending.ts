import { useEffect, useState } from 'react';

import { toast } from '@/platform/dialogs';
import { usePage } from '@/platform/navigation';
import { countSeconds } from '@/platform/seconds';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { type ApiResponse, attempt, succeeded } from '@/services/response';

const RESEND_AFTER_SECONDS = 60;

/** `send` has an SMS code sent by `request`. Another can be asked for once `countdown` has run out. */
export function useCodeSending(request: () => Promise<ApiResponse>) {
  const page = usePage();
  const [hasSent, setHasSent] = useState(false);
  const [countdown, setCountdown] = useState(0);
  const canResend = countdown <= 0;

  useEffect(() => {
    if (canResend) return undefined;
    return countSeconds((passed) => setCountdown(RESEND_AFTER_SECONDS - passed));
  }, [canResend]);

  const [send] = useSubmitOnce(async () => {
    const response = await attempt(request());
    if (!page.isOpen()) return;
    if (!response) return toast('获取验证码失败');
    if (!succeeded(response)) return;
    toast('已发送验证码');
    setHasSent(true);
    setCountdown(RESEND_AFTER_SECONDS);
  });

  return { send, hasSent, canResend, countdown };
}
