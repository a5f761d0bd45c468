import { confirm } from '@/platform/dialogs';

/** Resolves with whether the member wants to verify their name now. */
export const askToVerify = () =>
  confirm({
    title: '实名认证',
    content: '为了保障您的账户安全，请进行实名认证',
    confirmText: '立即认证',
    cancelText: '暂不认证',
  });
