import { useRef } from 'react';

import { delay } from '@/base/delay';
import { AppConfig } from '@/base/settings';
import { showLoading, toast } from '@/platform/dialogs';
import type { Heard } from '@/platform/events';
import { host, hostEvents, onceHostEvent } from '@/platform/host';
import { usePage } from '@/platform/navigation';
import { useHostWait } from '@/platform/useHostWait';
import { Api } from '@/services/api';
import { beginLogin } from '@/services/session';

type Proof = { code?: string; appleUserId?: string };

interface Provider {
  authorise: () => void;
  answered: Heard<Proof>;
  credentials: (proof: Proof) => Parameters<typeof Api.appLogin>[0];
  /** The host says nothing when the member gives up, so the overlay must end by itself. */
  overlayMs: number;
  failureText: string;
}

const providers = {
  wechat: {
    authorise: host.wechatLogin,
    answered: hostEvents.EventWechatLoginResponse,
    credentials: ({ code }) => ({ code, appId: AppConfig.appId }),
    overlayMs: 2000,
    failureText: '微信登录失败，请重试',
  },
  apple: {
    authorise: host.appleLogin,
    answered: hostEvents.EventAppleLoginResponse,
    credentials: ({ appleUserId }) => ({ openId: appleUserId, appId: AppConfig.appleAppId }),
    overlayMs: 30_000,
    failureText: '苹果账号登录失败，请重试',
  },
} satisfies Record<string, Provider>;

interface HostLoginOptions {
  /** Runs under the overlay before the host is asked; false ends the attempt. */
  prepare?: () => Promise<boolean>;
  inviteCode?: string;
  /** Between the host's reply and the login request. */
  pauseMs?: number;
  /** What follows the login. The attempt lasts until it has ended. */
  onLoggedIn: () => unknown;
}

/** A login that WeChat or Apple vouches for. A new tap replaces an attempt that the host has not answered. */
export function useHostLogin(kind: keyof typeof providers, options: HostLoginOptions) {
  const page = usePage();
  const waitFor = useHostWait();
  const isAnswered = useRef(false);

  async function logInWith(provider: Provider, proof: Proof, stillCounts: () => boolean) {
    const { inviteCode, pauseMs, onLoggedIn } = options;
    if (pauseMs) await delay(pauseMs);
    if (!stillCounts()) return;
    if (await Api.appLogin({ ...provider.credentials(proof), inviteCode })) await onLoggedIn();
    else if (stillCounts()) toast(provider.failureText);
  }

  return async function logIn() {
    if (isAnswered.current) return;
    const provider: Provider = providers[kind];
    const stillCounts = beginLogin();
    const hideOverlay = showLoading({ text: '登录中' });
    const isPrepared = options.prepare ? await options.prepare() : true;
    if (!isPrepared || !stillCounts() || !page.isOpen()) return hideOverlay();

    const stopTimer = page.later(provider.overlayMs, hideOverlay);
    const proof = await waitFor(() => onceHostEvent(provider.answered, provider.authorise));
    if (proof) {
      isAnswered.current = true;
      await logInWith(provider, proof, stillCounts);
      isAnswered.current = false;
    }
    stopTimer();
    hideOverlay();
  };
}
