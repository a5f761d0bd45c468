import { useEffect, useState } from 'react';

import { toast } from '@/platform/dialogs';
import { useOpen, usePage } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, succeeded } from '@/services/response';

const RESEND_AFTER_SECONDS = 60;

/** Has a code sent to `phone` when the page opens. Another can be asked for while `countdown` is 0. */
export function useCodeSending(phone: string) {
  const page = usePage();
  const [countdown, setCountdown] = useState(0);
  const canResend = countdown <= 0;

  useEffect(() => {
    if (canResend) return undefined;
    const timer = setInterval(() => setCountdown((seconds) => seconds - 1), 1000);
    return () => clearInterval(timer);
  }, [canResend]);

  async function send() {
    const response = await attempt(Api.sendCode({ phone }));
    if (!page.isOpen()) return;
    if (!response) return toast('获取验证码失败');
    if (!succeeded(response)) return;
    toast('已发送验证码');
    setCountdown(RESEND_AFTER_SECONDS);
  }
  useOpen(send);

  return { send, canResend, countdown };
}
